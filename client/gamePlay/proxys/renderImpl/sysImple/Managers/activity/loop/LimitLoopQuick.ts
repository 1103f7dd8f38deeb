import { provideManager, SysRef } from "#sys/SysRef";
import { MainIdType } from "../MainIdType";
import { NewSerType } from "../newSer/NewSerType";
import { LoopTab } from "./LoopTab";

/** Rewards for quick battles, of which more can be bought meanwhile. */
export class LimitLoopQuick extends LoopTab {
  override get SUB_TYPE(): number {
    return NewSerType.LOOP_QUICK;
  }

  protected override get event(): number {
    return MainIdType.QUICK;
  }

  protected override get prizes() {
    return SysRef.limitLoopQuickRank;
  }

  protected override get ranking() {
    return SysRef.loopQuickRankList;
  }

  protected override get benefitRow(): number {
    return 330;
  }

  getLoopQuickMyCnt(): number {
    return this.getLoopMyCnt();
  }

  /** How many more quick battles can be bought a day. */
  getExtraPayCountByQuick(): number {
    return this.benefit;
  }
}

provideManager("limitLoopQuick", LimitLoopQuick);
