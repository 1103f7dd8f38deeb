/*
 * Builds the reward lines for inscriptions on the layout that DomainReturn uses too. Here the
 * count is only shown beside the goal: whether a line can be claimed is read from the bits in
 * canAwardBit, not worked out from the count.
 */
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import { shengxingyouliUI } from "#ui/shengxingyouliUI";
import type { TabPlace } from "../ActivityImpl";
import { hasBit } from "../details";
import { compareGoals, type RewardLine } from "../GoalCell";
import { UpgradeTab } from "./UpgradeTab";

/** Rewards for better inscriptions. */
export class GraphUPManager extends UpgradeTab<shengxingyouliUI> {
  constructor(...place: TabPlace) {
    super(shengxingyouliUI, "shengxingyouli", "", false, place);
  }

  protected override get timesHub(): boolean {
    return false;
  }

  protected override lineOf(tpl: ActivityLine): RewardLine {
    const canGet = hasBit(this._info.canAwardBit, tpl);
    return { tpl, count: this.countOf(tpl), total: tpl.param1, canGet, hasGet: this.isAwarded(tpl) };
  }

  /**
   * Sorts by compareGoals alone; the test of the hub finds a claimed line at the end of the list.
   */
  protected override compare(a: RewardLine, b: RewardLine): number {
    return compareGoals(a, b);
  }
}
