/*
 * Holds the values of one event and turns them into the address that reports it. The sender fills
 * in the fields, then HttpTest fetches what getResult returns. Fields left alone go out with their
 * defaults; the client's version is read only when the address is built.
 */
import { GameArgs } from "#client/vudra/tools/GameArgs";
import { Global } from "../../bootstrap/Global";

/** One step on a player's road into the game, as the statistics hear of it. */
export class HttpTestValue {
  /**
   * These numbers go out unchanged as the event parameter, so giving a step another number changes
   * what the receiver counts.
   */
  static readonly EVENT_BEFORE_LOAD_FLASH = 1;
  static readonly EVENT_PROGRAM_LOADED = 2;
  static readonly EVENT_LOGIN_GATE = 3;
  static readonly EVENT_GATE_LOGGED = 4;
  static readonly EVENT_REQ_LOGIN = 5;
  static readonly EVENT_LOGIN_SUC = 6;
  static readonly EVENT_ROLE_LIST_GOT = 7;
  static readonly EVENT_PRELOAD_OK = 8;
  static readonly EVENT_START_CREATE_ROLE = 9;
  static readonly EVENT_SEND_CREATE_ROLE = 10;
  static readonly EVENT_ROLE_CREATE_SUC = 11;
  static readonly EVENT_LOGIN_GAME_SRV = 12;
  static readonly EVENT_SECOND_LOAD_START = 13;
  static readonly EVENT_SECOND_LOAD_END = 14;
  static readonly EVENT_GAME_ENTERED = 15;
  static readonly EVENT_PING = 16;
  static readonly EVENT_DELETE_ROLE = 17;
  static readonly EVENT_LEVEL_UP = 18;
  static readonly EVENT_DISCONNECTED = 19;
  static readonly EVENT_ROLE_CREATE_FAIL = 20;
  static readonly EVENT_SHOW_INTRO_STORY = 21;
  static readonly EVENT_SHOW_REC_FMT = 22;

  static readonly seeintro = 0;

  /**
   * The logic leader overwrites all ten fields, so these defaults show only in a value filled by
   * someone else.
   */
  platform = "";
  server: string | number = "S1";
  qid = "00000000";
  event: number = HttpTestValue.EVENT_PING;
  level: string | number = "";
  inviter = "";
  fps = 0;
  os = "unknown";
  browser = "unknown";
  param1: string | number = "";

  /** The address that tells all of it. */
  getResult(): string {
    // The order here is the order in the address. Each value is encoded on its own, so an inviter
    // a&event=9 becomes a%26event%3D9 and can't pass for another parameter.
    const query = Object.entries({
      pf: this.platform,
      sid: this.server,
      qid: this.qid,
      event: this.event,
      lv: this.level,
      inviter: this.inviter,
      fps: this.fps,
      os: this.os,
      browser: this.browser,
      clientVer: Global.clientVer,
      seeintro: HttpTestValue.seeintro,
      param1: this.param1,
    });
    // the inviter comes from outside, with the link that opened the game
    return `${GameArgs.statisticsURL}?${query.map(([key, value]) => `${key}=${encodeURIComponent(value)}`).join("&")}`;
  }
}
