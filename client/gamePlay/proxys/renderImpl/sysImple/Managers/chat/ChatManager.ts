import { world } from "#client/game/acg/logic/world";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { talkUI } from "#ui/talkUI";
import { BarrageChild } from "../chapionship/BarrageChild";
import { BarrageManager } from "../chapionship/BarrageManager";
import { MyClanData } from "../clan/MyClanData";
import { hearing, ManagerBase } from "../ManagerBase";
import { enter } from "../Others/enter";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { ChatCfgTpl } from "./ChatCfgTpl";
import { ChatHistory } from "./ChatHistory";
import { type ChatLine, isMine } from "./ChatLine";
import { ChatMsgBox } from "./ChatMsgBox";
import { ChatScreen, tabChannels } from "./ChatScreen";
import { ChatType } from "./ChatType";
import { CityChatTpl } from "./CityChatTpl";
import { Conversations, type PMTarget } from "./Conversations";
import { ChatCmd } from "./cmd/ChatCmd";
import { OperTipTpl } from "./OperTipTpl";
import { rulesOf } from "./rules";

type Route = (line: ChatLine) => void;

/** Colours of texts that were written for dark ground. */
const [BRIGHT, DARK] = ["#15d334", "#489e0b"];

const float: Route = ({ szChatMsg }) => SendMsgTools.message(szChatMsg ?? "");

/** Channels whose lines are shown elsewhere and enter no list. */
const elsewhere: { readonly [channel: number]: Route | undefined } = {
  [ChatType.SYSTEM_SINGLE]: float,
  [ChatType.SYSTEM_FLY]: float,
  [ChatType.OPER_FLY]: float,
  [ChatType.BULLET]: ({ szChatMsg }) => BarrageManager.getMe().pushOne({ desc: szChatMsg ?? "" }),
  [ChatType.CHAPION_BULLET]: ({ szChatMsg }) => BarrageChild.getMe().pushOne({ desc: szChatMsg ?? "" }),
};

/** The red plate has room for two digits and a plus. */
const MOST_COUNTED = 99;

/** Channels that stand among the game's own lines. */
const systemChannels = new Set<number>([ChatType.NOTICE, ChatType.SYS_BOX_2]);

/** The chat: what all say, private conversations, and the game's own lines. It listens from the login on. */
export class ChatManager extends ManagerBase<talkUI> {
  protected override readonly keepsOthers = true;

  private readonly _history = new ChatHistory();
  private readonly _talks = new Conversations();
  /** The portraits that others wear now, by player. */
  private readonly _headDic = new Map<number, number>();
  private _screen?: ChatScreen;
  private _isLoading = false;
  /** Where the next opening leads. */
  private _2ShowType: number = ChatType.WORLD;
  /** What was shown when it closed. */
  private _left: number = ChatType.WORLD;
  private _2PMTarget = 0;

  constructor() {
    super(talkUI, "talk", "talk.json");
  }

  protected override readonly hears = hearing({
    [ChatCmd.MSG_CHAT_INFO]: line => this.hear(line),
    [ChatCmd.MSG_CS_CACHE]: ({ chatmsgs }) => {
      for (const line of chatmsgs) this.recall(line);
    },
    [ChatCmd.ADD_NOTICE_CHAT]: ({ notice: line }: { notice: ChatLine }) =>
      this.sendMsg({ ...line, szChatMsg: line.szChatMsg?.replace(BRIGHT, DARK) }),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.isOpen && this._screen?.writer.show(this._screen.channel),
  });

  override initManager(): void {
    this.registerTplParser("mydb_tishipiaozi_tbl", OperTipTpl);
    this.registerTplParser("mydb_Config_Chat_tbl", ChatCfgTpl);
    this.registerTplParser("mydb_tongshengtalk", CityChatTpl);
    // no result follows a line that was sent; this one gives a refused line back
    SendMsgTools.addOperMsgHandler(ChatCmd.MSG_CHAT_INFO, (_id, code) => {
      if (code === 0) this._screen?.writer.restore();
    });
  }

  /** Whether the player has been here. */
  get isKnown(): boolean {
    return this._history.isKnown;
  }

  // ---- lines that come

  private hear(line: netData.stCretChat): void {
    // he shared the record somewhere else, and may not see it in the chat
    if (isMine(line) && line.i64parm1) SendMsgTools.message("分享成功，可以到对应频道查看录像。");
    this.sendMsg(line);
  }

  /** Takes a line from before; after a lost connection most of them are there already. */
  private recall(line: netData.stCretChat): void {
    if (!this._history.has(tabOf(line), line)) this.sendMsg(line);
  }

  /** Takes a line in as if it had just come; nothing goes to the server. */
  sendMsg(line: ChatLine): void {
    const channel = tabOf(line);
    if (channel === ChatType.GUILD && !MyClanData.ClanName) return;
    const show = elsewhere[channel];
    if (show) return show(line);
    this.updateHead(line);
    if (!tabChannels.includes(channel)) return;
    this._history.add(channel, line);
    if (channel === ChatType.PRIVATE) this.countPrivate(line);
    else if (!isMine(line) && channel !== this._screen?.channel && this.isNew(channel, line))
      this._history.count(channel);
    this._screen?.add(channel, line);
    this.showTip();
  }

