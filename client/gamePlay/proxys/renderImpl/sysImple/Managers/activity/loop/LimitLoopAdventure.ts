/*
 * Tells LoopTab which event it stands for and which managers hold its prizes and its ranking.
 * Those are looked up through SysRef at each access, so neither has to exist when this class is
 * loaded. The public count merely passes on the base's.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { MainIdType } from "../MainIdType";
import { NewSerType } from "../newSer/NewSerType";
import { LoopTab } from "./LoopTab";

/** Rewards for exploring food rifts. */
export class LimitLoopAdventure extends LoopTab {
  override get SUB_TYPE(): number {
    return NewSerType.LOOP_ADVENTURE;
  }

  protected override get event(): number {
    return MainIdType.OA_ADVENTURE;
  }

  protected override get prizes() {
    return SysRef.limitLoopAdventureRank;
  }

  protected override get ranking() {
    return SysRef.loopAdventureRankList;
  }

  getLoopAdventureMyCnt(): number {
    return this.getLoopMyCnt();
  }
}

provideManager("limitLoopAdventure", LimitLoopAdventure);
