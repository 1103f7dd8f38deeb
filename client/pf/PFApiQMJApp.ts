/*
 * Runs the game inside the publisher's native shell: login, role reports, rewarded videos, paying
 * and customer service all become messages over a bridge, and replies come back as text. The
 * constructor makes the bridge and starts the shell's SDK, which reports through the global `pf`
 * when it is ready. Login can be asked for before or after that moment, so the wish is kept in
 * `_loginFun` and `_sdkReady` tells whether it can be met at once. Replies that can't be read
 * count as failures of the login or the video.
 */
import { Global } from "#client/game/acg/bootstrap/Global";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { gamePlay } from "#client/game/acg/render/gamePlay";
import { UILayer } from "#client/game/display/master/ui/components/UILayer";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import { device } from "#engine/host/device";
import { stage } from "#engine/Stage";
import { type Bridge, makeBridge } from "./appShell";
import { buildSetting } from "./buildSettings";
import { type Goods, PfApi } from "./PfApi";
import type { SdkUser } from "./publisherSdk";
import { readRecord } from "./records";
import { describeRole, type OtherRole, vipLevel } from "./role";
import { type RoleEvent, SdkApi } from "./SdkApi";
import { checkTextSensi } from "./textCheck";

/** How much of the page a notch covers, in its own pixels. */
const NOTCH = 88;

/** A video of `type` 0 is over; `ret` 0 means that it was watched. */
interface AdReply {
  type: number;
  ret: number;
}

declare global {
  /** The shell calls `pf.PfApi.getMe().checkSdkLogin()` when its SDK has started. */
  var pf: { PfApi: typeof PfApi } | undefined;
}

/** The publisher's native app shell, which is spoken to over a bridge. */
export class PFApiQMJApp extends SdkApi {
  static readonly checkTextSensi = checkTextSensi;

  override showLogin = true;
  /** Goes on with the login that the player waits for. */
  private _loginFun?: () => void;
  /**
   * Set by the shell's call and not reset, so later logins go straight through.
   */
  private _sdkReady = false;
  private _tryNum = 0;

  constructor() {
    super();
    // Must stand before "init" is sent, since the shell calls back through it once its SDK runs.
    globalThis.pf = { PfApi };
    // `callNative` reads the bridge from here, so no message can go out earlier.
    LoginInfo.pfSDK = makeBridge();
    if (globalThis.appShell) globalThis.appShell.onBack = () => PFApiQMJApp.callNative("exit");
    PFApiQMJApp.callNative("init");
    PFApiQMJApp.callNative("getDeviceID", undefined, id => {
      LoginInfo.imei = id;
    });
    if (device.iOS && GameArgs.args?.["dealSA"]) PFApiQMJApp.callNative("isIPhoneNotchScreen", undefined, clearNotch);
  }

  /** Sends a message to the shell. */
  static callNative(message: string, argument?: string, answer?: (reply: string) => void): void {
    // Without a bridge the message is dropped silently and `answer` is never called.
    const bridge = LoginInfo.pfSDK as Bridge | undefined;
    // on iOS a message with an argument has another name
    const call: [string, string?] =
      argument === undefined ? [message] : [device.iOS ? `${message}:` : message, argument];
    if (answer) bridge?.callWithBack(answer, ...call);
    else bridge?.call(...call);
  }

  // ---- login

  override initSdkNLogin(_url: string, done: () => void): void {
    // Kept even when the SDK isn't ready, so that `checkSdkLogin` can go on with it. A later tap
    // replaces the callback of an earlier one.
    this._loginFun = done;
    this._tryNum++;
    if (!LoginInfo.pfSDK) this.failLogin();
    else if (this._sdkReady) this.login();
    else if (this._tryNum > 1) PFApiQMJApp.callNative("toastMsg", "sdk尚未初始化完成无法登录");
  }

  override checkSdkLogin(): void {
    this._sdkReady = true;
    // Both conditions matter: without a waiting callback nobody asked for a login, and with user
    // data it is already done.
    if (this._loginFun && !LoginInfo.userData) this.login();
  }

