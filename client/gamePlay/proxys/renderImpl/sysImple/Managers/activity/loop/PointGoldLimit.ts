/*
 * Moves the tab of `PointGoldNewSer` to the limit hub with prizes of its own; sub-type and ranking
 * are inherited, so both tabs lead to one ranking window.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import type { ActFrameManager } from "../ActFrameManager";
import { ActivityType } from "../ActivityType";
import { PointGoldNewSer } from "./PointGoldNewSer";

/** The same rewards among the activities that come round. */
export class PointGoldLimit extends PointGoldNewSer {
  override get MAIN_TYPE(): number {
    return ActivityType.LIMIT;
  }

  override get Master(): ActFrameManager {
    return SysRef.limitManager;
  }

  protected override get prizes() {
    return SysRef.pointGoldRankLimit;
  }
}

provideManager("pointGoldLimit", PointGoldLimit);
