/*
 * Tells the shared ranking window which ranking to request and accept, and takes the player's own
 * count from `limitLoopAdventure`, which must be registered before this window draws.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { RankType } from "../../rank/RankType";
import { LoopRankList } from "./LoopRankList";

/** Who explores most food rifts. */
export class LoopAdventureRankList extends LoopRankList {
  protected override get rankType(): number {
    return RankType.OA_LOOP_ADVENTURE;
  }

  protected override getNewLoopMyCnt(): number {
    return SysRef.limitLoopAdventure.getLoopAdventureMyCnt();
  }
}

provideManager("loopAdventureRankList", LoopAdventureRankList);
