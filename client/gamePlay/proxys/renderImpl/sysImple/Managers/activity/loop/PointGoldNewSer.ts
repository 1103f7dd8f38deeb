/*
 * Sets up the golden-touch event in the hub for new servers, in place of the limit hub that
 * `LoopTab` assumes.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import type { ActFrameManager } from "../ActFrameManager";
import { ActivityType } from "../ActivityType";
import { NewSerType } from "../newSer/NewSerType";
import { LoopTab } from "./LoopTab";
import "../newSer/NewSerManager";

/** Rewards for making gold by touch, in the first weeks of a server. */
export class PointGoldNewSer extends LoopTab {
  override get MAIN_TYPE(): number {
    return ActivityType.NEWSER;
  }

  override get SUB_TYPE(): number {
    return NewSerType.POINT_GOLD;
  }

  override get Master(): ActFrameManager {
    return SysRef.newSerManager;
  }

  protected override get prizes() {
    return SysRef.pointGoldRankNewSer;
  }

  protected override get ranking() {
    return SysRef.pointGoldRankList;
  }

  /**
   * No `event` is given here, so the count is `dbindexvalue` from the details, or 0 while that is
   * missing.
   */
  getMyPointGoldCnt(): number {
    return this.getLoopMyCnt();
  }
}

provideManager("pointGoldNewSer", PointGoldNewSer);
