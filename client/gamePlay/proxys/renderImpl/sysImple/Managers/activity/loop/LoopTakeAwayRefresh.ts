/*
 * Supplies `LoopTab` with the event of refreshed orders, counted by the `TAKEAWAY_REFRESH` entry
 * of the loop-event message; its goals lead to `orderManager`, like those of `LOOP_TAKEAWAY`.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { MainIdType } from "../MainIdType";
import { NewSerType } from "../newSer/NewSerType";
import { LoopTab } from "./LoopTab";

/** Rewards for refreshing orders. */
export class LoopTakeAwayRefresh extends LoopTab {
  override get SUB_TYPE(): number {
    return NewSerType.LOOP_TAKEAWAY_REFRESH;
  }

  protected override get event(): number {
    return MainIdType.TAKEAWAY_REFRESH;
  }

  protected override get prizes() {
    return SysRef.loopTakeAwayRefreshRank;
  }

  protected override get ranking() {
    return SysRef.loopTakeAwayRefreshRankAwd;
  }
}

provideManager("loopTakeAwayRefresh", LoopTakeAwayRefresh);
