/*
 * Shows goals whose state comes wholly from the activity's own info: bits say what can be claimed
 * and what was, and a counter serves rows that can be claimed several times. RewardTab calls
 * lineOf for each row whenever it renders, then sorts and lists the lines.
 */
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import { provideManager, SysRef } from "#sys/SysRef";
import { shengxingyouliUI } from "#ui/shengxingyouliUI";
import type { ActFrameManager } from "../ActFrameManager";
import { ActivityType } from "../ActivityType";
import { claimsOf, hasBit } from "../details";
import type { RewardLine } from "../GoalCell";
import { LimitType } from "./LimitType";
import { RewardTab } from "./RewardTab";
import "./LimitManager";

/** Rewards for raising heroes to more stars. Several such events can run at a time, so each believes only its own details. */
export class UpStarReturn extends RewardTab<shengxingyouliUI> {
  constructor() {
    super(shengxingyouliUI, "shengxingyouli", "", false);
  }

  override get MAIN_TYPE(): number {
    return ActivityType.LIMIT;
  }

  override get SUB_TYPE(): number {
    return LimitType.UPSTAR;
  }

  override get Master(): ActFrameManager {
    return SysRef.limitManager;
  }

  protected override lineOf(tpl: ActivityLine): RewardLine {
    const canGet = hasBit(this._info.canAwardBit, tpl);
    // A row with limit 1 shows 1 of 1 as soon as it can be claimed, and afterwards too. With limit
    // 3 and two claims it shows 2 of 3, and hasGet stays false until the third.
    return {
      tpl,
      count: tpl.limitCnt === 1 ? Number(canGet || this.isAwarded(tpl)) : claimsOf(this._info, tpl),
      total: tpl.limitCnt,
      canGet,
      hasGet: this.isUsedUp(tpl),
    };
  }
}

provideManager("upStarReturn", UpStarReturn);
