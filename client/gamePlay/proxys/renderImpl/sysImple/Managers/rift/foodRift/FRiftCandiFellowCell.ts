import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import type { Card } from "../../card/cardBase/Card";
import type { CardGrid } from "../../card/runtime/CardGrid";
import { ListCell, partsOf } from "../../Others/ListCell";
import { canTravel } from "./FRiftSetOutManager";

/** A hero of the player's own, as the lists of the departure show him. */
export interface Traveller {
  card: Card;
}

/** A hero who could go along. */
export class FRiftCandiFellowCell extends ListCell<Traveller, { card: CardGrid; imgSelected: Container }> {
  protected override render({ card: hero }: Traveller): void {
    const { card, imgSelected } = this.parts;
    const { imgBlock } = partsOf<{ imgBlock: Container }>(card);
    imgSelected.visible = imgBlock.visible = SysRef.fRiftSetOutManager.selected(hero.OnlyID);
    card.gray = !canTravel(hero);
  }
}
