import { WechatShareDaily } from "./WechatShareDaily";

/** Rewards for new players who came by the player's invitation. */
export class WechatShareRegs extends WechatShareDaily {
  protected override get label(): string {
    return "已邀请新注册玩家：";
  }
  protected override get count(): number {
    return this._hub.friends.newusercount;
  }
}
