import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import { shengxingyouliUI } from "#ui/shengxingyouliUI";
import type { TabPlace } from "../ActivityImpl";
import { hasBit } from "../details";
import type { RewardLine } from "../GoalCell";
import { UpgradeTab } from "./UpgradeTab";

/** What can be claimed stands first, what was claimed last. */
const groupOf = ({ canGet, hasGet }: RewardLine): number => (canGet ? 0 : hasGet ? 2 : 1);

/** Rewards for better inscriptions. */
export class GraphUPManager extends UpgradeTab<shengxingyouliUI> {
  constructor(...place: TabPlace) {
    super(shengxingyouliUI, "shengxingyouli", "", false, place);
  }

  protected override lineOf(tpl: ActivityLine): RewardLine {
    const canGet = hasBit(this._info.canAwardBit, tpl);
    return { tpl, count: this.countOf(tpl), total: tpl.param1, canGet, hasGet: this.isAwarded(tpl) };
  }

  protected override compare(a: RewardLine, b: RewardLine): number {
    return groupOf(a) - groupOf(b) || a.tpl.id - b.tpl.id;
  }
}
