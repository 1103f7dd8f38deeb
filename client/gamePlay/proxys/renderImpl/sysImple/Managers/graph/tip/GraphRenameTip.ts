/*
 * Takes the text of the field when the done button is clicked and sends it through graphMan as the
 * new name. An empty field brings a message and no request, and the cancel button closes the tip
 * without sending.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { mingwen1UI } from "#ui/mingwen1UI";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";

/** Another name for the page in view. It stays open until the server takes the name. */
export class GraphRenameTip extends TipsBase<mingwen1UI, object> {
  static readonly getMe = single(() => create(GraphRenameTip, mingwen1UI));

  override mouse_click({ target }: ClickEvent): void {
    const { btnDone, btnCancel, textName } = this._ui;
    if (target === btnCancel) this.closeMe();
    if (target !== btnDone) return;
    if (textName.text) SysRef.graphMan.reqRename(textName.text);
    else SendMsgTools.message("修改失败，请输入名称");
  }
}
