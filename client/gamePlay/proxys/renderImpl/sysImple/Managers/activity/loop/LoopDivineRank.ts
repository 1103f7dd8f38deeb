import { provideManager } from "#sys/SysRef";
import { NewSerType } from "../newSer/NewSerType";
import { LoopRankTab } from "./LoopRankTab";

/** Prizes for those who ask the stars most often. */
export class LoopDivineRank extends LoopRankTab {
  override get SUB_TYPE(): number {
    return NewSerType.LOOP_DIVINE_RANK;
  }
}

provideManager("loopDivineRank", LoopDivineRank);
