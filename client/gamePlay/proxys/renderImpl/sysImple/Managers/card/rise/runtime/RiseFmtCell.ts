import type { Container } from "#engine/Container";
import { found } from "../../../found";
import { enter } from "../../../Others/enter";
import { ListCell } from "../../../Others/ListCell";
import type { Card } from "../../cardBase/Card";

/** A place on one side of a trial. */
export interface TrialPlace {
  card: Card | undefined;
  /** The player can put somebody there. */
  add?: boolean;
}

/** A place with who stands there; a press shows what a monster is like. */
export class RiseFmtCell extends ListCell<TrialPlace, { card: Container; nil: Container }> {
  protected override prepare(): void {
    this.on("click", this, this.click);
  }

  protected override render({ card, add }: TrialPlace): void {
    this.parts.nil.visible = !card && !add;
  }

  private click(): void {
    const card = this.dataSource?.card;
    if (card && !card.OnlyID) enter(found("CardInfo"), info => info.getMe().showCard({ tpl: card.Tpl }));
  }
}
