import { CardTool } from "../card/cardBase/CardTool";
import type { CardRankGrid } from "./CardRankGrid";
import { RankCell, type RankParts } from "./RankCell";
import type { RankRow } from "./RankRow";

/** A place in a ranking of heroes: the player, and the best hero whom he has. */
export class RankCardCell extends RankCell<RankParts & { card: CardRankGrid }> {
  protected override render(row: RankRow): void {
    super.render(row);
    const { cardInfo, type, guid = 0 } = row;
    if (!cardInfo) return;
    const hero = CardTool.getNewCard(cardInfo.itemid);
    hero.Data.lev = cardInfo.itemcount;
    this.parts.card.show(hero, type, guid);
  }
}
