/*
 * Tells the player who sent him roses and offers to send some back. The gift comes in as _info
 * when the tip is opened; renderInfo writes it into a text, and btnDone leads on to RoseUsePanel
 * with the sender already named.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { escapeMarkup } from "#client/game/resource/format/markup";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { huodongzi103UI } from "#ui/huodongzi103UI";
import { TipsBase } from "../../../tips/TipsBase";
import { RoseUsePanel } from "./RoseUsePanel";
import { countRoses } from "./roses";

const TEXT = 1118;

/** Somebody has given the player roses. Does he want to send some back? */
export class RoseBackTip extends TipsBase<huodongzi103UI, netData.pb520GotMeili> {
  static readonly getMe = single(() => create(RoseBackTip, huodongzi103UI));

  override initPanel(): void {
    this._ui.htmlDesc.lineHeight = 31;
  }

  /**
   * The template takes the amount in two places, so num is passed twice. If the text is missing,
   * the tip is left empty.
   */
  override renderInfo(): void {
    const { sender, num } = this._info;
    const text = TplTable.getTbl("mydb_String_tbl").getTplInfo(TEXT)?.content ?? "";
    // a brace in a name would end the colour
    const name = escapeMarkup(sender.replace(/[{}]/g, ""));
    this._ui.htmlDesc.html = StrTools.formatHTML(StrTools.replaceParm(text, [name, num, num]));
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnDone) return;
    // Stops before closeMe, so the tip stays open and can be used once the player has roses.
    if (!countRoses()) return SendMsgTools.message("没有可赠送道具，无法回赠");
    this.closeMe();
    // _info is read after the tip has closed, so closing must not clear it.
    RoseUsePanel.getMe().open({ dwOnlyId: this._info.whosend });
  }
}
