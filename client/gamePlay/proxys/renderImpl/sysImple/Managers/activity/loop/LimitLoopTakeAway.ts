/*
 * Tells LoopTab which event it stands for, where its prizes and ranking are, and which row
 * describes its benefit. The base does the work; the two public methods give the player's count
 * and the benefit to callers outside.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { MainIdType } from "../MainIdType";
import { NewSerType } from "../newSer/NewSerType";
import { LoopTab } from "./LoopTab";

/** Rewards for orders, which cost less energy meanwhile. */
export class LimitLoopTakeAway extends LoopTab {
  override get SUB_TYPE(): number {
    return NewSerType.LOOP_TAKEAWAY;
  }

  protected override get event(): number {
    return MainIdType.TAKEAWAY;
  }

  protected override get prizes() {
    return SysRef.limitLoopTakeAwayRank;
  }

  protected override get ranking() {
    return SysRef.loopTakeAwayRankList;
  }

  protected override get benefitRow(): number {
    return 331;
  }

  getLoopTakeAwayCnt(): number {
    return this.getLoopMyCnt();
  }

  /** How many percent of the energy are saved. */
  getExtraNeedCountByTakeAway(): number {
    // The plain percentage, so applying it to a cost is left to the caller.
    return this.benefit;
  }
}

provideManager("limitLoopTakeAway", LimitLoopTakeAway);
