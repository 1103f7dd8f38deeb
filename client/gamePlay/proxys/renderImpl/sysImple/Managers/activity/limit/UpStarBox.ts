/*
 * Draws a goal with the parts of this particular cell. GoalCell works with controls under common
 * names, and the getter hands it the cell's own parts under those names, so the drawing itself
 * stays in the base.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { GoalCell, type GoalControls, type RewardLine } from "../GoalCell";

interface Parts {
  desc: HtmlText;
  labPro: Label;
  rwd: List;
  go: ScaleButton;
  tip: Container;
}

/** A goal whose line says where it is reached. */
export class UpStarBox extends GoalCell<RewardLine, Parts> {
  protected override get controls(): GoalControls {
    const { desc, labPro, rwd, go, tip } = this.parts;
    return { desc, progress: labPro, rewards: rwd, button: go, dot: tip };
  }
}
