import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Card } from "../card/cardBase/Card";
import type { CardGrid } from "../card/runtime/CardGrid";
import { ListCell } from "../Others/ListCell";

/** A hero of the running trial; what he has left of his life stands in ten thousandths. */
export interface Fellow {
  card: Card;
  hprate: number;
}

const WHOLE = 10_000;

/** A hero of the running trial with what is left of his life. */
export class BuffPartnerBox extends ListCell<Fellow, { boxCard: CardGrid; proHp: ProgressBar }> {
  protected override showData(fellow: Fellow | undefined): void {
    this.visible = fellow !== undefined;
    super.showData(fellow);
  }

  protected override render({ card, hprate }: Fellow): void {
    const { boxCard, proHp } = this.parts;
    boxCard.dataSource = card;
    proHp.value = Math.min(1, hprate / WHOLE);
    this.gray = hprate === 0;
  }
}
