/*
 * Maps five part names to the roles that GoalCell works with, so that a cell with these names gets
 * its drawing, claiming and leading from there.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { GoalCell, type GoalControls, type RewardLine } from "./GoalCell";

interface Parts {
  desc: HtmlText;
  labPro: Label;
  listItem: List;
  btnGet: ScaleButton;
  imgTips: Container;
}

/** A goal with the names that most lists of goals give its controls. */
export class GoalBox<Line extends RewardLine = RewardLine> extends GoalCell<Line, Parts> {
  /**
   * Read anew at each use; GoalCell needs it in prepare for the button and in render for the rest.
   */
  protected override get controls(): GoalControls {
    const { desc, labPro, listItem, btnGet, imgTips } = this.parts;
    return { desc, progress: labPro, rewards: listItem, button: btnGet, dot: imgTips };
  }
}
