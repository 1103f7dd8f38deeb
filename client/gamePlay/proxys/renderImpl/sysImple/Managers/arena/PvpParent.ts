import { provideManager, SysRef } from "#sys/SysRef";
import { pvpzhuUI } from "#ui/pvpzhuUI";
import { greyUntilOpen } from "../funcOpen/locks";
import { ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { watchTabs } from "../Others/hubTabs";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { ArenaTop3Panel } from "./ArenaTop3Panel";

/** The hub of the server's contests: the arena and the championship stand on its tabs. */
export class PvpParent extends ManagerBase<pvpzhuUI> {
  /** The championship was asked for, by any of its pages. */
  private _wanted = false;

  constructor() {
    super(pvpzhuUI, "pvpzhu", "pk.json");
  }

  /** The hub's screen, into which its pages fit themselves. */
  get view(): pvpzhuUI {
    return this._ui;
  }

  /** Opens the championship, or tells why it is closed. */
  openIndex(page: object | undefined): void {
    this._wanted = SysRef.funcopenManager.panelCanOpen(FunID.CHAPIONSHIP) && page !== undefined;
    if (this._wanted) this.openMe();
  }

  override initPanel(): void {
    watchTabs(this._ui, this._ui.tabPvp);
    RDBinder.bindRD(this._ui.imgTipArena, RDType.ARENA_TAB);
    greyUntilOpen(this._ui.btnChapion, FunID.CHAPIONSHIP);
  }

  override afterOpen(): void {
    if (this._wanted) SysRef.chapionShipManager?.openMe();
  }

  override afterClose(): void {
    this._wanted = false;
    // it floats above the hub
    ArenaTop3Panel.getMe().closeMe();
  }
}

provideManager("pvpParent", PvpParent);
