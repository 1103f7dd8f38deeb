import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { enter } from "../../Others/enter";
import { GoalCell, type GoalControls, type RewardLine } from "../GoalCell";
import { NewSerType } from "../newSer/NewSerType";

/** A goal of an event in which something is counted; the kind of the event's tab tells what. */
export interface LoopLine extends RewardLine {
  readonly subType: number;
}

interface Parts {
  desc: HtmlText;
  labPro: Label;
  listItem: List;
  btnGet: ScaleButton;
  imgTips: Container;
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
export class PointGoldBox extends GoalCell<LoopLine, Parts> {
  protected override get controls(): GoalControls {
    const { desc, labPro, listItem, btnGet, imgTips } = this.parts;
    return { desc, progress: labPro, rewards: listItem, button: btnGet, dot: imgTips };
  }

  protected override isReached({ count, total }: LoopLine): boolean {
    return count >= total;
  }

  protected override lead({ subType }: LoopLine): void {
    if (subType in places) enter(SysRef[places[subType as keyof typeof places]], place => place.openMe());
  }
}
