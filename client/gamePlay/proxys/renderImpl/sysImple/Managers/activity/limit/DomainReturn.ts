/*
 * Turns the number of raids into reward lines. The number arrives in a notice of its own, is kept
 * in _times and compared with the goal of each line, so every new number has to be followed by a
 * fresh drawing.
 */
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { shengxingyouliUI } from "#ui/shengxingyouliUI";
import type { TabPlace } from "../ActivityImpl";
import { ActivityCmd } from "../cmd/ActivityCmd";
import type { RewardLine } from "../GoalCell";
import { RewardTab } from "./RewardTab";

/** Rewards for raids on territories. */
export class DomainReturn extends RewardTab<shengxingyouliUI> {
  private _times = 0;

  constructor(...place: TabPlace) {
    super(shengxingyouliUI, "shengxingyouli", "", false, place);
  }

  override getNoticeList(): string[] {
    // The inherited notices must stay in the list, or the tab would no longer ask for them.
    return [...super.getNoticeList(), ActivityCmd.MSG_DOMAIN_RETURN];
  }

  protected override executeNotice(notice: TotemNotice): void {
    if (notice.getName() === ActivityCmd.MSG_DOMAIN_RETURN) this.updateData(notice.getBody());
  }

  private updateData(raids?: netData.stTerritoryGiftSync): void {
    // A notice without a body counts as no raids.
    this._times = raids?.times ?? 0;
    this.renderAgain();
  }

  protected override lineOf(tpl: ActivityLine): RewardLine {
    const { _times: count } = this;
    // canGet stays true after the claim, and hasGet tells the two apart. Nine raids reach goals of
    // 3 and 8, but not one of 10.
    return { tpl, count, total: tpl.param1, canGet: count >= tpl.param1, hasGet: this.isUsedUp(tpl) };
  }
}
