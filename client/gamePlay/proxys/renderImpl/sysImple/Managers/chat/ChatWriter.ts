import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { PfApi } from "#client/pf/PfApi";
import { timer } from "#engine/Timer";
import { SysRef } from "#sys/SysRef";
import type { talkUI } from "#ui/talkUI";
import { toggleFrameMeter } from "../debugTools";
import { ChatType } from "./ChatType";
import type { PMTarget } from "./Conversations";
import { ChatCmd } from "./cmd/ChatCmd";
import { rulesOf } from "./rules";

/** Tells the platform that a text is for the chat. */
const CHAT = 1;
/** So long a refusal can bring the player's words back. */
const MEMORY = 5000;
const METER = "telmaro:showstat";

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
    const { inputWords, textInput } = _ui;
    inputWords.on("enter", this, this.send);
    inputWords.on("input", this, () => {
      textInput.text = inputWords.text;
    });
    inputWords.on("focus", this, () => this.preview(true));
    inputWords.on("blur", this, () => this.preview(false));
    this.preview(false);
  }

  /** A phone's keyboard covers the input, so what is typed also stands above it. */
  private preview(shown: boolean): void {
    this._ui.imgInput.visible = shown;
    this._ui.textInput.text = this._ui.inputWords.text;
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
    if (!this._canSend) return SendMsgTools.message("发送过快请稍后再试");
    const target = this._channel === ChatType.PRIVATE ? this._target() : undefined;
    if (this._channel === ChatType.PRIVATE && !target) return SendMsgTools.message("没有选择私聊对象");
    if (!text) return;
    if (text === METER) return toggleFrameMeter();
    PfApi.getMe().checkContentSensitive(
      StrTools.replaceEscape(text),
      (blocked, checked, onlySelf) => {
        if (blocked) SendMsgTools.message("聊天内容含有敏感词");
        else this.sendChecked(text, checked, onlySelf, target);
      },
      CHAT,
      { msgtype: this._channel, popenid: "", prolename: target?.szName ?? "" },
    );
  }

  private sendChecked(typed: string, checked: string, onlySelf = false, target?: PMTarget): void {
    const isBanned = StrTools.hasBannedWords(checked);
    if (isBanned) SendMsgTools.message("聊天内容含有敏感词");
    const text = isBanned ? StrTools.filtBannedWords(checked) : checked;
    const channel = this._channel;
    SysRef.sendRpcNotice(ChatCmd.MSG_CHAT_INFO, {
      btChatType: channel,
      dwSrcOnlyId: LoginInfo.loginOnlyID,
      szChatMsg: StrTools.getTrumChar(text, rulesOf(channel).limit),
      forceself: Number(onlySelf),
      ...(target && { szTargetName: target.szName, dwDestOnlyId: target.dwOnlyId }),
      ...(channel === ChatType.CS && { szName: LoginInfo.loginRole }),
    });
    this.rest(channel);
    this._tmpMsg = typed;
    timer.once(MEMORY, this, this.forget);
    this._ui.inputWords.text = "";
    this._ui.inputWords.focus = false;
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
