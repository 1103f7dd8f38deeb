/*
 * Ties the shared ranking window to the daily-instance ranking; the player's own count is read
 * from `loopDailyIns` at each drawing, not kept here.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { RankType } from "../../rank/RankType";
import { LoopRankList } from "./LoopRankList";

/** Who clears most daily instances. */
export class LoopDailyInsRankAwd extends LoopRankList {
  protected override get rankType(): number {
    return RankType.OA_DAILY_INS;
  }

  protected override getNewLoopMyCnt(): number {
    return SysRef.loopDailyIns.getLoopMyCnt();
  }
}

provideManager("loopDailyInsRankAwd", LoopDailyInsRankAwd);
