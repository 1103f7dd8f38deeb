import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { List } from "#engine/controls/List";
import { timer } from "#engine/Timer";
import { CardTool } from "../card/cardBase/CardTool";
import type { GotHero } from "./SummonRetBox";

/** Milliseconds between two heroes. */
const PACE = 50;
const [IN_ROW, CELL] = [5, 126];

/** A hero as a list of new ones shows him, by his item or by his template. */
export function newHero(id: number, enable = false): GotHero {
  const template = QueryTools.findTpl(id, "mydb_item_base_tbl_utf8")?.cardID || id;
  return { card: CardTool.getNewCard(template), aniPlay: true, enable };
}

/** Heroes drop into a list one after the other. */
export class HeroDrop {
  private _coming: GotHero[] = [];
  private _shown: GotHero[] = [];

  constructor(private readonly _list: List) {}

  show(heroes: readonly GotHero[]): void {
    const { length } = heroes;
    const columns = Math.min(length, IN_ROW);
    const { spaceX } = this._list;
    if (length > IN_ROW) this._list.size(678, 270);
    else this._list.size(columns * CELL + Math.max(0, columns - 1) * spaceX, 129);
    this._coming = [...heroes];
    this._shown = [];
    timer.clear(this, this.next);
    this.next();
  }

  private next(): void {
    const hero = this._coming.shift();
    if (hero) this._shown.push(hero);
    this._list.array = this._shown;
    if (this._coming.length) timer.once(PACE, this, this.next);
  }
}
