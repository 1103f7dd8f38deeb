/*
 * Shows the ingots earned through friends as a plain total from the hub. The introduction is set
 * once with the panel, while the total is written at every draw.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { fenxiangzi2UI } from "#ui/fenxiangzi2UI";
import { ShareTab } from "./ShareTab";
import type { WechatShareActManager } from "./WechatShareActManager";

const COLOR = "#493333";

/** The ingots that came when friends recharged. They come by mail, so there is nothing to claim. */
export class WechatShareRechare extends ShareTab<fenxiangzi2UI> {
  constructor(type: number, hub: WechatShareActManager) {
    super(fenxiangzi2UI, type, hub);
  }

  protected override get hasDot(): boolean {
    return false;
  }

  override initPanel(): void {
    super.initPanel();
    // The text comes from the first row of this kind, so the table must have one.
    this._ui.htmlIntro.html = StrTools.formatHTML(this._tplArr[0].desc);
  }

  protected override draw(): void {
    this._ui.htmlStr.html = RTTool.cStr("元宝", COLOR, 35) + RTTool.cStr(this._hub.friends.totalgotyb, COLOR, 40);
  }
}
