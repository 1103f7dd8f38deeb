/*
 * Opens an item's tip with a list of skills handed in by the caller, which is kept in the instance
 * until drawing fills the skill box from it.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { daojutipsUI } from "#ui/daojutipsUI";
import type { ItemInfo } from "../item/ItemInfo";
import { fitBlock } from "../Others/fitBlock";
import { single } from "../Others/single";
import { ItemTips } from "../tips/ItemTips";
import type { StoneSkill } from "./stone";

const SKILL_ROW = 92;

/** The tip of an item with skills that it will have. */
export class RuneItemTips extends ItemTips {
  private _skills: readonly StoneSkill[] = [];

  static override readonly getIns = single(() => create(RuneItemTips, daojutipsUI, "daojutips", "", false));

  openSkill(item: ItemInfo, skills: readonly StoneSkill[]): void {
    // renderInfo takes its rows from this field, so it is set before the tip opens.
    this._skills = skills;
    this.openTips(item);
  }

  override renderInfo(): void {
    super.renderInfo();
    const { btnSkill, boxUse, boxGetWay, boxSkill, listSkill } = this._ui;
    // Hidden after the base class has drawn, so that whatever it shows of these parts is
    // overruled.
    for (const part of [btnSkill, boxUse, boxGetWay]) part.visible = false;
    fitBlock(boxSkill, listSkill, this._skills, SKILL_ROW);
  }

  override mouse_click(_event: ClickEvent): void {}
}
