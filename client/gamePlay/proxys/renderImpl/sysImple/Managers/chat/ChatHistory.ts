import { world } from "#client/game/acg/logic/world";
import { storage } from "#engine/host/storage";
import type { ChatLine } from "./ChatLine";
import { ChatType } from "./ChatType";

const MOST = 100;
/** On the device stands when the player last looked at each channel. */
const CHAT_TIP_TIME = "chatTipTime";

const isSame = (a: ChatLine, b: ChatLine): boolean =>
  a.dwSendTime === b.dwSendTime && a.dwSrcOnlyId === b.dwSrcOnlyId && a.szChatMsg === b.szChatMsg;

/** What was said in each channel, and how much of it the player hasn't seen. */
export class ChatHistory {
  private readonly _lines = new Map<number, ChatLine[]>();
  /** Only these channels count what is new. */
  private readonly _news = new Map<number, number>(
    [ChatType.CITY, ChatType.GUILD, ChatType.WORLD, ChatType.CS].map(channel => [channel, 0]),
  );

  /** The oldest first. */
  linesOf(channel: number): readonly ChatLine[] {
    return this._lines.get(channel) ?? [];
  }

  /** Whether a line is there already: after a lost connection the server brings the last ones again. */
  has(channel: number, line: ChatLine): boolean {
    return this.linesOf(channel).some(known => isSame(known, line));
  }

  add(channel: number, line: ChatLine): void {
    const lines = this._lines.get(channel) ?? [];
    this._lines.set(channel, lines);
    lines.push(line);
    if (lines.length > MOST) lines.shift();
  }

  clear(channel: number): void {
    this._lines.delete(channel);
    this.markRead(channel);
  }

  // ---- what is new

  newsOf(channel: number): number {
    return this._news.get(channel) ?? 0;
  }

  get allNews(): number {
    return [...this._news.values()].reduce((sum, count) => sum + count, 0);
  }

  count(channel: number): void {
    if (this._news.has(channel)) this._news.set(channel, this.newsOf(channel) + 1);
  }

  markRead(channel: number): void {
    if (this._news.has(channel)) this._news.set(channel, 0);
  }

  /** Whether the player has been in the chat. */
  get isKnown(): boolean {
    return storage.getJson(CHAT_TIP_TIME) !== undefined;
  }

  /** Whether the player has looked at a channel since a line was sent. */
  wasSeen(channel: number, { dwSendTime = 0 }: ChatLine): boolean {
    return dwSendTime < (storage.getJson<Record<number, number>>(CHAT_TIP_TIME)?.[channel] ?? 0);
  }

  /** The player comes to a channel or leaves it now. */
  stamp(...channels: number[]): void {
    const times = storage.getJson<Record<number, number>>(CHAT_TIP_TIME) ?? {};
    for (const channel of channels) times[channel] = world.data.srvSysSec;
    storage.setJson(CHAT_TIP_TIME, times);
  }
}
