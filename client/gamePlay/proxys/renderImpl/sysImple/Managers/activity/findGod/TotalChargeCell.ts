/*
 * Fits one reward line into GoalCell by mapping the parts of this layout to the controls the base
 * class asks for, and by supplying two texts.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { GoalCell, type GoalControls, type RewardLine } from "../GoalCell";

interface Parts {
  condition: HtmlText;
  current: Label;
  rewardList: List;
  btnGet: ScaleButton;
  imgTip: Container;
}

/** A reward of a ladder; its button leads nowhere. */
export class TotalChargeCell extends GoalCell<RewardLine, Parts> {
  protected override get controls(): GoalControls {
    const { condition, current, rewardList, btnGet, imgTip } = this.parts;
    return { desc: condition, progress: current, rewards: rewardList, button: btnGet, dot: imgTip };
  }

  protected override waitText(): string {
    return "领取";
  }

  protected override tellProgress({ count, total }: RewardLine): string {
    // A count of 3 with a total of 10 reads 3/10. Nothing is capped here, so 12 of 10 would read
    // 12/10.
    return `${count}/${total}`;
  }
}
