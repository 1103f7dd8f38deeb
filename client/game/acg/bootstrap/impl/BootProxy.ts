import type { DisplayMaster } from "#client/game/display/master/DisplayMaster";
import { LoaderNotice } from "#client/game/resource/loader/LoaderNotice";
import type { ResLoader } from "#client/game/resource/loader/ResLoader";
import type { Leader } from "#client/vudra/framework/Leader";
import { page } from "#engine/host/page";
import { BootView } from "./BootView";

declare global {
  /** What the hosting page shows until the game has a loading screen of its own. */
  var loadingView: { hide(): void } | undefined;
}

/** Puts the loading screen on its layer and starts the loading. */
export class BootProxy {
  readonly bootView: BootView;

  constructor(private readonly _leader: Leader) {
    this.bootView = new BootView(_leader);
  }

  preLoading(): void {
    this.bootView.clearProgress();
    this.showBootView();
    this._leader.send("changeState", "preloading");
    const resources = this._leader.context.getLeaderByTotem<ResLoader>("resource");
    resources?.handleBootCommand(LoaderNotice.START_PRELOADING, { bootView: this.bootView });
    globalThis.loadingView?.hide();
  }

  /** Covers the change to another map. */
  mapLoading(): void {
    this.showBootView();
    this._leader.logger.error("no notice info exist");
    this.bootView.clearProgress();
  }

  private showBootView(): void {
    const display = this._leader.context.getLeaderByTotem<DisplayMaster>("display");
    display?.getGameStage().getPreloader().addChild(this.bootView);
  }

  /** The loading screen goes when the game itself is seen, and comes back when that has to wait. */
  handleGameStateChange(state: string): void {
    page.mark("playing", state === "normal");
    if (state === "normal") this.bootView.removeSelf();
    else if (state === "preloading") this.showBootView();
  }
}
