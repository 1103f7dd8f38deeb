import type { CardGrid } from "../../card/runtime/CardGrid";
import { ListCell } from "../../Others/ListCell";
import type { Traveller } from "./FRiftCandiFellowCell";

/** A place of the party that sets out. */
export class FRiftOnFmtFellowCell extends ListCell<Traveller, { card: CardGrid }> {
  protected override showData(traveller: Traveller | undefined): void {
    this.parts.card.dataSource = traveller?.card;
  }
}
