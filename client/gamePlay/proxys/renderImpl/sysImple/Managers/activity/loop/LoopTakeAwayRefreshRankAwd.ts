/*
 * Has `LoopRankList` request and accept `OA_TAKEAWAY_REFRESH`, and passes on the count of
 * `loopTakeAwayRefresh`, which keeps its last value after the event has left the message.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { RankType } from "../../rank/RankType";
import { LoopRankList } from "./LoopRankList";

/** Who refreshes most orders. */
export class LoopTakeAwayRefreshRankAwd extends LoopRankList {
  protected override get rankType(): number {
    return RankType.OA_TAKEAWAY_REFRESH;
  }

  protected override getNewLoopMyCnt(): number {
    return SysRef.loopTakeAwayRefresh.getLoopMyCnt();
  }
}

provideManager("loopTakeAwayRefreshRankAwd", LoopTakeAwayRefreshRankAwd);
