import { provideManager } from "#sys/SysRef";
import { NewSerType } from "../newSer/NewSerType";
import { LoopRankTab } from "./LoopRankTab";

/** Prizes for those who explore most food rifts. */
export class LimitLoopAdventureRank extends LoopRankTab {
  override get SUB_TYPE(): number {
    return NewSerType.LOOP_ADVENTURE_RANK;
  }
}

provideManager("limitLoopAdventureRank", LimitLoopAdventureRank);
