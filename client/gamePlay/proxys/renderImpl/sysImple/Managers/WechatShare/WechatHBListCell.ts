import { WechatShareType } from "#client/gamePlay/rules/sharing";
import { Box } from "#engine/controls/Box";
import { SysRef } from "#sys/SysRef";

/** The row with what a red packet holds. */
const RED_PACKET = 16;

/** A red packet; a click opens it. */
export class WechatHBListCell extends Box {
  override childrenMade(): void {
    this.on("click", this, () => SysRef.wechatShareManager.claim(RED_PACKET, WechatShareType.shareHB));
  }
}
