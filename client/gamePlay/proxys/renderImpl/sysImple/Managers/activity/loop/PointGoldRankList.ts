/*
 * Shows one golden-touch ranking for two tabs, choosing at each drawing whose count is the
 * player's.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { RankType } from "../../rank/RankType";
import { LoopRankList } from "./LoopRankList";

/** Who makes gold most often. */
export class PointGoldRankList extends LoopRankList {
  protected override get rankType(): number {
    return RankType.POING_GOLD;
  }

  /** Both hubs lead here. */
  protected override getNewLoopMyCnt(): number {
    const { newSerManager, pointGoldNewSer, pointGoldLimit } = SysRef;
    // An open new-server hub wins; otherwise, even with neither hub open, the count of the limit
    // tab is used.
    return (newSerManager.isOpen ? pointGoldNewSer : pointGoldLimit).getMyPointGoldCnt();
  }
}

provideManager("pointGoldRankList", PointGoldRankList);
