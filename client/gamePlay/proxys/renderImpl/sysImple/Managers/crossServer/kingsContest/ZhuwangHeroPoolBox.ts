/*
 * Draws a hero's card in the pool's list and opens his details on a click.
 */
import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import type { Card } from "../../card/cardBase/Card";
import type { CardGrid } from "../../card/runtime/CardGrid";
import { ListCell } from "../../Others/ListCell";
import { ZhuwangCardInfo } from "./ZhuwangCardInfo";

/** A hero of the contest of kings; grey when the player can't field him. */
export class ZhuwangHeroPoolBox extends ListCell<Card, { card: CardGrid; imgFree: Container }> {
  protected override prepare(): void {
    // The hero is read at the click, so a cell that has been given another one shows the right
    // details.
    this.on("click", this, () => ZhuwangCardInfo.getMe().showCard(this.dataSource!));
  }

  protected override render(hero: Card): void {
    const { card, imgFree } = this.parts;
    card.dataSource = hero;
    imgFree.visible = SysRef.zhuwangHeroPool.isFree(hero.CardID);
    // Free heroes count as usable in the pool, so they stay coloured.
    this.gray = !SysRef.zhuwangHeroPool.hasCard(hero.CardID);
  }
}
