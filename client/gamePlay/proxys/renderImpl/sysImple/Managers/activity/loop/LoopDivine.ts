/*
 * Counts divinations by the `DIVINE` entry of the loop-event message, and turns a table value into
 * a price factor for other features.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { MainIdType } from "../MainIdType";
import { NewSerType } from "../newSer/NewSerType";
import { LoopTab } from "./LoopTab";

/** Rewards for divinations, whose price is another one meanwhile. */
export class LoopDivine extends LoopTab {
  override get SUB_TYPE(): number {
    return NewSerType.LOOP_DIVINE;
  }

  protected override get event(): number {
    return MainIdType.DIVINE;
  }

  protected override get prizes() {
    return SysRef.loopDivineRank;
  }

  protected override get ranking() {
    return SysRef.loopDivineRankAwd;
  }

  protected override get benefitRow(): number {
    return 381;
  }

  /** What their price is multiplied by. */
  getExtraCountByLoop(): number {
    // The value is in ten-thousandths: 8000 would give 0.8. While the event doesn't run `benefit`
    // is 0, and `|| 1` leaves the price as it is.
    return this.benefit / 10_000 || 1;
  }
}

provideManager("loopDivine", LoopDivine);
