import { provideManager, SysRef } from "#sys/SysRef";
import { MainIdType } from "../MainIdType";
import { NewSerType } from "../newSer/NewSerType";
import { LoopTab } from "./LoopTab";

/** Rewards for daily instances, whose price is another one meanwhile. */
export class LoopDailyIns extends LoopTab {
  override get SUB_TYPE(): number {
    return NewSerType.LOOP_DAILY_INS;
  }

  protected override get event(): number {
    return MainIdType.DAILY_INS;
  }

  protected override get prizes() {
    return SysRef.loopDailyInsRank;
  }

  protected override get ranking() {
    return SysRef.loopDailyInsRankAwd;
  }

  protected override get benefitRow(): number {
    return 382;
  }

  /** What their price is multiplied by. */
  getExtraCountByLoop(): number {
    return this.benefit / 10_000 || 1;
  }
}

provideManager("loopDailyIns", LoopDailyIns);
