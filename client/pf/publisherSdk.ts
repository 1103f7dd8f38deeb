import type { Order } from "./PfApi";

/** How the publisher's SDKs answer: 200 is success. */
export interface SdkAnswer<Data = unknown> {
  status: number;
  statusText?: string;
  data?: Data;
}

export type Hear<Data = unknown> = (answer: SdkAnswer<Data>) => void;

/** The player as the SDK knows him. The game keeps the whole record. */
export type SdkUser = {
  openid: string;
  sign: string;
  channelid: string | number;
  /** The moment of the signature. */
  ts: string | number;
  /** The publisher's build; on the web under its own name. */
  ver?: string;
  seperationVersion?: string;
  [field: string]: unknown;
};

/** What the publisher's SDKs have in common. */
interface PublisherSdk {
  login(hear: Hear<SdkUser>): void;
  /** Takes a report on the player's role. */
  save(report: object): void;
}

/** On web pages. */
export interface WebSdk extends PublisherSdk {
  isSupport(feature: string, hear: Hear): void;
  pay(order: Order, hear: Hear): void;
  showRewardedVideo(video: { UnID: string; AdposID: string }, hear: (answer: unknown) => void): void;
  logout(): void;
  switchAccount(): void;
}

interface Shared {
  title: string;
  icon: string;
  query: string;
}

/** In the mini-games of the messengers. */
export interface MessengerSdk extends PublisherSdk {
  init(game: { gameid: string }, hear: Hear): void;
  isSupport(feature: string, hear: Hear): void;
  purchase(goods: { data: Order }, hear: Hear): void;
  /** What the messenger's own menu shares. */
  setShare(content: Shared): void;
  share(content: Shared, hear: Hear): void;
}

export interface QQSdk extends MessengerSdk {
  addDesktopIcon(hear: Hear): void;
  recentColorSign(sign: { query: string }): void;
}

export interface WXSdk extends MessengerSdk {
  /** Whether this role may pay. */
  check(role: object, hear: Hear): void;
  jumpService(service: { title: string; path: string; img: string }): void;
}

/** In quick games. */
export interface QuickGameSdk extends PublisherSdk {
  pay(order: Order, hear: Hear): void;
}

declare global {
  // each is there in the builds for its host
  var qmjWebSDK: WebSdk;
  var qmjQQSDK: QQSdk;
  var qmjWXSDK: WXSdk;
  var QmjQGSDK: new (game: { GameID: number; Platform: string }) => QuickGameSdk;
}
