import { SysRef } from "#sys/SysRef";
import { enter } from "../../Others/enter";
import { GoalBox } from "../GoalBox";
import type { RewardLine } from "../GoalCell";
import { NewSerType } from "../newSer/NewSerType";

/** A goal of an event in which something is counted; the kind of the event's tab tells what. */
export interface LoopLine extends RewardLine {
  readonly subType: number;
}

/** Where the events count. */
const places = {
  [NewSerType.POINT_GOLD]: "goldManager",
  [NewSerType.LOOP_ADVENTURE]: "fRiftManager",
  [NewSerType.LOOP_QUICK]: "quickHuntManager",
  [NewSerType.LOOP_TAKEAWAY]: "orderManager",
  [NewSerType.LOOP_EXPEDITION]: "heroExpdManager",
  [NewSerType.LOOP_TAKEAWAY_REFRESH]: "orderManager",
  [NewSerType.LOOP_RACE]: "arenaManager",
  [NewSerType.LOOP_DAILY_INS]: "dailyInsManager",
  [NewSerType.LOOP_DIVINE]: "divineManager",
} as const;

/** A goal of such an event, with its reward. */
export class PointGoldBox extends GoalBox<LoopLine> {
  protected override waitText({ count, total }: LoopLine): string | undefined {
    return count >= total ? "领取" : undefined;
  }

  protected override lead({ subType }: LoopLine): void {
    if (subType in places) enter(SysRef[places[subType as keyof typeof places]], place => place.openMe());
  }
}
