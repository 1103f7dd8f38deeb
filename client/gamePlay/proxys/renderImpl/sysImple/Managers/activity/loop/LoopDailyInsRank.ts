import { provideManager } from "#sys/SysRef";
import { NewSerType } from "../newSer/NewSerType";
import { LoopRankTab } from "./LoopRankTab";

/** Prizes for those who clear most daily instances. */
export class LoopDailyInsRank extends LoopRankTab {
  override get SUB_TYPE(): number {
    return NewSerType.LOOP_DAILY_INS_RANK;
  }
}

provideManager("loopDailyInsRank", LoopDailyInsRank);
