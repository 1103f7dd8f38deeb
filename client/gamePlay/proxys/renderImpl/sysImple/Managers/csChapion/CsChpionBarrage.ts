/*
 * Lets a player write one comment and sends it over the chat. showType picks the channel and opens
 * the screen; a press on btnEnter runs through the limits on length and pace, then the platform's
 * check, then the game's own word list, and a sent comment closes the screen.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { characters } from "#client/game/resource/format/markup";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { kuafuguanjunsai6UI } from "#ui/kuafuguanjunsai6UI";
import { ChatType } from "../chat/ChatType";
import { ChatCmd } from "../chat/cmd/ChatCmd";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";

const PAUSE = 5000;
const LONGEST = 20;

/** Where players write comments on both championships. */
export class CsChpionBarrage extends ManagerBase<kuafuguanjunsai6UI> {
  protected override readonly keepsOthers = true;

  /** The channel of the chat that carries them. */
  private _type: number = ChatType.BULLET;
  /**
   * Lets the first comment through even at time 0: 0 + 5000 isn't less than PAUSE.
   */
  private _lastTime = -PAUSE;

  static readonly getMe = single(() => create(CsChpionBarrage, kuafuguanjunsai6UI));

  showType(channel: number): void {
    this._type = channel;
    this.openMe();
  }

  private get _maxLen(): number {
    // The limit is read from the row of BULLET whichever channel is in use; without one it is 20.
    return QueryTools.findTpl(ChatType.BULLET, "mydb_Config_Chat_tbl")?.limit ?? LONGEST;
  }

  override initPanel(): void {
    this._ui.labTip.text = `限制${this._maxLen}字以内`;
  }

  override afterOpen(): void {
    this._ui.inputMsg.text = "";
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnEnter) this.enter();
  }

  private enter(): void {
    const { inputMsg } = this._ui;
    const { text } = inputMsg;
    const { length } = characters(text);
    if (length > this._maxLen) return SendMsgTools.message("发言过长");
    if (timer.now - this._lastTime < PAUSE) return SendMsgTools.message("发言过快");
    inputMsg.focus = false;
    if (!length) SendMsgTools.message("请输入");
    else if (length > LONGEST) SendMsgTools.message("长度过长");
    else this.check(text);
  }

  private check(text: string): void {
    // Read before the check, whose answer may come later, so the comment goes to the channel it
    // was written for.
    const { _type: channel } = this;
    PfApi.getMe().checkContentSensitive(text, blocked => {
      if (blocked) return SendMsgTools.message("聊天内容含有敏感词");
      const isBanned = StrTools.hasBannedWords(text);
      if (isBanned) SendMsgTools.message("聊天内容含有敏感词");
      // Set when a comment goes out; refused ones don't start the pause.
      this._lastTime = timer.now;
      this.sendRpcNotice(ChatCmd.MSG_CHAT_INFO, {
        btChatType: channel,
        szChatMsg: isBanned ? StrTools.filtBannedWords(text) : text,
      });
      this.closeMe();
    });
  }
}
