/*
 * Connects the game to Oppo's quick-game host. Login, payment and role reports go through the
 * publisher's SDK object, while the status bar, the shortcut and leaving the game use the global
 * qg directly. Whether there is a desktop icon is kept in one flag, which the host's answer at the
 * start and a successful installation set, and which the delayed offer reads.
 */
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { managers } from "#client/game/acg/render/managers";
import { EventBridge } from "#client/game/acg/render/sysTools/utils/EventBridge";
import { UILayer } from "#client/game/display/master/ui/components/UILayer";
import { page } from "#engine/host/page";
import { timer } from "#engine/Timer";
import { logErrors, MiniGameApi } from "./MiniGameApi";
import { asTexts, describeRole, type OtherRole } from "./role";
import { OK, type RoleEvent, tellFailure } from "./SdkApi";

/** So long after the player's arrival he is offered an icon on the desktop. */
const PATIENCE = 300_000;

/** The quick-game host of Oppo. */
export class PfApiOppo extends MiniGameApi {
  override canAddDesk = true;
  private _deskAdded = false;
  private readonly _sdk = new QmjQGSDK({ GameID: Number(LoginInfo.appID), Platform: "OPPO" });

  constructor() {
    // The _sdk field is filled when super returns, so it can be used from the next statement on,
    // not in the arguments here.
    super(qg, () => qg.exitApplication());
    LoginInfo.pfSDK = this._sdk;
    UILayer.safeAreaTop = qg.getSystemInfoSync().statusBarHeight;
    logErrors(qg);
    qg.hasShortcutInstalled({
      success: installed => {
        // Both true and 1 count as installed.
        this._deskAdded = Number(installed) === 1;
      },
    });
  }

  override initSdkNLogin(_url: string, done: () => void): void {
    this._sdk.login(({ status, data }) => {
      if (status === OK && data) this.takeUser(data, done);
      else this.failLogin("sdk 登录失败");
    });
  }

  /** All of the code is there from the start. */
  override loadSubpack(_name: string, loaded: () => void): void {
    loaded();
  }

  override processSDKRecharge(reply: string): void {
    const order = this.parseJsonRet(reply);
    if (order) this._sdk.pay(order, answer => tellFailure(answer, "充值失败"));
  }

  protected override reportRole(datatype: RoleEvent, role?: OtherRole): void {
    this._sdk.save({ datatype, ...asTexts(describeRole(role)) });
  }

  // ---- the icon on the desktop

  override sendRoleInfo(): void {
    super.sendRoleInfo();
    timer.once(PATIENCE, this, this.offerDesktop);
  }

  private offerDesktop(): void {
    // The flag is read when the time is up, not when the timer is set, so an icon added in the
    // meantime prevents the offer.
    if (!this._deskAdded) managers.addDeskManager?.openMe();
  }

  override get deskAdded(): boolean {
    return this._deskAdded;
  }

  override add2Desktop(): void {
    const success = (): void => {
      this._deskAdded = true;
      EventBridge.getMe().event("sceneChange");
    };
    qg.installShortcut({ success, fail: () => page.alert("添加失败，请稍后再试") });
  }
}
