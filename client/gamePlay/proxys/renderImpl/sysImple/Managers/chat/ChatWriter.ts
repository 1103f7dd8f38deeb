import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { PfApi } from "#client/pf/PfApi";
import { timer } from "#engine/Timer";
import { SysRef } from "#sys/SysRef";
import type { talkUI } from "#ui/talkUI";
import { toggleFrameMeter } from "../debugTools";
import type { ChatLine } from "./ChatLine";
import { ChatType } from "./ChatType";
import type { PMTarget } from "./Conversations";
import { ChatCmd } from "./cmd/ChatCmd";
import { rulesOf } from "./rules";

/** Tells the platform that a text is for the chat. */
const CHAT = 1;
/** So long a refusal can bring the player's words back. */
const MEMORY = 5000;
const METER = "telmaro:showstat";

const tellToWait = () => SendMsgTools.message("发送过快请稍后再试");

/** Where the player writes: what the channel allows, and how a line goes out. */
export class ChatWriter {
  private _channel = 0;
  private _canSend = true;
  /** What was sent last. */
  private _tmpMsg?: string;

  constructor(
    private readonly _ui: talkUI,
    /** The chosen private conversation. */
    private readonly _target: () => PMTarget | undefined,
  ) {
    const { inputWords } = _ui;
    inputWords.on("enter", this, this.send);
    for (const change of ["focus", "input", "blur"]) inputWords.on(change, this, this.preview);
    this.preview();
  }

  /** A phone's keyboard covers the input, so what is typed also stands above it. */
  private preview(): void {
    const { imgInput, textInput, inputWords } = this._ui;
    imgInput.visible = inputWords.focus;
    textInput.text = inputWords.text || " ";
    imgInput.height = textInput.textHeight + 2 * textInput.y;
  }

  /** Prepares the input for a channel. */
  show(channel: number): void {
    this._channel = channel;
    const { imgBan, boxSend, boxCost, labCsNum, inputWords, btnSend } = this._ui;
    const isSystem = channel === ChatType.SYS_BOX;
    const { reqLev, reqGold, limit } = rulesOf(channel);
    const isOpen = MyLogicData.getLevel() >= reqLev;
    imgBan.visible = isSystem;
    boxSend.visible = !isSystem;
    boxCost.visible = !isSystem && reqGold > 0;
    labCsNum.text = reqGold;
    inputWords.prompt = isOpen ? "请在此输入内容..." : `角色达到${reqLev}级后可开启发言功能 `;
    inputWords.disabled = btnSend.disabled = !isOpen;
    inputWords.maxChars = limit;
  }

  // ---- sending

  send(): void {
    const { text } = this._ui.inputWords;
    const channel = this._channel;
    if (!this._canSend) return tellToWait();
    const target = channel === ChatType.PRIVATE ? this._target() : undefined;
    if (channel === ChatType.PRIVATE && !target) return SendMsgTools.message("没有选择私聊对象");
    if (!text) return;
    if (text === METER) return toggleFrameMeter();
    // until the platform has judged the text, the player may have gone to another channel
    const line = {
      btChatType: channel,
      dwSrcOnlyId: LoginInfo.loginOnlyID,
      ...(target && { szTargetName: target.szName, dwDestOnlyId: target.dwOnlyId }),
      ...(channel === ChatType.CS && { szName: LoginInfo.loginRole }),
    };
    PfApi.getMe().checkContentSensitive(
      StrTools.replaceEscape(text),
      (blocked, checked, onlySelf) => {
        if (blocked) SendMsgTools.message("聊天内容含有敏感词");
        else if (!this._canSend) tellToWait();
        else this.sendChecked(text, checked, { ...line, forceself: Number(onlySelf ?? false) });
      },
      CHAT,
      { msgtype: channel, popenid: "", prolename: target?.szName ?? "" },
    );
  }

  private sendChecked(typed: string, checked: string, line: ChatLine): void {
    const isBanned = StrTools.hasBannedWords(checked);
    if (isBanned) SendMsgTools.message("聊天内容含有敏感词");
    const text = isBanned ? StrTools.filtBannedWords(checked) : checked;
    const szChatMsg = StrTools.getTrumChar(text, rulesOf(line.btChatType).limit);
    SysRef.sendRpcNotice(ChatCmd.MSG_CHAT_INFO, { ...line, szChatMsg });
    this.rest(line.btChatType);
    this._tmpMsg = typed;
    timer.once(MEMORY, this, this.forget);
    const { inputWords } = this._ui;
    if (inputWords.text === typed) inputWords.text = "";
    inputWords.focus = false;
  }

  private rest(channel: number): void {
    this._canSend = false;
    timer.once(rulesOf(channel).reqTime * 1000, this, () => {
      this._canSend = true;
    });
  }

  private forget(): void {
    this._tmpMsg = undefined;
  }

  /** The server has refused the last line: the player gets his words back. */
  restore(): void {
    if (this._tmpMsg !== undefined) this._ui.inputWords.text = this._tmpMsg;
    this.forget();
  }
}
