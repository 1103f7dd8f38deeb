import { provideManager } from "#sys/SysRef";
import { NewSerType } from "../newSer/NewSerType";
import { LoopRankTab } from "./LoopRankTab";

/** Prizes for those who make gold most often. */
export class PointGoldRankLimit extends LoopRankTab {
  override get SUB_TYPE(): number {
    return NewSerType.POINT_GOLD_RANK;
  }
}

provideManager("pointGoldRankLimit", PointGoldRankLimit);
