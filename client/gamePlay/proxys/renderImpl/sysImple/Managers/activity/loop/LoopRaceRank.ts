import { provideManager } from "#sys/SysRef";
import { NewSerType } from "../newSer/NewSerType";
import { LoopRankTab } from "./LoopRankTab";

/** Prizes for those who fight most in the arena. */
export class LoopRaceRank extends LoopRankTab {
  override get SUB_TYPE(): number {
    return NewSerType.LOOP_RACE_RANK;
  }
}

provideManager("loopRaceRank", LoopRaceRank);