  private login(): void {
    PFApiQMJApp.callNative("login", undefined, reply => {
      const user = readRecord<SdkUser & { timeStamp: string; antiAddictionStatus?: number }>(reply);
      if (!user) return this.failLogin();
      // A reply without a status leaves the present value as it is.
      LoginInfo.verify = Number(user.antiAddictionStatus ?? LoginInfo.verify);
      // The shell's `timeStamp` is handed on as `ts`. `goOn` looks up the callback only when the
      // user has been taken, so it finds the latest one.
      this.takeUser({ ...user, ts: user.timeStamp, ver: user.ver ?? "0_0" }, () => this.goOn());
    });
  }

  /** Goes on once, however often the player has pressed the button meanwhile. */
  private goOn(): void {
    // Cleared before the call: if two taps sent two logins, the second answer finds nothing left
    // to do.
    const done = this._loginFun;
    this._loginFun = undefined;
    done?.();
  }

  override sdkLogOut(): void {
    PFApiQMJApp.callNative("logout");
  }

  override sdkSwitchAccount(): void {
    PFApiQMJApp.callNative("logout");
  }

  /**
   * Leaves by the shell's logout, like the two above, and doesn't reload the page.
   */
  override reloadGame(): void {
    PFApiQMJApp.callNative("logout");
  }

  protected override reportRole(event: RoleEvent, role?: OtherRole): void {
    // Takes the power and the creation time out of the description, so they aren't sent; the
    // event's number goes as text.
    const { fightvalue, rolecreatetime, ...told } = describeRole(role);
    PFApiQMJApp.callNative("submitInfo", JSON.stringify({ type: String(event), ...told, viplevel: vipLevel() }));
  }

  // ---- rewarded videos

  override get supportAd(): boolean {
    return super.supportAd && Boolean(LoginInfo.userData?.["supportAd"]);
  }

  protected override get adSetting(): "adUnits" | "adUnits2" {
    const app = LoginInfo.userData?.["adAppID"];
    // Compared as text, so 77 from the server equals "77" in the settings. A user without an ad
    // application gets the first units.
    return app && String(app) === buildSetting("adAppID2") ? "adUnits2" : "adUnits";
  }

  override get hasVideos(): boolean {
    return true;
  }

  override showAd(position: number, rwdName: string, rewarded: (result: unknown) => void, rwdCnt = 1): void {
    const adID = this.getAdID(position);
    const end = this.endOfAd(rewarded);
    const video = { roleID: String(LoginInfo.loginOnlyID), adID, rwdName, rwdCnt };
    // Reports the opening before the shell is asked, so a video without a usable reply is still
    // counted once.
    this.submitAd(adID, 0, 0);
    PFApiQMJApp.callNative("showAd", JSON.stringify(video), reply => {
      const result = readRecord<AdReply>(reply);
      if (!result) {
        console.error("广告返回格式错误", reply);
        // Ends without a reward and without a second report; only here is the player told of a
        // failure.
        end(false);
        return this.failAd();
      }
      // Other types don't mean the end of the video, so they neither report nor reward.
      if (result.type !== 0) return;
      this.submitAd(adID, 1, result.ret);
      // With `ret` 0 the reward is due; a `ret` of 3, for example, is reported but pays nothing.
      end(result.ret === 0, result);
    });
  }

  // ---- paying

  override checkRecharge(goods: Goods, extra = ""): void {
    // On the test channel the order goes to the game's own manager and never reaches the shell.
    if (Global.CVER === Global.CVER_QMJ_APP_TEST) gamePlay("TestRechargeManager").getMe().recharge(goods, extra);
    else super.checkRecharge(goods, extra);
  }

  /** The shell reads the order itself. */
  override processSDKRecharge(reply: string): void {
    // With web paying on iOS, `callNative` turns this into "shareData:"; on other systems it is
    // "pay" whatever the setting says.
    PFApiQMJApp.callNative(device.iOS && GameArgs.isWebPay === "1" ? "shareData" : "pay", reply);
  }

  // ---- other services

  override copyStr(text: string): void {
    PFApiQMJApp.callNative("copyStr", text);
  }

  override navi2Service(): void {
    PFApiQMJApp.callNative("showService");
  }

  override navi2Auth(): void {
    PFApiQMJApp.callNative("showAuth");
  }
}

function clearNotch(): void {
  UILayer.safeAreaTop = NOTCH;
  // The answer may come after the screens were laid out, so a resize is announced to have the new
  // margin taken into account.
  stage.event("resize");
}
