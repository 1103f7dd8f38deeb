/*
 * Gives the shared prize window its sub-type and registers it; hub, row matching and drawing all
 * come from `LoopRankTab`.
 */
import { provideManager } from "#sys/SysRef";
import { NewSerType } from "../newSer/NewSerType";
import { LoopRankTab } from "./LoopRankTab";

/** Prizes for those who deliver most orders. */
export class LimitLoopTakeAwayRank extends LoopRankTab {
  override get SUB_TYPE(): number {
    return NewSerType.LOOP_TAKEAWAY_RANK;
  }
}

provideManager("limitLoopTakeAwayRank", LimitLoopTakeAwayRank);
