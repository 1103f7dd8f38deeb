import type { Container } from "#engine/Container";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Label } from "#engine/text/Label";
import { CardGrid, type HeroParts } from "../../card/runtime/CardGrid";
import { progressOf, type RecipeHero } from "../recipes";

interface Parts extends HeroParts {
  prog: ProgressBar;
  num: Label;
  /** The player has all that it takes. */
  tip1: Container;
}

/** A recipe of the shrine: whom it makes, and how much of what it takes the player has. */
export class CardUpGrid extends CardGrid<Parts> {
  protected override render(hero: RecipeHero): void {
    super.render(hero);
    const { prog, num, tip1 } = this.parts;
    const { covered, needed } = progressOf(hero);
    prog.value = covered / needed;
    num.text = `${covered}/${needed}`;
    tip1.visible = covered === needed;
  }

  /** The list hears of it. */
  protected override clicked(): void {}
}
