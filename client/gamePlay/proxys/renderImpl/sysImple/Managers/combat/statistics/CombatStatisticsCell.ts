import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Card } from "../../card/cardBase/Card";
import type { CardGrid } from "../../card/runtime/CardGrid";
import { ListCell } from "../../Others/ListCell";
import type { CombatValue } from "../CombatValueCell";

export interface HeroStatistics {
  card: Card;
  /** Nobody on his side has done more damage. */
  dmgMVP: boolean;
  values: readonly CombatValue[];
  /** The value that the player is looking at. */
  chosen: number;
}

const OTHERS_ALPHA = 0.7;

/** What a hero has done in a fight. */
export class CombatStatisticsCell extends ListCell<
  HeroStatistics,
  { imgMVP: Container; boxGrid: CardGrid; listValues: List }
> {
  protected override render({ card, dmgMVP, values, chosen }: HeroStatistics): void {
    const { imgMVP, boxGrid, listValues } = this.parts;
    imgMVP.visible = dmgMVP;
    boxGrid.dataSource = card;
    listValues.array = values;
    listValues.cells.forEach((cell, index) => {
      cell.alpha = index === chosen ? 1 : OTHERS_ALPHA;
    });
  }
}
