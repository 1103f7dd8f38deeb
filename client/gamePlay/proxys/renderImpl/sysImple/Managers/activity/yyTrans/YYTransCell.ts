import type { Card } from "../../card/cardBase/Card";
import { ChoiceGrid } from "../../card/runtime/ChoiceGrid";

/** What a hero who is chosen here doesn't stand in the way of. */
export const OWN_MATTER = 4;

/** A hero of the sun or the moon; nobody is grey only because he is chosen. */
export class YYTransCell extends ChoiceGrid {
  protected override render(hero: Card): void {
    super.render(hero);
    this.gray = hero.disOper(false, OWN_MATTER) !== 0;
  }
}
