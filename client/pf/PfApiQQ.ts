/*
 * Connects the game to QQ's mini-game host, using the host object for videos, cloud storage and
 * system data, and the publisher's SDK for reports, sharing and the desktop icon. One pending
 * video is kept at a time: showAd stores how it ends, and closeAd uses that up, whether the video
 * was watched, left, replaced or could not be shown. Payment splits by device, with a code for the
 * customer service on iOS and the inherited way elsewhere. The scene of the launch tells where a
 * new player came from and whether the desktop icon was used.
 */
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { gamePlay } from "#client/game/acg/render/gamePlay";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
import { escapeMarkup } from "#client/game/resource/format/markup";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import { device } from "#engine/host/device";
import { page } from "#engine/host/page";
import { storage } from "#engine/host/storage";
import { loader } from "#engine/load/Loader";
import { buildSetting } from "./buildSettings";
import { MessengerApi } from "./MessengerApi";
import type { Launch, RewardedVideo } from "./miniGameHosts";
import type { QQSdk } from "./publisherSdk";
import { asTexts, describeRole, type OtherRole } from "./role";
import { OK, type RoleEvent, tellFailure } from "./SdkApi";

/** The launch scene of the icon on the desktop. */
const FROM_DESKTOP = 1023;

/** The mini-game host of QQ. */
export class PfApiQQ extends MessengerApi<QQSdk> {
  protected override readonly features = { addDesktopIcon: "canAddDesk", setShare: "canShare" } as const;
  /** Ends the video that is showing. */
  private _endAd?: (isEarned: boolean, result?: number) => void;
  /** The host may give the same video for several positions. */
  private readonly _heardVideos = new WeakSet<RewardedVideo>();

  constructor() {
    super(qq, qmjQQSDK);
  }

  /**
   * The new query is in place before super runs, so whatever reads it from there on sees this
   * launch and not the last.
   */
  protected override comeBack(launch: Launch): void {
    this._query = launch.query;
    super.comeBack(launch);
  }

  // ---- reports

  protected override reportRole(type: RoleEvent, role?: OtherRole): void {
    // These two fields are kept out of the report; the rest goes as texts.
    const { openid, rolecreatetime, ...told } = describeRole(role);
    this.sdk.save({ type, ...asTexts(told) });
  }

  /** The platform also wants to know from where new players come. */
  override sendCreateRole(rolename: string, id: number, createTime: number): void {
    super.sendCreateRole(rolename, id, createTime);
    const { appID: gameid, sid: serverid, qid: openid } = LoginInfo;
    this.post("/SendSource.php", { gameid, serverid, openid, rolename, sourceid: this.scene });
  }

  override sendRoleInfo(): void {
    super.sendRoleInfo();
    this.rankAmongFriends();
  }

  /** Tells the host the player's strength, once a day. */
  private rankAmongFriends(): void {
    // The key joins day and player, so a second account on the same device is reported as well.
    const today = `${TimerServer.formatByMiniSec("[yy]_[momo]_[dd]", Date.now())}_${LoginInfo.qidWithOS}`;
    if (storage.get(today)) return;
    storage.set(today, "1");
    this.host.setUserCloudStorage({ KVDataList: [{ key: "combatValuex", value: String(MyLogicData.getCP()) }] });
  }

  // ---- rewarded videos

  override get hasVideos(): boolean {
    return true;
  }

  override showAd(position: number, _rewardName: string, rewarded: (result: unknown) => void): void {
    const video = this.host.createRewardedVideoAd({ adUnitId: this.getAdID(position) });
    // An earlier video that is still pending ends as not earned. This must come before _endAd is
    // replaced, or its end would never be told.
    this.closeAd(false);
    this._endAd = this.endOfAd(rewarded);
    // The listener goes through closeAd to whatever end is pending at that time, so one listener
    // per video object is enough, even when that object serves several positions.
    if (!this._heardVideos.has(video)) video.onClose(({ isEnded }) => this.closeAd(isEnded));
    this._heardVideos.add(video);
    // one that isn't there yet is fetched first
    const load = (): Promise<void> => video.load().then(() => video.show());
    video
      .show()
      .catch(load)
      .catch(() => {
        this.closeAd(false);
        this.failAd();
      });
  }

  private closeAd(isEnded: boolean): void {
    const end = this._endAd;
    // Cleared before the call, so a second closing pays nothing, and an end that starts another
    // video doesn't lose the new one's entry.
    this._endAd = undefined;
    end?.(isEnded, 0);
  }

  // ---- paying

  protected override get paysFromStart(): boolean {
    // Both are needed to close paying: hidePay "1" on iOS gives false, the same setting on Android
    // still gives true.
    return !(device.iOS && GameArgs.args?.["hidePay"]);
  }

  override processSDKRecharge(reply: string): void {
    if (device.iOS) this.showPayCode(reply);
    else super.processSDKRecharge(reply);
  }

  /** On iOS the customer service takes the payment, by a code that the player sends. */
  private showPayCode(reply: string): void {
    const order = this.parseJsonRet(reply);
    // parseJsonRet has already told the player, so there is no second alert.
    if (!order) return;
    if (!order["extstr"]) return page.alert("充值请求返回格式错误");
    // The whole code is kept for copying. The box shows ten characters, cut before escaping so
    // that no escaped sign is split.
    const code = String(order["extstr"]);
    const service = escapeMarkup(buildSetting("serviceQQ"));
    const lines = [
      "请复制以下付款码给客服进行充值",
      `客服QQ为${service}`,
      `付款码为${escapeMarkup(code.slice(0, 10))}...`,
    ];
    gamePlay("MessageBox").showMsg(lines.join("<br/>"), () => this.copyStr(code), null, "温馨提示", "复 制");
  }

  // ---- sharing and the desktop

  override get gameIcon(): string {
    // The random number makes the address differ at each reading, so a cached picture under an
    // earlier address isn't used.
    return loader.addressOf(getFullResUrl("icon", `bg_share.jpg?v=${Math.random()}`));
  }

  override initShareConfig(title: string): void {
    // Encoded so that an id such as "a&b" stays one value, "a%26b", and doesn't start another
    // parameter.
    const query = `qid=${encodeURIComponent(LoginInfo.qidWithOS)}`;
    if (this.canShare) this.sdk.setShare({ title, icon: this.gameIcon, query });
  }

  override shareGame(title: string, image: string, shared?: (result: { retCode: number }) => void): void {
    super.shareGame(title, image || this.gameIcon, shared);
  }

  override get deskAdded(): boolean {
    // True only for a launch from the icon; adding one during this session doesn't change it.
    return this.scene === FROM_DESKTOP;
  }

  override add2Desktop(): void {
    if (!this.canAddDesk) return;
    const add = (): void => this.sdk.addDesktopIcon(answer => tellFailure(answer, "添加失败，请稍后再试"));
    gamePlay("MessageBox").showMsg("添加成功后从桌面图标进入游戏即可领取奖励", add);
  }

  override addColorSign(): void {
    // Other apps that report a different AppPlatform are left alone, and even in QQ the sign is
    // requested only after isSupport has answered OK.
    if (this.host.getSystemInfoSync().AppPlatform !== "qq") return;
    this.sdk.isSupport("recentColorSign", ({ status }) => {
      if (status === OK) this.sdk.recentColorSign({ query: "fromColorSign" });
    });
  }
}
