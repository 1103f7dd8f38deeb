/*
 * Shows a foe as a new card made from his template and marks him if he is a boss.
 */
import type { Container } from "#engine/Container";
import { CardTool } from "../../card/cardBase/CardTool";
import type { CardGrid } from "../../card/runtime/CardGrid";
import { ListCell, partsOf } from "../../Others/ListCell";
import type { Foe } from "./foes";

/** A foe who can be driven away. */
export class FRiftFoeCell extends ListCell<Foe, { card: CardGrid }> {
  protected override showData(foe: Foe | undefined): void {
    const { card } = this.parts;
    // An empty cell clears the card, so a reused one doesn't keep the foe it showed before.
    card.dataSource = foe && CardTool.getNewCard(foe.tpl.id, true);
    // A missing foe gives false here too, and the mark goes away with him.
    partsOf<{ boss: Container }>(card).boss.visible = foe?.boss === true;
  }
}
