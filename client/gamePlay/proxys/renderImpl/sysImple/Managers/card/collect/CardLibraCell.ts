import { SysRef } from "#sys/SysRef";
import { tujian2UI } from "#ui/tujian2UI";
import type { Card } from "../cardBase/Card";

/** A row of heroes with the room below it. */
const ROW = 135;

/** A group of heroes in the library. */
export class CardLibraCell extends tujian2UI {
  show(title: string, heroes: readonly Card[]): void {
    const { cards, num } = this;
    const rows = Math.ceil(heroes.length / cards.repeatX);
    this.title.text = title;
    num.text = `${heroes.filter(({ CardID }) => SysRef.cardLibraManager.isLit(CardID)).length}/${heroes.length}`;
    cards.height = rows * ROW + (rows - 1) * cards.spaceY;
    cards.array = [...heroes];
    this.height = cards.y + cards.height;
  }
}
