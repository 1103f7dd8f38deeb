import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { fuwen3UI } from "#ui/fuwen3UI";
import { found } from "../found";
import type { ItemInfo } from "../item/ItemInfo";
import { single } from "../Others/single";
import type { OfferedSkill } from "./SkillChoice";
import { SkillWindow } from "./SkillWindow";
import { itemOf, readSkill, type StoneItem } from "./stone";

/** From this grade on the first skill is a level higher; from the next one on the second is, too. */
const RAISED = 3;

/** The level of a chosen skill on a stone of this grade. */
export const levelOn = (stone: StoneItem, { dwLevel }: OfferedSkill, place: number): number =>
  dwLevel + Number(stone.tpl.star >= RAISED + place);

/** Chooses the two skills that a stone gets in place of its own. */
export class RuneSkill extends SkillWindow<fuwen3UI> {
  private _info!: StoneItem;

  static readonly getMe = single(() => create(RuneSkill, fuwen3UI));

  showPanel(stone: ItemInfo): void {
    this._info = itemOf(stone);
    this.openMe();
  }

  protected override refreshPanel(): void {
    const { labSkill1, labSkill2 } = this._ui;
    const onStone = (skill: OfferedSkill | undefined, place: number) =>
      skill && readSkill(skill.dwBaseId, levelOn(this._info, skill, place));
    this.showSkills(this._choice.places.map(onStone));
    for (const [place, label] of [labSkill1, labSkill2].entries())
      label.text = this._info.tpl.star >= RAISED + place ? "技能等级+1" : "";
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnComp) return;
    const { chosen } = this._choice;
    if (chosen.length < 2) return SendMsgTools.message("请选择两个技能");
    found("RuneChangePanel")?.getMe().refreshAddSkill(chosen);
    this.closeMe();
  }
}
