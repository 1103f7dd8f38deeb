import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { provideManager, SysRef } from "#sys/SysRef";
import { shengxingyouliUI } from "#ui/shengxingyouliUI";
import type { ActFrameManager } from "../ActFrameManager";
import { ActivityType } from "../ActivityType";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { claimsOf, hasBit, timeLeft } from "../details";
import type { RewardLine } from "../GoalCell";
import { LimitType } from "./LimitType";
import { RewardTab } from "./RewardTab";
import "./LimitManager";

/** Rewards for raising heroes to more stars. */
export class UpStarReturn extends RewardTab<shengxingyouliUI> {
  /** The stars to which heroes were raised while it runs. */
  private _stars: readonly number[] = [];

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

  override getNoticeList(): string[] {
    return [...super.getNoticeList(), ActivityCmd.MSG_UPSTAR];
  }

  protected override executeNotice(notice: TotemNotice): void {
    if (notice.getName() === ActivityCmd.MSG_UPSTAR) this.updateData(notice.getBody());
  }

  private updateData({ starlev }: netData.stOAHeroStarLevInfos): void {
    this._stars = starlev;
  }

  protected override renderPanel(): void {
    this.Master.Time = timeLeft(this._info);
    super.renderPanel();
  }

  protected override lineOf(tpl: ActivityLine): RewardLine {
    const isReached = this.isAwarded(tpl) || hasBit(this._info.canAwardBit, tpl);
    return {
      tpl,
      count: tpl.limitCnt === 1 ? Number(isReached) : claimsOf(this._info, tpl),
      total: tpl.limitCnt,
      canGet: this._stars.some(star => star >= tpl.param1 && star <= tpl.param2),
      hasGet: this.isUsedUp(tpl),
    };
  }
}

declare module "#client/game/acg/render/managers" {
  interface Managers {
    upStarReturn: UpStarReturn;
  }
}
provideManager("upStarReturn", UpStarReturn);
