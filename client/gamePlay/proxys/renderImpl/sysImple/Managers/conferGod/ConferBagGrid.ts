import type { Card } from "../card/cardBase/Card";
import { CardGrid, isOnPlatform } from "../card/runtime/CardGrid";

/** A hero who could stand on the platform: grey while he is busy. The list hears of the press. */
export class ConferBagGrid extends CardGrid {
  protected override render(hero: Card): void {
    super.render(hero);
    this.gray = isOnPlatform(hero) || hero.disOper() !== 0;
  }

  protected override clicked(): void {}
}
