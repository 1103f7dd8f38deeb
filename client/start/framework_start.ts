/*
 * Brings the game from the page's settings to a running framework. The constructor starts the
 * recurring housekeeping, then fetches the settings or uses those the page already holds. Both
 * ways meet in initGame, which checks the channel, prepares platform and error reporting, and
 * hands over to the framework. This object then listens for the framework's start and logs the
 * bundles it knows.
 */
import { showFailure } from "#client/game/acg/bootstrap/failure";
import { Global } from "#client/game/acg/bootstrap/Global";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { ResRef } from "#client/game/acg/render/sysTools/utils/ResRef";
import { LoaderTask } from "#client/game/resource/loader/impl/LoaderTask";
import { ResLoader } from "#client/game/resource/loader/ResLoader";
import { PfApi } from "#client/pf/PfApi";
import { SimAPI } from "#client/simAPI/SimAPI";
import { BundleContext } from "#client/vudra/framework/BundleContext";
import { Framework } from "#client/vudra/framework/Framework";
import type { Properties } from "#client/vudra/framework/FrameworkAbstract";
import { FrameworkEvent } from "#client/vudra/framework/FrameworkEvent";
import type { IFrameworkHandler } from "#client/vudra/framework/IFrameworkHandler";
import { WebGameRuntime } from "#client/vudra/framework/WebGameRuntime";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import { stage } from "#engine/Stage";
import { timer } from "#engine/Timer";
import { hearErrors } from "./errors";
import { showStatistics } from "./statistics";

declare global {
  /** Where the settings come from, when the page doesn't hold them itself. */
  var gameArgsUrl: string | undefined;
}

/** Starts the game: housekeeping, settings, platform, error reporting, and then the bundles. */
export class framework_start implements IFrameworkHandler {
  runtime?: Framework;

  constructor() {
    this.startUpEngine();
    // With an address the constructor returns before the settings are there; initGame then runs
    // from the reply.
    if (globalThis.gameArgsUrl) this.configGameArgs();
    else this.initGame();
  }

  /**
   * Runs once, before any settings are known; a retried fetch doesn't come through here and so
   * adds no second set of loops.
   */
  private startUpEngine(): void {
    if (globalThis.bsBg) ResLoader.showBlackScreenBg(globalThis.bsBg);
    timer.loop(1000, ResRef, ResRef.updateRef);
    timer.loop(1000, LoaderTask, LoaderTask.checkClearNonRefRes);
    timer.frameLoop(1, LoaderTask, LoaderTask.checkQueue);
  }

  /** Fetches the settings, which take the place of the page's own. */
  private configGameArgs(): void {
    const take = (reply: Properties | null): void => {
      // JSON may hold a bare number or null, and typeof calls null an object too, hence both
      // checks.
      if (typeof reply !== "object" || !reply) return fail();
      // Must come before initGame, which reads the settings through GameArgs.
      globalThis.gameArgs = reply;
      this.initGame();
    };
    // Each retry runs the whole fetch again, with no limit on their number. That take uses this
    // name earlier is fine, as it only runs once a reply is in.
    const fail = (): void => showFailure("获取游戏配置失败\n请检查网络后重试", "", () => this.configGameArgs());
    void SimAPI.sendURLRequest(globalThis.gameArgsUrl!, { ver: Global.clientVer }, "json", take, fail);
  }

  private initGame(): void {
    // Nothing after this runs without a channel, and no retry is handed over, unlike after a
    // failed fetch.
    if (!GameArgs.args?.cver) return showFailure("游戏配置缺少渠道号 cver");
    PfApi.initPfInfo();
    // the page has the last word on it, whatever the launch query says
    LoginInfo.varsiontype = GameArgs.text("versiontype");
    // The runtime doesn't exist yet, so it is looked up at each question; until then the answer is
    // false.
    hearErrors(() => this.runtime?.isDebug ?? false);
    // Only the text "true" counts, not a boolean.
    if (GameArgs.args.debug === "true") showStatistics();
    this.startUpRunTime();
  }

  private startUpRunTime(): void {
    this.runtime = Framework.getInstance(WebGameRuntime);
    // Listening begins before the start, or a START event sent during it would be missed.
    this.runtime.addFrameworkListener(this);
    this.runtime.start(new BundleContext(stage));
  }

  frameworkHandle(event: FrameworkEvent): void {
    if (event.type === FrameworkEvent.START) this.printIncludeBundles();
  }

  private printIncludeBundles(): void {
    // The runtime is set before this object becomes a listener, so it exists by the time an event
    // arrives.
    const { logger, symbolics } = this.runtime!;
    logger.info("系统中引入的模块：");
    for (const { symbolicName, path } of symbolics.values()) logger.info(`${symbolicName}-->${path}`);
  }
}
