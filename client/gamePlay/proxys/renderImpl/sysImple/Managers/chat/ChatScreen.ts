import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { SysRef } from "#sys/SysRef";
import type { talkUI } from "#ui/talkUI";
import { MyClanData } from "../clan/MyClanData";
import { MessageBox } from "../messageBox/MessageBox";
import { enter } from "../Others/enter";
import type { ChatHistory } from "./ChatHistory";
import { type ChatLine, otherOf } from "./ChatLine";
import { ChatRows } from "./ChatRows";
import { ChatType } from "./ChatType";
import { ChatWriter } from "./ChatWriter";
import type { Conversations, PMTarget } from "./Conversations";

const { SYS_BOX, WORLD, CITY, PRIVATE, GUILD, CS } = ChatType;
/** The channels of the tabs. */
export const tabChannels: readonly number[] = [SYS_BOX, WORLD, CITY, PRIVATE, GUILD, CS];

/** What the open chat shows: a channel's lines, or the private conversations. */
export class ChatScreen {
  readonly writer: ChatWriter;
  private readonly _rows: ChatRows;
  private readonly _privateRows: ChatRows;
  private _channel = -1;

  constructor(
    private readonly _ui: talkUI,
    private readonly _history: ChatHistory,
    private readonly _talks: Conversations,
    /** Something new was looked at. */
    private readonly _seen: () => void,
  ) {
    this._rows = new ChatRows(_ui.pMsg, _ui.boxMsg);
    this._privateRows = new ChatRows(_ui.pPMMsg, _ui.boxPMMsg);
    this.writer = new ChatWriter(_ui, () => this.target);
    _ui.tabType.selectHandler = index => this.choose(tabChannels[index]);
    _ui.listPMTargets.selectHandler = () => this.showTalk();
  }

  // ---- channels

  /** -1 while the chat is closed. */
  get channel(): number {
    return this._channel;
  }

  private choose(channel?: number): void {
    if (channel === undefined || channel === this._channel) return;
    if (channel === CITY) return this.refuse(() => SendMsgTools.message("同省聊天功能暂时关闭"));
    if (channel === GUILD && !MyClanData.ClanName) return this.refuse(askToJoin);
    this.show(channel);
  }

  private refuse(tell: () => unknown): void {
    tell();
    this.show(WORLD);
  }

  /** Shows a channel; in the private one a conversation may be asked for. */
  show(channel: number, onlyId = 0): void {
    const { tabType, pMsg, imgChat, boxPM } = this._ui;
    this._history.stamp(...[this._channel, channel].filter(one => one >= 0));
    this._channel = channel;
    tabType.selectedIndex = tabChannels.indexOf(channel);
    this.writer.show(channel);
    const isPrivate = channel === PRIVATE;
    boxPM.visible = isPrivate;
    pMsg.visible = imgChat.visible = !isPrivate;
    if (isPrivate) this.showTalks(onlyId);
    else this.showLines();
  }

  close(): void {
    this._history.stamp(this._channel);
    this._channel = -1;
  }

  /** Shows everything anew. */
  refresh(): void {
    if (this._channel === PRIVATE) this.showTalk();
    else this.showLines();
  }

  private showLines(): void {
    this._history.markRead(this._channel);
    this._rows.show(this._history.linesOf(this._channel));
    this.showDots();
    this._seen();
  }

  /** A line has come, or only its sender's new portrait. */
  add(channel: number, line: ChatLine): void {
    if (channel === PRIVATE) this.addPrivate(line);
    else if (channel === this._channel) this._rows.add(line);
    this.showDots();
  }

  private addPrivate(line: ChatLine): void {
    this.refreshTalks();
    if (this.isShown(line)) {
      this._privateRows.add(line);
      this._talks.see(line);
    } else if (this._channel === PRIVATE && !this.target) this.showTalks(0);
  }

  showDots(): void {
    const { tip0, tip1, tip2, tip3, tip4, tip5 } = this._ui;
    [tip0, tip1, tip2, tip3, tip4, tip5].forEach((dot, index) => {
      const channel = tabChannels[index];
      dot.visible = (channel === PRIVATE ? this._talks.unread : this._history.newsOf(channel)) > 0;
    });
  }

  // ---- private conversations

  get target(): PMTarget | undefined {
    return this._talks.targets[this._ui.listPMTargets.selectedIndex];
  }

  /** Whether the player sees the conversation of a line now. */
  isShown(line: ChatLine): boolean {
    return this._channel === PRIVATE && this.target?.dwOnlyId === otherOf(line);
  }

  refreshTalks(): void {
    const { listPMTargets, imgContent } = this._ui;
    listPMTargets.array = this._talks.targets;
    imgContent.visible = this._talks.targets.length > 0;
  }

  private showTalks(onlyId: number): void {
    this.refreshTalks();
    const { listPMTargets } = this._ui;
    const place = this._talks.targets.findIndex(({ dwOnlyId }) => dwOnlyId === onlyId);
    listPMTargets.selectedIndex = -1;
    listPMTargets.selectedIndex = Math.max(place, 0);
    listPMTargets.scrollTo(listPMTargets.selectedIndex);
  }

  private showTalk(): void {
    const { target } = this;
    const lines = this._history.linesOf(PRIVATE).filter(line => otherOf(line) === target?.dwOnlyId);
    this._privateRows.show(lines);
    if (target) target.unread = 0;
    const last = lines.at(-1);
    if (last) this._talks.see(last);
    this.refreshTalks();
    this.showDots();
    this._seen();
  }

  /** A conversation was removed; the next one takes its place. */
  removed(): void {
    if (this._channel === PRIVATE) this.showTalks(0);
    this.showDots();
  }
}

const askToJoin = () =>
  MessageBox.showMsg("当前没有家族，请先加入家族", () => enter(SysRef.clanManager, feature => feature.openMe()));
