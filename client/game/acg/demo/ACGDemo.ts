import { PfApi } from "#client/pf/PfApi";
import { Leader } from "#client/vudra/framework/Leader";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { Global } from "../bootstrap/Global";
import { HttpTestValue } from "../logic/statistics/HttpTestValue";
import { makeCheckText, makePlatToken } from "../login/business/PlatToken";
import { ACGDemoNotice } from "./ACGDemoNotice";

/** Begins the game: first the loading, and when that is done, the login at the platform. */
export class ACGDemo extends Leader {
  /** Stands for a proof where the platform gives none; it stays what it was at the first login. */
  private _checkText?: string;

  override getLeaderNoticeList(): readonly string[] {
    return [ACGDemoNotice.START_LOGIN];
  }

  override initializeLeader(): void {
    this.send("throwStatistics", { event: HttpTestValue.EVENT_PROGRAM_LOADED });
    this.send("preLoading", { showStory: false });
  }

  override execute(notice: TotemNotice): void {
    if (notice.getName() !== ACGDemoNotice.START_LOGIN) return;
    this._checkText ??= makeCheckText();
    if (Global.CVER === Global.CVER_INTERNAL) this.handOver();
    else PfApi.getMe().initSdkNLogin(Global.URL_VAL, proof => this.handOver(proof));
  }

  /** Leaves the account to the login. */
  private handOver(proof?: string): void {
    this.send("RestLogin", makePlatToken(proof || this._checkText!));
  }
}
