import { getPlatform } from "#client/game/resource/loader/impl/platform";
import { URLVariables } from "#client/simAPI/URLVariables";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import { Logger } from "#client/vudra/tools/log/Logger";
import { device } from "#engine/host/device";
import { page } from "#engine/host/page";
import { nameOfServer, type ServerRecord } from "./servers";

/** The program's one login state: what the platform handed over, the chosen server, and the role that entered the game. */
export class LoginInfo {
  // ---- keys of the launch query

  static readonly PARAM_APP_KEY = "appKey";
  static readonly PARAM_APP_ID = "gameid";
  static readonly PARAM_CHANNEL = "channel";
  static readonly PARAM_SUB_CHANNEL = "subchannel";
  static readonly PARAM_QID = "username";
  static readonly PARAM_ACCOUNT = "account";
  static readonly PARAM_TIME = "time";
  static readonly PARAM_SIGN = "sign";
  static readonly PARAM_VERIFY = "cm";
  static readonly PARAM_PLATFORM = "agent";
  static readonly PARAM_EXT = "ext";
  static readonly PARAM_CLIENT = "clienttype";
  static readonly PARAM_TEST = "test";
  static readonly PARAM_FOLLOWED = "focus";
  static readonly PARAM_SHOW_FOLLOW = "showFocus";
  static readonly PARAM_SHOW_SHARE = "showShare";
  static readonly PARAM_SHOW_FAVOR = "showFavor";
  static readonly PARAM_FAVOR_ADDED = "favorAdded";
  static readonly PARAM_INVITER = "inviter";
  static readonly PARAM_INVITER_SID = "inviterSid";
  static readonly PARAM_GAME_URL = "gameURL";
  static readonly PARAM_RECHARGE_OS_TYPE = "rechargeOSType";
  static readonly PARAM_PF_GIFT_ID = "giftID";
  static readonly PARAM_VERSIONTYPE = "versiontype";
  static readonly PARAM_PF_SIGN = "pfSign";
  static readonly PARAM_CLIENT_IP = "clientIP";

  // ---- the platform

  /** The whole launch query; features read keys of their own from it. */
  static urlVal?: URLVariables;
  static appID = "empty";
  static appKey = "";
  static channel = "";
  static sub_channel = "";
  static platform = "empty";
  static ext = "empty";
  static client = "empty";
  static clientIP = "";
  /** "1" is the restricted edition: it hides all that has to do with paying. */
  static varsiontype: string | undefined = "0";
  static get isReduced(): boolean {
    return LoginInfo.varsiontype === "1";
  }
  static gameURL = "";
  static giftID = 0;
  /** Which rows the recharge shop offers. */
  static rechargeOSType = 1;
  /** The operating system in requests to the platform: 1 Android, 2 iOS, 0 others. */
  static mpf = 0;
  static isHttps = false;
  /** What the host's login answered. */
  static userData?: { ver?: string; [field: string]: unknown };
  /** The host's SDK, as its adapter knows it. */
  static pfSDK?: object;
  static imei = "unknown";
  static tgwArg = "";

  // ---- the account

  /** The account's id at the platform. */
  static qid = "";
  static account = "";
  static time = "";
  static sign = "empty";
  static pfSign = "";
  /** What the platform knows of the player's age. */
  static verify = 1;
  /** The account plays on the test servers. */
  static test = false;
  static followed = false;
  static showFollow = false;
  static showShare = false;
  static showFavor = false;
  static favorAdded = false;
  static inviter = "";
  static inviterSid = "";

  // ---- the server

  /** Takes the place of the chosen server's id; typed by developers. */
  static debugSrvID = 0;
  static server = "";
  static srvName = "";
  private static _sid = 0;
  private static _srvCfg?: ServerRecord;

  // ---- the role

  /** The account has played on no server yet. */
  static newPlayer = false;
  static loginRole = "玩家未起名";
  static loginOnlyID = 0;
  /** When the role was created, in seconds. */
  static loginRoleCT = 0;
  static roleDataOK = false;

