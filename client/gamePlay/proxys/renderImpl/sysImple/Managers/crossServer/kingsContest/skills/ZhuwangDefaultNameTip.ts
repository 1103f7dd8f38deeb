/*
 * Asks for a page's new name and hands it to zhuwangDefault.setVal, which stores and shows it. The
 * page number comes from the caller and counts from 1. A refused name brings a message and leaves
 * the tip open for another try.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { mingwen1UI } from "#ui/mingwen1UI";
import { single } from "../../../Others/single";
import { TipsBase } from "../../../tips/TipsBase";

const LONGEST = 5;

/** Another name for a page of skills. */
export class ZhuwangDefaultNameTip extends TipsBase<mingwen1UI, { page: number }> {
  static readonly getMe = single(() => create(ZhuwangDefaultNameTip, mingwen1UI, "mingwen1", undefined, false));

  override initPanel(): void {
    const { labTitle, labHint, textName } = this._ui;
    labTitle.text = "技能页改名";
    labHint.text = "给这一页技能起个名字";
    textName.prompt = "输入技能页名称...";
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnDone, btnCancel, textName } = this._ui;
    if (target === btnCancel) this.closeMe();
    if (target !== btnDone) return;
    const name = textName.text;
    if (!name) return SendMsgTools.message("修改失败，请输入名称");
    // Length counts UTF-16 units, so a common Chinese character counts as one: five pass, six are
    // refused.
    if (name.length > LONGEST) return SendMsgTools.message("字数过长，请重新输入名称");
    SysRef.zhuwangDefault.setVal(this._info.page, name);
    this.closeMe();
  }

  override afterClose(): void {
    this._ui.textName.text = "";
  }
}
