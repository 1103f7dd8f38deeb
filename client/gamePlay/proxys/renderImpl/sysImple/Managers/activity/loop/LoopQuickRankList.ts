/*
 * Requests and shows the `OA_LOOP_QUICK` ranking through `LoopRankList`, with the player's own
 * count fetched from `limitLoopQuick` whenever the places are drawn.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { RankType } from "../../rank/RankType";
import { LoopRankList } from "./LoopRankList";

/** Who fights most quick battles. */
export class LoopQuickRankList extends LoopRankList {
  protected override get rankType(): number {
    return RankType.OA_LOOP_QUICK;
  }

  protected override getNewLoopMyCnt(): number {
    return SysRef.limitLoopQuick.getLoopQuickMyCnt();
  }
}

provideManager("loopQuickRankList", LoopQuickRankList);
