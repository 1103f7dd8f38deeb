import { Global } from "#client/game/acg/bootstrap/Global";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { UILayer } from "#client/game/display/master/ui/components/UILayer";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import { device } from "#engine/host/device";
import { buildSetting } from "./buildSettings";
import { PfApi } from "./PfApi";
import type { SdkUser } from "./publisherSdk";
import { readRecord } from "./records";
import { describeRole, type OtherRole, paidTotal, vipLevel } from "./role";
import { OK, RoleEvent, SdkApi, tellFailure } from "./SdkApi";

/** How much of the page a notch covers, in its own pixels. */
const NOTCH = 44;

/** What the game calls the player's age as the SDK knows it. */
const ageOf = ({ isanti, is_adult, age }: SdkUser): number => (!isanti ? 0 : is_adult ? 3 : age ? 2 : 1);

/** The publisher's web page. */
export class PfApiWeb extends SdkApi {
  override showLogin = true;
  override canFollow = Number(GameArgs.args?.["showFollow"]) === 1;
  private readonly _sdk = qmjWebSDK;

  constructor() {
    super();
    LoginInfo.pfSDK = this._sdk;
    const mindsNotch = GameArgs.args?.["dealSA"] || LoginInfo.appID === buildSetting("safeAreaApp");
    if (device.mobile && mindsNotch) UILayer.safeAreaTop = PfApi.hasIOSSafeArea() ? NOTCH : 0;
    this._sdk.isSupport("switchAccount", ({ status }) => {
      this.showSwitchAccount = status === OK;
    });
  }

  // ---- login

  override initSdkNLogin(_url: string, done: () => void): void {
    this._sdk.login(({ status, data }) => {
      if (status !== OK || !data) return this.failLogin();
      LoginInfo.verify = ageOf(data);
      this.takeUser({ ...data, ver: data.seperationVersion }, done);
    });
  }

  override sdkLogOut(): void {
    this._sdk.logout();
  }

  override sdkSwitchAccount(): void {
    this._sdk.switchAccount();
  }

  // ---- reports, which the platform signs for the SDK

  /** Here the role is named that the player had so far. */
  override sendSelectSvr(): void {
    this.reportRole(RoleEvent.SERVER);
  }

  protected override reportRole(datatype: RoleEvent, role?: OtherRole): void {
    const { rolecreatetime, ...told } = describeRole(role);
    const paying = { vip: String(vipLevel()), moneynum: String(paidTotal()) };
    const report = { props: 1, datatype, ...paying, ...told, rolecreatetime: String(rolecreatetime) };
    this.post(`/verification/is_check_${encodeURIComponent(Global.CVER)}.php`, report, reply => {
      const signed = readRecord(reply);
      if (signed) this._sdk.save(signed);
    });
  }

  // ---- paying and rewarded videos

  override processSDKRecharge(reply: string): void {
    const order = this.parseJsonRet(reply);
    if (order) this._sdk.pay(order, answer => tellFailure(answer, "充值失败"));
  }

  override get hasVideos(): boolean {
    return true;
  }

  /** The player gets his reward whatever the SDK answers. */
  override showAd(position: number, _rewardName: string, rewarded: (result: unknown) => void): void {
    const unit = this.getAdID(position);
    const end = this.endOfAd(rewarded);
    this.submitAd(unit, 0, 0);
    this._sdk.showRewardedVideo({ UnID: String(LoginInfo.loginOnlyID), AdposID: unit }, answer => {
      this.submitAd(unit, 1, 0);
      end(true, answer);
    });
  }
}
