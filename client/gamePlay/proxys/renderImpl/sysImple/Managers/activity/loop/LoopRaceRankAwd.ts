/*
 * Shows the `OA_RACE` ranking in the shared window; the own count is the one `loopRace` last got
 * from the loop-event message.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { RankType } from "../../rank/RankType";
import { LoopRankList } from "./LoopRankList";

/** Who fights most in the arena. */
export class LoopRaceRankAwd extends LoopRankList {
  protected override get rankType(): number {
    return RankType.OA_RACE;
  }

  protected override getNewLoopMyCnt(): number {
    return SysRef.loopRace.getLoopMyCnt();
  }
}

provideManager("loopRaceRankAwd", LoopRaceRankAwd);
