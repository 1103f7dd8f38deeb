import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { fuwen3UI } from "#ui/fuwen3UI";
import { found } from "../found";
import type { ItemInfo } from "../item/ItemInfo";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { type OfferedSkill, offeredSkills, SkillChoice } from "./SkillChoice";
import { itemOf, readSkill, type StoneItem } from "./stone";

/** From this grade on the first skill is a level higher; from the next one on the second is, too. */
const RAISED = 3;

/** The level of a chosen skill on a stone of this grade. */
export const levelOn = (stone: StoneItem, { dwLevel }: OfferedSkill, place: number): number =>
  dwLevel + Number(stone.tpl.star >= RAISED + place);

/** Chooses the two skills that a stone gets in place of its own. */
export class RuneSkill extends ManagerBase<fuwen3UI> {
  protected override readonly keepsOthers = true;

  private _info!: StoneItem;
  private readonly _choice = new SkillChoice(() => this.refreshPanel());

  static readonly getMe = single(() => create(RuneSkill, fuwen3UI, "fuwen3", "", false));

  showPanel(stone: ItemInfo): void {
    this._info = itemOf(stone);
    this.openMe();
  }

  override initPanel(): void {
    const { imgSkill1, imgSkill2, listSkill, imgTipNext } = this._ui;
    for (const [index, frame] of [imgSkill1, imgSkill2].entries())
      frame.on("click", this, () => this._choice.cancel(index + 1));
    listSkill.array = offeredSkills();
    UITools.bindListScrollTip(listSkill, imgTipNext);
  }

  override afterOpen(): void {
    this._choice.clear();
  }

  isSelect(skill: OfferedSkill): boolean {
    return this._choice.isSelect(skill);
  }

  setSelect(skill: OfferedSkill): void {
    this._choice.setSelect(skill);
  }

  private refreshPanel(): void {
    const { imgSkill1, imgSkill2, labSkill1, labSkill2, listSkill } = this._ui;
    const frames = [imgSkill1, imgSkill2];
    for (const [place, skill] of this._choice.places.entries()) {
      const shown = skill && readSkill(skill.dwBaseId, levelOn(this._info, skill, place));
      const icon = shown?.baseInfo?.resID;
      frames[place].skin = icon ? getFullResUrl("icon", icon) : getFullResUrl("uiACBase", "kuang_bskong.png");
    }
    for (const [place, label] of [labSkill1, labSkill2].entries())
      label.text = this._info.tpl.star >= RAISED + place ? "技能等级+1" : "";
    listSkill.refresh();
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnComp) return;
    const { chosen } = this._choice;
    if (chosen.length < 2) return SendMsgTools.message("请选择两个技能");
    found("RuneChangePanel")?.getMe().refreshAddSkill(chosen);
    this.closeMe();
  }
}
