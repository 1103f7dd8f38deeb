import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import type { Card } from "../cardBase/Card";
import { CardGrid, type HeroParts } from "../runtime/CardGrid";

/** A hero who could serve another one: grey while he is busy, ticked while he is chosen. */
export class CardFukushoGridCell extends CardGrid<HeroParts & { imgLocked: Container; imgSelect: Container }> {
  protected override render(hero: Card): void {
    super.render(hero);
    const { imgLocked, imgSelect } = this.parts;
    imgLocked.visible = hero.locked;
    imgSelect.visible = hero.OnlyID === SysRef.cardFukushoGrid.chosen;
    this.gray = SysRef.cardFukushoGrid.isBusy(hero);
  }

  protected override clicked(): void {
    if (this.dataSource) SysRef.cardFukushoGrid.renderfujiangCard(this.dataSource);
  }
}
