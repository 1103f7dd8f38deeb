/*
 * Shows the `OA_LOOP_TAKEAWAY` ranking in the shared window, asking `limitLoopTakeAway` for the
 * player's own count at each drawing.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { RankType } from "../../rank/RankType";
import { LoopRankList } from "./LoopRankList";

/** Who delivers most orders. */
export class LoopTakeAwayRankList extends LoopRankList {
  protected override get rankType(): number {
    return RankType.OA_LOOP_TAKEAWAY;
  }

  protected override getNewLoopMyCnt(): number {
    return SysRef.limitLoopTakeAway.getLoopTakeAwayCnt();
  }
}

provideManager("loopTakeAwayRankList", LoopTakeAwayRankList);
