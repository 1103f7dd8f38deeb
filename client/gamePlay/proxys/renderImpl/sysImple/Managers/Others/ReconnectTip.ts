import { checkVersion } from "#client/game/acg/login/business/clientVersion";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { LoginNotice } from "#client/game/acg/login/notice/LoginNotice";
import type { NetConnectLeader } from "#client/game/acg/netconnection/NetConnectLeader";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { formatDate } from "#client/game/resource/format/times";
import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { single } from "#sys/Managers/Others/single";
import { diaoxianUI } from "#ui/diaoxianUI";
import { hearing, ManagerBase } from "../ManagerBase";

/** So long after the game was shown again, a dead line is taken for one that died meanwhile. */
const FRESH = 3000;
/** The login changes from one server to the next, and may be without a line for a moment. */
const PATIENCE = 2000;

const isConnected = (): boolean => (ACGRender.net as NetConnectLeader | undefined)?.connected ?? false;

/** Brings the player back into the game when the line is dead: by its button, or at once when he has just come back. */
export class ReconnectTip extends ManagerBase<diaoxianUI> {
  /** When the host last showed the game again with the line still open. */
  private _lastSceneT = 0;
  /** An attempt is under way of which the player sees nothing. */
  private _silent = false;

  static readonly getMe = single(() => create(ReconnectTip, diaoxianUI, "diaoxian", "", false));

  protected override readonly hears = hearing({
    [SERVER_READY]: () => this.stop(),
    logicShowOffLine: () => this._silent && timer.once(PATIENCE, this, this.offer),
  });

  override initPanel(): void {
    // a guide that darkens the screen must not lie over the way back
    const place = { uiStage: ACGRender.myAlert, noShield: true, strict4Close: true };
    UIStage.getInstance().setStagePosConfig(this._ui, place);
  }

  override preOpen(): void {
    this._ui.labDCTime.text = formatDate(Date.now() / 1000, "[hh]:[mm]:[ss]");
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.sureBtn) this.sendReconnect();
  }

  /** The line has been dead for a moment. */
  reconnect(): void {
    if (isConnected()) return;
    if (timer.now - this._lastSceneT <= FRESH) this.checkReconnect();
    else this.openMe();
  }

  /** The host shows the game again. */
  checkReconnect(): void {
    if (isConnected()) this._lastSceneT = timer.now;
    else this.sendReconnect();
  }

  /** Logs in again, unless there is a newer game by now. */
  sendReconnect(): void {
    this._silent = !this.isOpen;
    checkVersion(
      isCurrent => this.versionCame(isCurrent),
      () => this.offer(),
    );
  }

  private versionCame(isCurrent: boolean): void {
    if (isConnected()) return;
    if (isCurrent) {
      LoginInfo.newPlayer = false;
      return this.sendNotice(LoginNotice.DC_LOGIN);
    }
    this._silent = false;
    PfApi.getMe().checkUpdateGame();
    this.closeMe();
  }

  /** A silent attempt has failed: now it is the player's turn. */
  private offer(): void {
    if (this._silent && !isConnected()) this.openMe();
  }

  /** The player is back in the game, or can't get there any more. */
  stop(): void {
    this._silent = false;
    timer.clear(this, this.offer);
    this.closeMe();
  }
}
