import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ChatCmd } from "../chat/cmd/ChatCmd";
import { ListCell } from "../Others/ListCell";

export const WORLD = 7;
export const GUILD = 5;
/** How a victory in the tower stands in the chat. */
const TOWER = "1";

/** A channel of the chat, or a player with whom there is a conversation. */
export interface ShareTarget {
  channel: number;
  dwOnlyId?: number;
  szName?: string;
}

type Offer = ShareTarget & { fightid: number; floor: number };

const channels: { readonly [channel: number]: string } = { [WORLD]: "世界频道", [GUILD]: "家族频道" };

/** Somebody to whom the player can show his victory. */
export class ShareItem extends ListCell<Offer, { labShare: Label }> {
  protected override prepare(): void {
    this.on("click", this, this.share);
  }

  protected override render({ channel, szName }: Offer): void {
    this.parts.labShare.text = channels[channel] ?? szName;
  }

  private share(): void {
    const { channel, dwOnlyId, fightid, floor } = this.dataSource!;
    if (!SysRef.chatManager.checkChannel(channel, true)) return;
    SysRef.sendRpcNotice(ChatCmd.MSG_CHAT_INFO, {
      btChatType: channel,
      szChatMsg: TOWER,
      dwDestOnlyId: dwOnlyId,
      i64parm1: fightid,
      i32parm1: floor,
    });
  }
}
