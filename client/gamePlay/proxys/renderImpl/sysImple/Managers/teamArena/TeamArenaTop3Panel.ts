/*
 * Hands the first three entries of the ranking message to the three boxes when the panel has
 * opened.
 */
import { create } from "#engine/create";
import { zudui1UI } from "#ui/zudui1UI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";

/** The first three of the ranking on their steps. */
export class TeamArenaTop3Panel extends ManagerBase<zudui1UI> {
  protected override readonly keepsOthers = true;

  private _top?: netData.pbTeamRaceReturnTopRankData;

  static readonly getInstance = single(() => create(TeamArenaTop3Panel, zudui1UI, "zudui1", "zudui.json"));

  openPanel(top: netData.pbTeamRaceReturnTopRankData): void {
    this._top = top;
    this.openMe();
  }

  override afterOpen(): void {
    const { box0, box1, box2 } = this._ui;
    const { rankInfo = [], bodyid = [] } = this._top ?? {};
    [box0, box1, box2].forEach((box, place) => {
      const rank = rankInfo[place];
      // An entry that is missing or has the id 0 leaves its step empty: undefined makes the box
      // clear what it showed before. Figures belong to entries by index, so both arrays must keep
      // the same order.
      box.dataSource = rank?.onlyId ? { rank, bodyid: bodyid[place] } : undefined;
    });
  }
}
