/*
 * Shows the arena's fight records in a panel of its own. showPanel keeps the records before it
 * opens the panel, since afterOpen fills the list from them; the panel asks the server for nothing
 * itself.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { PK1UI } from "#ui/PK1UI";
import { ManagerBase } from "../ManagerBase";

/** The player's fights in the arena, the newest first. */
export class ArenaChaRecord extends ManagerBase<PK1UI> {
  protected override readonly keepsOthers = true;

  private _records: readonly netData.pbRaceFightLog[] = [];

  static readonly getMe = single(() => create(ArenaChaRecord, PK1UI, "PK1", "pk.json"));

  showPanel({ infos }: netData.pbRaceFightSave): void {
    this._records = infos;
    this.openMe();
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listRecord, this._ui.imgNext);
  }

  override afterOpen(): void {
    const { listRecord } = this._ui;
    // toSorted makes a new array, so the one in the message keeps its order.
    listRecord.array = this._records.toSorted((one, other) => other.thetime - one.thetime);
  }
}
