/*
 * Shows goals that compare a count from the server with the threshold in each row. UpgradeTab
 * receives the counts and renders again, RewardTab then asks lineOf for each row, sorts the lines
 * and fills the list.
 */
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import { provideManager, SysRef } from "#sys/SysRef";
import { mojinyouliUI } from "#ui/mojinyouliUI";
import type { ActFrameManager } from "../ActFrameManager";
import { ActivityType } from "../ActivityType";
import type { RewardLine } from "../GoalCell";
import { LimitType } from "./LimitType";
import { UpgradeTab } from "./UpgradeTab";
import "./LimitManager";

/** Rewards for treasure hunts. */
export class TreaReturn extends UpgradeTab<mojinyouliUI> {
  constructor() {
    super(mojinyouliUI);
  }

  override get MAIN_TYPE(): number {
    return ActivityType.LIMIT;
  }

  override get SUB_TYPE(): number {
    return LimitType.TREA_RETURN;
  }

  override get Master(): ActFrameManager {
    return SysRef.limitManager;
  }

  protected override lineOf(tpl: ActivityLine): RewardLine {
    const count = this.countOf(tpl);
    // The count isn't capped: 12 of 10 stays 12, and canGet stays true after the claim. That is
    // why checkTip in the base also looks at hasGet.
    return { tpl, count, total: tpl.param1, canGet: count >= tpl.param1, hasGet: this.isAwarded(tpl) };
  }
}

provideManager("treaReturn", TreaReturn);
