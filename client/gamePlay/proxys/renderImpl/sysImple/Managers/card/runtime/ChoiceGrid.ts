import type { Container } from "#engine/Container";
import type { Card } from "../cardBase/Card";
import { CardGrid, type HeroParts } from "./CardGrid";

/** A hero in a list from which one is chosen: grey while he is busy. The list hears of the press. */
export class ChoiceGrid extends CardGrid<HeroParts & { lock: Container }> {
  protected override render(hero: Card): void {
    super.render(hero);
    this.parts.lock.visible = hero.locked;
    this.gray = hero.disOper() !== 0;
  }

  protected override clicked(): void {}
}
