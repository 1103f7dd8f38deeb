/*
 * Opens the card viewer for a tapped member of a foe's team: a monster goes with id 0 and its
 * template alone, a hero also with his own id and display data.
 */
import { CretType } from "#client/gamePlay/proxys/logicImpl/types/CretType";
import { found } from "../found";
import { HeroInsGrid } from "./HeroInsGrid";

/** A hero or monster of a foe. */
export class HExpdTargetGrid extends HeroInsGrid {
  protected override clicked(): void {
    const { Tpl: tpl, CardID, ext } = this.dataSource!;
    const display = ext!.hero as netData.pbDisPlayFormationSingle;
    const hero = CretType.isMonster(CardID) ? { onlyId: 0, tpl } : { onlyId: display.cardonlyid, display, tpl };
    found("CardInfo")?.getMe().showCard(hero);
  }
}
