/*
 * Shows the ways of a table in the order of their listRank and starts the action of the chosen
 * one. The rows are collected at BASE_LOADED and handed to the list when the panel is made, so
 * that message has to come before the first opening.
 */
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { provideManager, SysRef } from "#sys/SysRef";
import { SecretterritoryUI } from "#ui/SecretterritoryUI";
import { followFunctions } from "../funcOpen/locks";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { GameAction } from "../Others/GameAction";
import { type RiftRow, RiftTpl } from "./RiftTpl";

/** The hub of the rifts: a few ways that lead to other places. */
export class RiftManager extends ManagerBase<SecretterritoryUI> {
  private _rifts: readonly RiftRow[] = [];

  constructor() {
    super(SecretterritoryUI);
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => {
      const rows = QueryTools.getTplList("mydb_mijing_tbl") ?? [];
      // Sorts a copy, which leaves the order of the table's own list alone.
      this._rifts = rows.toSorted((one, other) => one.listRank - other.listRank);
    },
  });

  override initManager(): void {
    this.registerTplParser("mydb_mijing_tbl", RiftTpl);
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.ENTRY_RIFT);
  }

  override initPanel(): void {
    const { listRifts } = this._ui;
    listRifts.array = this._rifts;
    listRifts.selectHandler = index => this.choose(index);
    followFunctions(listRifts, () => listRifts.refresh());
  }

  private choose(index: number): void {
    const rift = this._rifts[index];
    // Index -1, to which the choice is set back below, has no row and ends here.
    if (!rift) return;
    // the same way can be chosen again
    this._ui.listRifts.selectedIndex = -1;
    GameAction.doAction(rift.chosenAct);
  }

  override afterOpen(): void {
    // The rows were set once in initPanel; opening only has the cells drawn again.
    this._ui.listRifts.refresh();
  }
}

provideManager("riftManager", RiftManager);
