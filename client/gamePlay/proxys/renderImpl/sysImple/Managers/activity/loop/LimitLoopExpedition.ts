import { provideManager } from "#sys/SysRef";
import { MainIdType } from "../MainIdType";
import { NewSerType } from "../newSer/NewSerType";
import { LoopTab } from "./LoopTab";

/** Rewards for hero expeditions, whose stages bring more meanwhile. Nobody is ranked. */
export class LimitLoopExpedition extends LoopTab {
  override get SUB_TYPE(): number {
    return NewSerType.LOOP_EXPEDITION;
  }

  protected override get event(): number {
    return MainIdType.EXPEDITION;
  }

  protected override get benefitRow(): number {
    return 332;
  }

  /** Not 0 while stages bring more. */
  getExtraNeedCountByExpedition(): number {
    return this.benefit;
  }
}

provideManager("limitLoopExpedition", LimitLoopExpedition);
