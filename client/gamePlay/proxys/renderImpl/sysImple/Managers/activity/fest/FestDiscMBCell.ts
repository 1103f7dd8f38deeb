import type { RewardLine } from "../GoalCell";
import { HefuGiftCell } from "../Hefu/HefuGiftCell";

/** A number of grand prizes with its reward. */
export class FestDiscMBCell extends HefuGiftCell {
  protected override waitText(): string {
    return "领取";
  }

  protected override tellGoal({ tpl }: RewardLine): string {
    return tpl.desc;
  }
}
