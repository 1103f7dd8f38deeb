import { provideManager } from "#sys/SysRef";
import { NewSerType } from "../newSer/NewSerType";
import { LoopRankTab } from "./LoopRankTab";

/** Prizes for those who fight most quick battles. */
export class LimitLoopQuickRank extends LoopRankTab {
  override get SUB_TYPE(): number {
    return NewSerType.LOOP_QUICK_RANK;
  }
}

provideManager("limitLoopQuickRank", LimitLoopQuickRank);
