/*
 * Joins the game to a messenger's mini-game host and to the publisher's SDK in it. The constructor
 * reads the launch and listens for the player's return; the login then runs in a chain of
 * callbacks, from starting the SDK over asking for its abilities to the user's data. Subclasses
 * say which features to ask for and whether paying is open before the host decides. Changes of the
 * scene and of paying are announced on the event bridge after the new value is stored, so
 * listeners can read it at once.
 */
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { EventBridge } from "#client/game/acg/render/sysTools/utils/EventBridge";
import { UILayer } from "#client/game/display/master/ui/components/UILayer";
import type { Platform } from "#client/game/resource/loader/impl/platform";
import { page } from "#engine/host/page";
import { pointer } from "#engine/Pointer";
import { MiniGameApi } from "./MiniGameApi";
import type { Launch, Messenger } from "./miniGameHosts";
import type { MessengerSdk, SdkAnswer } from "./publisherSdk";
import { OK, tellFailure } from "./SdkApi";

/** What depends on the version of the host's SDK. */
type Ability = "canAddDesk" | "canService" | "canShare" | "showLive";

/** The mini-games of the messengers: players come to them from chats and invite others there. */
export abstract class MessengerApi<Sdk extends MessengerSdk = MessengerSdk> extends MiniGameApi {
  /** What the SDK is asked for after it has started, and which ability each stands for. */
  protected abstract readonly features: { readonly [feature: string]: Ability };

  constructor(
    protected readonly host: Messenger,
    protected readonly sdk: Sdk,
  ) {
    // Uses the parameter and not `this.host`, as there is no `this` before the call of super.
    super(host, () => {
      if (host.restartMiniProgram) host.restartMiniProgram();
      else host.exitMiniProgram();
    });
    LoginInfo.pfSDK = sdk;
    const { scene, query } = host.getLaunchOptionsSync();
    this._scene = scene;
    this._query = query;
    this.parseQuery(query);
    UILayer.safeAreaTop = host.getSystemInfoSync().safeArea?.top ?? 0;
    host.onShow(launch => this.comeBack(launch));
  }

  /** The host shows the game again. */
  protected comeBack({ scene }: Launch): void {
    // Only the scene is replaced; the query stays that of the launch unless a subclass overrides
    // this.
    this._scene = scene;
    EventBridge.getMe().event("sceneChange");
  }

  // ---- login, updates and packages

  override initSdkNLogin(_url: string, done: () => void): void {
    // Comes before the SDK answers, so a repeated login also sets paying back to its first state.
    this.openPaying(this.paysFromStart);
    this.sdk.init({ gameid: LoginInfo.appID }, ({ status }) => {
      if (status !== OK) return this.failLogin();
      // The login doesn't wait for these answers, so an ability may still change after the player
      // is in.
      this.askFeatures();
      this.sdk.login(({ status, data }) => {
        if (status === OK && data) this.takeUser(data, done);
        else this.failLogin();
      });
    });
  }

  /**
   * Runs at login and not in the constructor, where the `features` of a subclass aren't set yet.
   */
  private askFeatures(): void {
    for (const [feature, ability] of Object.entries(this.features))
      this.sdk.isSupport(feature, ({ status }) => {
        // A refusal is written too, so an ability that was granted earlier is taken back.
        this[ability] = status === OK;
      });
  }

  override checkUpdateGame(): void {
    const updates = this.host.getUpdateManager?.();
    if (!updates) return super.checkUpdateGame();
    updates.onUpdateReady(() => this.endUpdate("新版本已经准备好，现在重启游戏进行体验", () => updates.applyUpdate()));
    updates.onUpdateFailed(() =>
      this.endUpdate("新版本下载失败，请重启游戏再尝试更新", () => this.host.exitMiniProgram()),
    );
    // The toast would stand for ten minutes (600,000 ms), and its mask keeps taps from the game;
    // `endUpdate` takes it away once the package is ready or has failed.
    updates.onCheckForUpdate(({ hasUpdate }) => {
      const title = "检测到新版本，正在更新中...";
      if (hasUpdate) this.host.showToast({ title, icon: "none", mask: true, duration: 600_000 });
      else page.alert("版本信息检测错误，请重启游戏再试");
    });
  }

  private endUpdate(content: string, success: () => void): void {
    this.host.hideToast();
    this.host.showModal({ title: "更新提示", content, showCancel: false, success });
  }

  /**
   * The host takes the callbacks for the end in its options, but progress only through the task
   * that it returns.
   */
  override loadSubpack(...[name, success, fail, progress]: Parameters<Platform["loadSubpack"]>): void {
    this.host.loadSubpackage({ name, success, fail }).onProgressUpdate(progress);
  }

  // ---- paying

  /** Whether players may pay before the host has said so. */
  protected abstract get paysFromStart(): boolean;

  /**
   * Fires even when the value stays the same, so listeners must not take the event for a real
   * change.
   */
  protected openPaying(open: boolean): void {
    this._canPay = open;
    EventBridge.getMe().event("canPayChange");
  }

  override processSDKRecharge(reply: string): void {
    const data = this.parseJsonRet(reply);
    if (data) this.sdk.purchase({ data }, answer => tellFailure(answer, "充值失败"));
  }

  // ---- sharing

  override shareGame(title: string, icon: string, shared?: (result: { retCode: number }) => void): void {
    const hear = pointer.later((answer: SdkAnswer) => {
      // The caller hears of success alone: after a failure `shared` isn't called, and nobody
      // should wait for it.
      if (answer.status === OK) shared?.({ retCode: 0 });
      else tellFailure(answer, "分享失败");
    });
    this.sdk.share({ title, icon, query: this.shareArgs }, hear);
  }
}
