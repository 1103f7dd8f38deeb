/*
 * Keeps the fights of a message and hands them, sorted by time, to the list once the panel has
 * opened.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { zudui2UI } from "#ui/zudui2UI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";

/** The player's fights in the team arena, the newest first. */
export class TeamArenaRecordPanel extends ManagerBase<zudui2UI> {
  protected override readonly keepsOthers = true;

  private _records: readonly netData.stTeamRaceRecord[] = [];

  static readonly getInstance = single(() => create(TeamArenaRecordPanel, zudui2UI, "zudui2", "zudui.json"));

  openPanel({ infos }: netData.pbTeamRaceReturnRecordsData): void {
    this._records = infos;
    this.openMe();
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listRecs, this._ui.imgArrow);
  }

  override afterOpen(): void {
    const { listRecs } = this._ui;
    // toSorted makes a new array and leaves the message's own order alone. Subtracting this way
    // round puts the times 100, 300, 200 as 300, 200, 100.
    listRecs.array = this._records.toSorted((one, other) => other.doTime - one.doTime);
  }
}
