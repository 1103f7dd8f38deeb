/*
 * Keeps the counts that the server sends and hands them to subclasses by the mainID of a row. A
 * notice updates the map and renders the tab again, upon which lineOf of the subclass can read the
 * new numbers through countOf.
 */
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { type RewardScreen, RewardTab } from "./RewardTab";

/** The base of tabs that reward upgrades, which the server counts for each activity. */
export abstract class UpgradeTab<UI extends RewardScreen> extends RewardTab<UI> {
  private readonly _counts = new Map<number, number>();

  override getNoticeList(): string[] {
    return [...super.getNoticeList(), ActivityCmd.MSG_YLTONGYONG];
  }

  protected override executeNotice(notice: TotemNotice): void {
    if (notice.getName() === ActivityCmd.MSG_YLTONGYONG) this.SetInfoData(notice.getBody());
  }

  protected SetInfoData(body?: netData.stTongYongUpSync): void {
    // Entries replace the count for their id, and ids that the notice leaves out keep theirs. An
    // empty body changes nothing.
    for (const { mainid, times } of body?.infos ?? []) this._counts.set(mainid, times);
    this.renderAgain();
  }

  protected countOf({ mainID }: ActivityLine): number {
    // An activity of which no notice has told counts as 0.
    return this._counts.get(mainID) ?? 0;
  }
}
