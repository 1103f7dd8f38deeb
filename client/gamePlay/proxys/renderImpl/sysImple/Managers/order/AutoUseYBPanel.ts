import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { tishi5UI } from "#ui/tishi5UI";
import { single } from "../Others/single";
import { StringTpl } from "../Others/tpl/StringTpl";
import { TipsBase } from "../tips/TipsBase";

const QUESTION = 1192;

/** Asks before a quick hunt takes ingots. `index` is the quality that it is for. */
export class AutoUseYBPanel extends TipsBase<tishi5UI, { readonly index: number }> {
  static readonly getMe = single(() => create(AutoUseYBPanel, tishi5UI, undefined, "", false));

  /** The player has agreed, and doesn't want to be asked again. A tick alone agrees to nothing. */
  selected = false;

  override initPanel(): void {
    const { labTips, htmlDesc, htmlDesc1, boxCost } = this._ui;
    labTips.text = "本次登陆不再提示";
    htmlDesc.html = StringTpl.getTipStr(QUESTION);
    htmlDesc1.html = "";
    boxCost.visible = false;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnConfirm, btnCancel, checkTips } = this._ui;
    if (target === btnCancel) checkTips.selected = false;
    if (target === btnConfirm || target === btnCancel) this.closeMe();
    if (target !== btnConfirm) return;
    this.selected = checkTips.selected;
    SysRef.orderManager.reqOper(this._info.index, true);
  }
}
