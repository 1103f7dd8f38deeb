import { Global } from "#client/game/acg/bootstrap/Global";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { endLogin } from "#client/game/acg/login/endLogin";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { Logger } from "#client/vudra/tools/log/Logger";
import { page } from "#engine/host/page";
import { pointer } from "#engine/Pointer";
import { buildSetting } from "./buildSettings";
import { type Goods, PfApi, type TextVerdict } from "./PfApi";
import type { SdkAnswer, SdkUser } from "./publisherSdk";
import { type OtherRole, roleLevel } from "./role";
import { checkTextSensi } from "./textCheck";

/** What a report on the player's role tells. */
export const RoleEvent = { SERVER: 1, CREATED: 2, DATA: 3, LEVEL: 4, LOGOUT: 5 } as const;
export type RoleEvent = (typeof RoleEvent)[keyof typeof RoleEvent];

/** Stands in reports for the role of a player who hasn't chosen one yet. */
const noRole: OtherRole = { roleid: "none", rolename: "none" };

export const OK = 200;

/** The hosts with an SDK of the publisher: what follows its login, what it hears of the player's role, and the text check. */
export abstract class SdkApi extends PfApi {
  // ---- login

  /** Lets a player in whom the SDK has logged in, when the platform finds that it was really the SDK who signed. */
  protected takeUser(user: SdkUser, done: () => void): void {
    const { openid, sign, channelid, ts: timeStamp } = user;
    LoginInfo.userData = user;
    LoginInfo.qid = String(openid);
    LoginInfo.pfSign = sign;
    LoginInfo.channel = String(channelid);
    const fail = (): void => this.failLogin("签名验证失败");
    const take = (reply: string): void => {
      if (reply !== "1") return fail();
      Logger.getMe().debug("验证签名成功");
      done();
    };
    this.post(`/verification/is_${encodeURIComponent(Global.CVER)}.php`, { openid, timeStamp, sign }, take, fail);
  }

  /** Tells the player that he isn't logged in; he tries again with the login button, or else with a new start. */
  protected failLogin(text = "sdk登录失败"): void {
    if (this.showLogin) page.alert(text);
    else endLogin(text);
  }

  // ---- reports on the player's role

  protected abstract reportRole(event: RoleEvent, role?: OtherRole): void;

  override sendSelectSvr(): void {
    this.reportRole(RoleEvent.SERVER, noRole);
  }

  override sendCreateRole(rolename: string, roleid: number, rolecreatetime: number): void {
    this.reportRole(RoleEvent.CREATED, { roleid, rolename, rolecreatetime });
  }

  override sendRoleInfo(): void {
    this.reportRole(RoleEvent.DATA);
  }

  override sendLevelChange(): void {
    this.reportRole(RoleEvent.LEVEL);
  }

  override sendLogout(): void {
    this.reportRole(RoleEvent.LOGOUT);
  }

  // ---- texts, videos and paying

  override checkContentSensitive(text: string, verdict: TextVerdict, type?: number, more?: object): void {
    checkTextSensi(text, verdict, type, more);
  }

  /** Makes what is called at a video's end, which the tap awaits: the player gets his reward if he has earned it. */
  protected endOfAd(rewarded: (result: unknown) => void): (isEarned: boolean, result?: unknown) => void {
    return pointer.later((isEarned, result) => void (isEarned && rewarded(result)));
  }

  protected failAd(): void {
    SendMsgTools.message("视频暂时无法播放，请稍后再试");
  }

  /** The id of the video for a position, where the build has one. */
  override getAdID(position: number): string {
    this._adID ??= buildSetting(this.adSetting).split(",");
    return this._adID[position] || super.getAdID(position);
  }

  /** The setting that holds these ids. */
  protected get adSetting(): "adUnits" | "adUnits2" {
    return "adUnits";
  }

  /** The order tells whose it is. */
  override checkRecharge(goods: Goods, extra = ""): void {
    super.checkRecharge(goods, [LoginInfo.loginOnlyID, roleLevel(), extra].join("|"));
  }
}

/** Tells the player of something that the SDK could not do, in its own words where it has some. */
export function tellFailure({ status, statusText }: SdkAnswer, otherwise: string): void {
  if (status !== OK) page.alert(statusText || otherwise);
}
