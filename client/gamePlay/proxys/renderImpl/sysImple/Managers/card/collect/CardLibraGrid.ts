/*
 * Draws a hero of the library with a dot for a waiting reward, in grey if he isn't lit, and opens
 * the hero panel on a click.
 */
import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import type { Card } from "../cardBase/Card";
import { LibraCardPanel } from "../LibraCardPanel";
import { CardGrid, type HeroParts } from "../runtime/CardGrid";

/** A hero of the library, grey until the player has had him. */
export class CardLibraGrid extends CardGrid<HeroParts & { tip2: Container }> {
  protected override render(hero: Card): void {
    super.render(hero);
    const library = SysRef.cardLibraManager;
    this.parts.tip2.visible = library.isTip(hero.CardID);
    this.gray = !library.isLit(hero.CardID);
  }

  protected override clicked(): void {
    // A cell without a hero ignores the click.
    if (this.dataSource) LibraCardPanel.getMe().open(this.dataSource);
  }
}
