/*
 * Turns notices and direct calls into actions of the boot proxy and its loading screen. Execute
 * handles what concerns the view and the game state, and passes other names to handleCommand,
 * which other leaders may also call themselves. The proxy is made in the constructor, so the view
 * exists before the first message.
 */
import type { LoadProgress } from "#client/game/resource/loader/ResLoader";
import type { BundleContextAbstract } from "#client/vudra/framework/BundleContextAbstract";
import { Leader } from "#client/vudra/framework/Leader";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { BootNotice } from "./BootNotice";
import { BootProxy } from "./impl/BootProxy";

/** Leads the boot bundle: it shows the loading screen from the start until the player is in the game. */
export class ACGBootstrap extends Leader {
  private readonly _proxy: BootProxy;

  constructor(context: BundleContextAbstract, level = 0) {
    super(context, level);
    this._proxy = new BootProxy(this);
  }

  override getLeaderNoticeList(): readonly string[] {
    // Every value of BootNotice is subscribed to, so a new entry there arrives here by itself; the
    // last two names belong to no entry.
    return [...Object.values(BootNotice), "changeState", "startLogin"];
  }

  override execute(notice: TotemNotice): void {
    switch (notice.getName()) {
      case BootNotice.SHOW_PROGRESS_PIC:
        this._proxy.bootView.visible = notice.getBody<{ flag: boolean }>().flag;
        return;
      case BootNotice.RES_VER_OK:
        return this._proxy.bootView.createLoadingView();
      case BootNotice.SERVER_CHOSEN:
        return this._proxy.bootView.enterServer();
      case "changeState":
        return this._proxy.handleGameStateChange(notice.getBody());
      case "startLogin":
        return this._proxy.bootView.checkShowLoginBtn();
      default:
        return this.handleCommand(notice.getName(), notice.getBody());
    }
  }

  /** Takes direct calls of other leaders. */
  handleCommand(name: string, body?: unknown): void {
    // Names without a case, such as CHANGE_VIEW_BG, end here without effect.
    switch (name) {
      case BootNotice.PRE_LOADING:
        return this._proxy.preLoading();
      case BootNotice.MAP_LOADING:
        return this._proxy.mapLoading();
      case BootNotice.SHOW_PROGRESS:
        return this._proxy.bootView.showProgress(body as LoadProgress);
    }
  }
}