  /** Takes over what the platform wrote into the address of the page. */
  static parseInfo(url: string): void {
    LoginInfo.mpf = device.android ? 1 : device.iOS ? 2 : 0;
    const query = url.split("?")[1];
    if (query === undefined) Logger.getMe().fatal("LoginInfo::parseInfo() 获取到的url并未携带参数");
    else LoginInfo.readQuery(new URLVariables(query));
    // this makes the adapter, which may read what was just taken over
    LoginInfo.isHttps = page.secure || (getPlatform()?.wxApp ?? false);
  }

  /** A key that is absent changes nothing, except where "0" stands for it. */
  private static readQuery(query: URLVariables): void {
    LoginInfo.urlVal = query;
    LoginInfo.appID = query.get(LoginInfo.PARAM_APP_ID) || "0";
    LoginInfo.sub_channel = query.get(LoginInfo.PARAM_SUB_CHANNEL) || "0";
    for (const field of keysOf(texts)) LoginInfo[field] = query.get(texts[field]) ?? LoginInfo[field]!;
    for (const field of keysOf(flags)) LoginInfo[field] = query.get(flags[field]) === "1";
    for (const field of keysOf(numbers)) {
      const value = Number.parseInt(query.get(numbers[field]) ?? "", 10);
      if (!Number.isNaN(value)) LoginInfo[field] = value;
    }
  }

  /** The account's id in requests and for the login server. */
  static get qidWithOS(): string {
    const { qid, mpf } = LoginInfo;
    return GameArgs.text("uidWithOS") === "true" ? `${mpf}_${qid}` : qid;
  }

  /** The id of the chosen server. */
  static get sid(): number {
    return LoginInfo.debugSrvID || LoginInfo._sid;
  }

  /** The chosen server. */
  static get srvCfg(): ServerRecord | undefined {
    return LoginInfo._srvCfg;
  }

  static set srvCfg(record: ServerRecord | undefined) {
    LoginInfo._srvCfg = record;
    if (!record) return;
    LoginInfo._sid = record.id;
    LoginInfo.srvName = nameOfServer(record);
    LoginInfo.server = record.server;
  }

  /** The server's name with its id. */
  static get SrvName(): string {
    const server = LoginInfo._srvCfg;
    return server ? `${server.pf}${server.id} ${server.name}` : "";
  }

  /** Where the platform's services are. */
  static get cp_pfAPIHost(): string {
    return GameArgs.text("cp_pfAPIHost") ?? "";
  }

  /** Where the comments on heroes are. */
  static get commentURL(): string {
    return GameArgs.text("commentURL") ?? "";
  }
}

const keysOf = <T extends object>(table: T): (keyof T)[] => Object.keys(table) as (keyof T)[];

/** Under which key of the launch query each field stands. */
const texts = {
  appKey: LoginInfo.PARAM_APP_KEY,
  channel: LoginInfo.PARAM_CHANNEL,
  platform: LoginInfo.PARAM_PLATFORM,
  ext: LoginInfo.PARAM_EXT,
  client: LoginInfo.PARAM_CLIENT,
  clientIP: LoginInfo.PARAM_CLIENT_IP,
  varsiontype: LoginInfo.PARAM_VERSIONTYPE,
  gameURL: LoginInfo.PARAM_GAME_URL,
  qid: LoginInfo.PARAM_QID,
  account: LoginInfo.PARAM_ACCOUNT,
  time: LoginInfo.PARAM_TIME,
  sign: LoginInfo.PARAM_SIGN,
  pfSign: LoginInfo.PARAM_PF_SIGN,
  inviter: LoginInfo.PARAM_INVITER,
  inviterSid: LoginInfo.PARAM_INVITER_SID,
} as const;

const numbers = {
  giftID: LoginInfo.PARAM_PF_GIFT_ID,
  rechargeOSType: LoginInfo.PARAM_RECHARGE_OS_TYPE,
  verify: LoginInfo.PARAM_VERIFY,
} as const;

const flags = {
  test: LoginInfo.PARAM_TEST,
  followed: LoginInfo.PARAM_FOLLOWED,
  showFollow: LoginInfo.PARAM_SHOW_FOLLOW,
  showShare: LoginInfo.PARAM_SHOW_SHARE,
  showFavor: LoginInfo.PARAM_SHOW_FAVOR,
  favorAdded: LoginInfo.PARAM_FAVOR_ADDED,
} as const;
