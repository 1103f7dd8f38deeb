/*
 * Names the sub-type under which `LoopRankTab` shows these prizes, and registers the window that
 * `LoopTakeAwayRefresh` opens as its `prizes`.
 */
import { provideManager } from "#sys/SysRef";
import { NewSerType } from "../newSer/NewSerType";
import { LoopRankTab } from "./LoopRankTab";

/** Prizes for those who refresh most orders. */
export class LoopTakeAwayRefreshRank extends LoopRankTab {
  override get SUB_TYPE(): number {
    return NewSerType.LOOP_TAKEAWAY_REFRESH_RANK;
  }
}

provideManager("loopTakeAwayRefreshRank", LoopTakeAwayRefreshRank);
