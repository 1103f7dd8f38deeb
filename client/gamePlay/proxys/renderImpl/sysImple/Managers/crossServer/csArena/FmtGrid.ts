import type { Container } from "#engine/Container";
import { Card } from "../../card/cardBase/Card";
import type { CardGrid } from "../../card/runtime/CardGrid";
import { ListCell } from "../../Others/ListCell";

/** A place of a team: a hero, one who is kept secret, or nobody. */
export type FmtSlot = Card | { sec: true } | { hide: true };

interface Parts {
  /** The mark of a secret. */
  hide: Container;
  wtf?: Container;
  card: CardGrid;
}

/** A place of a team in a row that only shows who stands there. */
export class FmtGrid extends ListCell<FmtSlot, Parts> {
  protected override prepare(): void {
    this.mouseEnabled = false;
  }

  protected override showData(slot: FmtSlot | undefined): void {
    const { hide, wtf, card } = this.parts;
    hide.visible = slot !== undefined && "sec" in slot;
    if (wtf) wtf.visible = hide.visible;
    card.dataSource = slot instanceof Card ? slot : undefined;
  }
}
