/*
 * Puts the golden-touch prizes into the new-server hub; the sub-type is the same as in
 * `PointGoldRankLimit`, so `MAIN_TYPE` tells the two apart, and `Master` is the hub this window is
 * befriended with.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import type { ActFrameManager } from "../ActFrameManager";
import { ActivityType } from "../ActivityType";
import { NewSerType } from "../newSer/NewSerType";
import { LoopRankTab } from "./LoopRankTab";
import "../newSer/NewSerManager";

/** The same prizes in the first weeks of a server. */
export class PointGoldRankNewSer extends LoopRankTab {
  override get MAIN_TYPE(): number {
    return ActivityType.NEWSER;
  }

  override get SUB_TYPE(): number {
    return NewSerType.POINT_GOLD_RANK;
  }

  override get Master(): ActFrameManager {
    return SysRef.newSerManager;
  }
}

provideManager("pointGoldRankNewSer", PointGoldRankNewSer);
