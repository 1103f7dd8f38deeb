/*
 * Draws one hero of the sacrifice list and turns a press into a change of the selection. The
 * selection itself lives in SysRef.cardBackMan; the cell reads it while rendering and keeps no
 * copy of its own.
 */
import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import type { Card } from "../../card/cardBase/Card";
import { CardTool } from "../../card/cardBase/CardTool";
import { CardGrid, type HeroParts } from "../../card/runtime/CardGrid";

/** A hero who may be sacrificed; a press chooses him or gives him back. */
export class CardbackGrid extends CardGrid<HeroParts & { lock: Container; selected: Container }> {
  protected override render(hero: Card): void {
    super.render(hero);
    const { lock, team, selected } = this.parts;
    lock.visible = hero.locked;
    team!.visible = CardTool.isInTeam(hero.OnlyID);
    selected.visible = SysRef.cardBackMan.Backs.includes(hero.OnlyID);
    this.gray = CardTool.checkGray(hero);
  }

  protected override clicked(): void {
    const hero = this.dataSource;
    if (!hero || hero.disOper(true)) return;
    // Removal is tried first, and a falsy answer from delBack leads to adding him.
    if (!SysRef.cardBackMan.delBack(hero.OnlyID)) SysRef.cardBackMan.addBack(hero.OnlyID);
  }
}
