/*
 * Sets a learned skill's present level beside the next one and asks the server to raise it. Each
 * render looks up both rows from the slot's skill id and level, and the absence of a next row is
 * what marks the highest level. Presses then work with these two stored rows: the reset button
 * hands the present one to SkillReset, the raise button pays for the next one.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { LearnedSkill } from "#client/gamePlay/rules/heroTables";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { single } from "#sys/Managers/Others/single";
import { tianfujinengUI } from "#ui/tianfujinengUI";
import { TipsBase } from "../tips/TipsBase";
import { CardPanel } from "./CardPanel";
import { CardCmd } from "./cmd/CardCmd";
import type { SkillSlot } from "./runtime/CardSkillBox";
import { SkillReset } from "./SkillReset";
import { canPay, costsOf, findSkillLevel, skillShown } from "./skills/learnedSkills";

/** The width of a cost's cell. */
const COST = 130;

/** Raises a skill that a hero has learned, or has him forget it. */
export class SkillUp extends TipsBase<tianfujinengUI, SkillSlot> {
  private _now?: LearnedSkill;
  /** Nothing beyond the highest level. */
  private _next?: LearnedSkill;

  static readonly getMe = single(() => create(SkillUp, tianfujinengUI));

  showMe(slot: SkillSlot): void {
    this.open(slot);
  }

  override renderInfo(): void {
    const { _ui: ui } = this;
    // The slot must hold a learned skill here, since its info is read without a check.
    const { skillid, lev } = this._info.info!;
    this._now = findSkillLevel(skillid, lev);
    this._next = findSkillLevel(skillid, lev + 1);
    showLevel(this._now, ui.imgIcon1, ui.labName1, ui.htmlDesc1);
    showLevel(this._next, ui.imgIcon2, ui.labName2, ui.htmlDesc2);
    // What a raise costs stands in the row of the level it leads to, so going from 3 to 4 takes
    // the costs of row 4.
    ui.listCost.array = this._next && costsOf(this._next);
    UITools.centerList(ui.listCost, COST);
    ui.box2.visible = ui.labCost.visible = ui.listCost.visible = this._next !== undefined;
    ui.labMax.visible = ui.btnUp.disabled = this._next === undefined;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnUp, btnReset } = this._ui;
    if (target === btnReset && this._now) SkillReset.getMe().showPanel(this._now, this._info.pos);
    if (target === btnUp && this._next) this.raise(this._next);
    // Closes whether the request was sent or the items fell short.
    if (target === btnUp) this.closeMe();
  }

  private raise(next: LearnedSkill): void {
    // Returning the message call ends the method before anything is sent.
    if (!canPay(next)) return SendMsgTools.message("升级道具不足");
    this.sendRpcNotice(CardCmd.REQ_SKILL_UP, { cardonlyid: CardPanel.getMe().currID, pos: this._info.pos });
  }
}

function showLevel(level: LearnedSkill | undefined, icon: IconApe, name: Label, desc: HtmlText): void {
  const row = level && skillShown(level);
  // Without a row the widgets keep their former content, so at the highest level renderInfo has to
  // hide box2 itself.
  if (!row) return;
  icon.resID = row.resID;
  name.text = `${row.name} ${row.level}级`;
  desc.html = StrTools.formatHTML(row.effDesc);
}