  /** Before the chat was opened for the first time, lines that the player saw on his last visit are not new. */
  private isNew(channel: number, line: ChatLine): boolean {
    if (this._screen) return true;
    return !(channel === ChatType.PRIVATE ? this._talks.wasSeen(line) : this._history.wasSeen(channel, line));
  }

  private countPrivate(line: ChatLine): void {
    const talk = this._talks.join(line);
    if (!isMine(line) && !this._screen?.isShown(line) && this.isNew(ChatType.PRIVATE, line)) talk.unread++;
  }

  // ---- portraits

  /** The portrait of whom a line or a conversation is about: the player's own, or the other's as he wears it now. */
  getHead({ dwSrcOnlyId = 0, dwOnlyId = 0 }: { dwSrcOnlyId?: number; dwOnlyId?: number }): number {
    const { OnlyId: me, mainRole } = world.data;
    if (dwSrcOnlyId === me || dwOnlyId === me) return mainRole.feature.head ?? 0;
    return this._headDic.get(dwOnlyId || dwSrcOnlyId) ?? 0;
  }

  /** Somebody may wear another portrait now; his older lines take it too. */
  private updateHead({ btChatType, dwSrcOnlyId, headId = 0 }: ChatLine): void {
    if (!dwSrcOnlyId || dwSrcOnlyId === world.data.OnlyId || this._headDic.get(dwSrcOnlyId) === headId) return;
    const isKnown = this._headDic.has(dwSrcOnlyId);
    this._headDic.set(dwSrcOnlyId, headId);
    if (!isKnown) return;
    for (const line of this._history.linesOf(btChatType)) if (line.dwSrcOnlyId === dwSrcOnlyId) line.headId = headId;
    if (btChatType === this._screen?.channel) this._screen.refresh();
  }

  // ---- for other features

  /** Whether the player's level lets him speak in a channel; with `showMsg` he hears why not. */
  checkChannel(type: number, showMsg = false): boolean {
    const { reqLev, typeName } = rulesOf(type);
    const isAllowed = MyLogicData.getLevel() >= reqLev;
    if (!isAllowed && showMsg) SendMsgTools.message(`${typeName}${reqLev}级开启`);
    return isAllowed;
  }

  get pmTargets(): readonly PMTarget[] {
    return this._talks.targets;
  }

  /** Private lines that the player hasn't seen. */
  get pmUnread(): number {
    return this._talks.unread;
  }

  /** Begins a private conversation, unless there is one. */
  checkAddPMTarget(target: Omit<PMTarget, "unread">): void {
    this._talks.add(target);
    this._screen?.refreshTalks();
  }

  checkDelPMTarget(onlyId: number): void {
    this._talks.remove(onlyId);
    this._screen?.removed();
    this.showTip();
  }

  /** Opens the chat on a private conversation. */
  open4PM(onlyId: number): void {
    this._2PMTarget = onlyId;
    this.openWithType(ChatType.PRIVATE);
  }

  /** What the chat's button does. Under another window the chat comes to the front, as the player has left it. */
  override openOrClose(): void {
    const panels = UIStage.getInstance();
    if (this.isOpen && !panels.isInFront(this._ui)) panels.openByMe(this._ui, this);
    else super.openOrClose();
  }

  openWithType(channel: number): void {
    this._2ShowType = channel;
    this.openMe();
  }

  /** Opens where the player has left it. */
  reopen(): void {
    this.openWithType(this._left);
  }

  /** The player has left his guild. */
  disposeClan(): void {
    this._history.clear(ChatType.GUILD);
    if (this._screen?.channel === ChatType.GUILD) this.closeMe();
    this.showTip();
  }

  /** The number on the chat's button. */
  private showTip(): void {
    const count = this._history.allNews + this._talks.unread;
    RDBinder.sendTip(this, RDType.CHAT, count > 0, count > MOST_COUNTED ? `${MOST_COUNTED}+` : count);
  }

  // ---- the screen

  override beforeOpen(): boolean {
    const reason = GameArgs.text("forbidChat");
    if (reason) SendMsgTools.message(reason);
    else if (ChatMsgBox.isLoaded) return true;
    else if (!this._isLoading) void this.openWhenReady();
    return false;
  }

  private async openWhenReady(): Promise<void> {
    this._isLoading = true;
    const isReady = await ChatMsgBox.load();
    this._isLoading = false;
    if (isReady) this.openMe();
  }

  override initPanel(): void {
    ChatMsgBox.stock();
    this._screen = new ChatScreen(this._ui, this._history, this._talks, () => this.showTip());
  }

  override afterOpen(): void {
    this._screen?.show(this._2ShowType, this._2PMTarget);
    this._2ShowType = ChatType.WORLD;
    this._2PMTarget = 0;
    this.showTip();
  }

  override afterClose(): void {
    this._left = this._screen?.channel ?? ChatType.WORLD;
    this._screen?.close();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnSend, btnFriend } = this._ui;
    if (target === btnSend) this._screen?.writer.send();
    else if (target === btnFriend) enter(SysRef.friendManager, feature => feature.openByTab(0));
  }
}

/** The tab on which a line stands. */
const tabOf = ({ btChatType }: ChatLine): number => (systemChannels.has(btChatType) ? ChatType.SYS_BOX : btChatType);

provideManager("chatManager", ChatManager);
