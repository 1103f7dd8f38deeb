/*
 * Binds the shared ranking window to `OA_DIVINE`: answers of another type are dropped, and the own
 * count comes live from `loopDivine`.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { RankType } from "../../rank/RankType";
import { LoopRankList } from "./LoopRankList";

/** Who asks the stars most often. */
export class LoopDivineRankAwd extends LoopRankList {
  protected override get rankType(): number {
    return RankType.OA_DIVINE;
  }

  protected override getNewLoopMyCnt(): number {
    return SysRef.loopDivine.getLoopMyCnt();
  }
}

provideManager("loopDivineRankAwd", LoopDivineRankAwd);
