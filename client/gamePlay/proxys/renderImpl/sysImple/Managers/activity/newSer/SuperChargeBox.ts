import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { GoalCell, type GoalControls, type RewardLine } from "../GoalCell";

interface Parts {
  desc: HtmlText;
  pro: Label;
  listItem: List;
  btnGet: ScaleButton;
  tip: Container;
}

/** Payments are counted in ingots. */
const YUAN = 10;

/** An amount to be paid in all, with its reward. The button only claims it. */
export class SuperChargeBox extends GoalCell<RewardLine, Parts> {
  protected override get controls(): GoalControls {
    const { desc, pro, listItem, btnGet, tip } = this.parts;
    return { desc, progress: pro, rewards: listItem, button: btnGet, dot: tip };
  }

  protected override waitText(): string {
    return "领取";
  }

  protected override tellProgress({ count, total }: RewardLine): string {
    return `${count / YUAN}/${total / YUAN}`;
  }
}
