/*
 * Fills the fate page of a hero from what its caller hands in, and asks the server for nothing.
 * showHero builds one entry for each of the six boxes and keeps them; showDots judges these kept
 * entries, so it has to follow showHero or it marks the cells of the hero shown before. showBag
 * stands apart from both and pads the bag's list with blanks.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { type FateLevel, fateAttributes, firstFairyCell } from "#client/gamePlay/rules/fates";
import type { yunshiUI } from "#ui/yunshiUI";
import { AttrType } from "../attr/AttrType";
import type { Card } from "../card/cardBase/Card";
import { entryOf, type FateEntry, powerOf } from "./fateEntry";
import type { CellEntry } from "./runtime/FateEquipedGrid";

/** Attributes that have room on the page. */
const ATTRS = 4;
/** Cells on a shelf of the bag. */
const SHELF = 5;

/** A hero's cells with what his fates give him, and the bag below. */
export class FatePage {
  private _cells: CellEntry[] = [];

  constructor(private readonly _ui: yunshiUI) {
    const { listBag, imgLeft, imgRight } = _ui;
    listBag.renderHandler = (cell, index) => {
      // The first cell of each five carries the shelf's picture: indexes 0, 5 and 10 show it,
      // those between hide theirs.
      const shelf = cell.getChildByName("bg");
      if (shelf) shelf.visible = index % SHELF === 0;
    };
    UITools.bindListScrollTip(listBag, imgRight, imgLeft);
  }

  private get boxes() {
    const { box1, box2, box3, box4, box5, box6 } = this._ui;
    return [box1, box2, box3, box4, box5, box6];
  }

  showHero(hero: Card, acting: readonly FateLevel[], stars: Readonly<Record<number, number>>): void {
    const { labCP, btnAttr, listAttrs } = this._ui;
    this._cells = this.boxes.map((_, cell) => {
      const fate = hero.Fates.find(({ cellIndex }) => cellIndex === cell);
      const star = stars[cell];
      // A cell without a fate gets no data, which showDots reads as free. cellIndex and the keys
      // of stars count from 0, the entry's index from 1.
      return { ...(fate && entryOf(fate)), index: cell + 1, star, lock: hero.Star < star, OnlyID: hero.OnlyID };
    });
    for (const [cell, box] of this.boxes.entries()) box.dataSource = this._cells[cell];
    labCP.text = acting.reduce((sum, row) => sum + powerOf(row), 0);
    btnAttr.visible = acting.some(({ attr }) => attr.length > 0);
    const attrs = AttrType.getRoundAttrs(fateAttributes(acting));
    listAttrs.array = Array.from({ length: ATTRS }, (_, place) => attrs[place] ?? { empty: true });
  }

  /** Marks the free cells for which there is something. */
  showDots(canWear: boolean, canWearFairy: boolean): void {
    for (const [cell, { lock, data }] of this._cells.entries()) {
      const dot = this.boxes[cell].getChildByName("tip");
      if (dot) dot.visible = !lock && !data && (cell < firstFairyCell ? canWear : canWearFairy);
    }
  }

  showBag({ list, maxsize }: { list: readonly FateEntry[]; maxsize: number }): void {
    const { listBag, labSize } = this._ui;
    listBag.array = [...list, ...Array.from({ length: emptyCells(list.length, maxsize) }, () => ({}))];
    labSize.text = `${list.length}/${maxsize}`;
  }
}

/** Enough to fill the shelf that has begun, and some more. */
function emptyCells(count: number, size: number): number {
  if (count >= size) return 0;
  const rest = count % SHELF;
  const cells = 3 * SHELF - rest;
  // The total always fills whole shelves and may pass the size: 7 fates of 100 get 13 + 5 = 18
  // blanks, 25 cells in all, while 98 get 12, which makes 110.
  return rest && count + cells < size ? cells + SHELF : cells;
}
