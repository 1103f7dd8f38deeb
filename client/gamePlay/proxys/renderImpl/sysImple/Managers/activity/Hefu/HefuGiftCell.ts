/*
 * Fits one line of HefuActGift's list to GoalCell, which draws it and handles its button. It
 * differs from other goals in three texts: the goal, the progress, and what the button says before
 * the target is reached.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { GoalCell, type GoalControls, type RewardLine } from "../GoalCell";

interface Parts {
  listItem: List;
  labReqTitle: HtmlText;
  labReqNum: Label;
  btnGet: ScaleButton;
  imgTip: Container;
}

/** A number of merge points with its reward. */
export class HefuGiftCell extends GoalCell<RewardLine, Parts> {
  protected override get controls(): GoalControls {
    const { listItem, labReqTitle, labReqNum, btnGet, imgTip } = this.parts;
    return { desc: labReqTitle, progress: labReqNum, rewards: listItem, button: btnGet, dot: imgTip };
  }

  /** Points come from everywhere, so the button leads nowhere. */
  protected override waitText(): string {
    return "未达成";
  }

  protected override tellGoal({ tpl }: RewardLine): string {
    // These lines keep the text of the goal in `bgRes`, not in `desc`.
    return tpl.bgRes;
  }

  protected override tellProgress({ count, total }: RewardLine): string {
    // Unlike in the base, the count isn't cut: 370 points for a target of 300 read "370/300".
    return `${count}/${total}`;
  }
}
