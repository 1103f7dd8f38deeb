/*
 * Shows a friend with buttons for talking, a gift and an invitation. The talk button changes its
 * meaning with `friendManager.delMode`: `render` picks its picture, and `talkOrPart` looks at the
 * mode again when pressed. A change of the mode therefore needs the cells drawn anew, or picture
 * and action would differ.
 */
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Button } from "#engine/controls/Button";
import { SysRef } from "#sys/SysRef";
import { RelationCell } from "./RelationCell";
import type { Relation } from "./Relations";

interface Parts {
  btnPM: Button;
  btnSendGift: Button;
  btnSendInvite: Button;
}

/** An invitation into the player's team of the team arena. */
const INVITE = "31.140";
const TO_FRIEND = 19;

const pictures = {
  talk: getFullResUrl("uiAtlasClip", "haoyou", "sbtn_siliao.png"),
  part: getFullResUrl("uiAtlasClip", "haoyou", "sbtn_shanchu.png"),
};

/** A friend, with whom the player can talk, or whom he can leave. */
export class FriendCell extends RelationCell<Parts> {
  protected override prepare(): void {
    super.prepare();
    const { btnPM, btnSendGift, btnSendInvite } = this.parts;
    btnPM.on("click", this, this.talkOrPart);
    this.askWith(btnSendGift, ({ szName }) => SysRef.friendManager.sendGifts([szName]));
    // The friend is read at the click, not when the cell is prepared, so it is the one shown at
    // that moment.
    btnSendInvite.on("click", this, () =>
      SysRef.sendRpcNotice(INVITE, { eType: TO_FRIEND, parm1: this.dataSource!.dwOnlyId }),
    );
  }

  protected override render(friend: Relation): void {
    super.render(friend);
    const { btnPM, btnSendGift, btnSendInvite } = this.parts;
    btnPM.skin = SysRef.friendManager.delMode ? pictures.part : pictures.talk;
    btnSendGift.disabled = SysRef.friendManager.giftSent(friend.szName);
    // Compared with `true`, so that a friend without this field gets no invitation button.
    btnSendInvite.visible = friend.bTA === true;
  }

  protected override tellState(state: string): string {
    return `(${state})`;
  }

  private talkOrPart(): void {
    const friend = this.dataSource!;
    // In this mode the press ends here, and no chat is opened.
    if (SysRef.friendManager.delMode) return SysRef.friendManager.checkDelFriend(friend);
    const { dwOnlyId, szName, dwLevel, nSex, headId, headFrameId: headframeid } = friend;
    // The friend is handed to the chat before it opens, since `open4PM` gets no more than his id.
    // The chat spells the frame `headframeid`, hence the renaming above.
    SysRef.chatManager.checkAddPMTarget({ dwOnlyId, szName, dwLevel, nSex, headId, headframeid });
    SysRef.chatManager.open4PM(dwOnlyId);
  }
}
