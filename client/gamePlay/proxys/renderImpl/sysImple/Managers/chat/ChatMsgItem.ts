import { Box } from "#engine/controls/Box";
import { Pool } from "#engine/Pool";
import { type ChatLine, isMine } from "./ChatLine";
import { ChatMsgBox } from "./ChatMsgBox";

const POOL = "ChatMsgItem";
/** The right edge, from which the player's own bubbles grow to the left. */
const RIGHT = 620;

/** The row of a player's line. */
export class ChatMsgItem extends Box<ChatLine> {
  private _bubble?: ChatMsgBox;

  static take(): ChatMsgItem {
    return Pool.take<ChatMsgItem>(POOL) ?? new ChatMsgItem();
  }

  protected override showData(line: ChatLine): void {
    this._bubble = this.addChild(ChatMsgBox.take(line));
    this.height = this._bubble.height;
    this.x = isMine(line) ? RIGHT : 0;
  }

  free(): void {
    this._bubble?.free();
    this._bubble = undefined;
    Pool.put(POOL, this.removeSelf());
  }
}
