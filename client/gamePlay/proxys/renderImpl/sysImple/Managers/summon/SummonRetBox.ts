import { ease } from "#engine/ease";
import { Tween } from "#engine/Tween";
import type { Card } from "../card/cardBase/Card";
import type { CardGrid } from "../card/runtime/CardGrid";
import { ListCell } from "../Others/ListCell";

/** A hero whom the player has just got. */
export interface GotHero {
  card: Card;
  /** The hero drops into his place, once. */
  aniPlay: boolean;
  /** A press tells more of him. */
  enable?: boolean;
}

export class SummonRetBox extends ListCell<GotHero, { boxCard: CardGrid }> {
  protected override render(hero: GotHero): void {
    const { boxCard } = this.parts;
    boxCard.dataSource = hero.card;
    boxCard.mouseEnabled = Boolean(hero.enable);
    if (!hero.aniPlay) return;
    hero.aniPlay = false;
    this.scale(1.2);
    Tween.to<SummonRetBox>(this, { scaleX: 1, scaleY: 1 }, 100, { ease: ease.backIn });
  }
}
