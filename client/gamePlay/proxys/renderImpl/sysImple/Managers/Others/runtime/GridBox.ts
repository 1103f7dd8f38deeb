import type { Container, Point } from "#engine/Container";
import { HBox } from "#engine/controls/HBox";
import { ease } from "#engine/ease";
import { Tween } from "#engine/Tween";

/** A row of the grid: how many children it takes, and whether it runs from right to left. */
export interface GridRow {
  num: number;
  dir?: number | boolean;
}

const FOLD = 200;
const UNFOLD = 300;
/** Where folded rows go. */
const FOLDED_X = 560;
/** How far the fold button stands from the upper edge at least, and how much it overlaps the lowest child. */
const BUTTON_TOP = 60;
const BUTTON_OVERLAP = 40;

/**
 * Lays its children out in rows, in the order of their tags, and folds all rows but the first away. Hidden children keep
 * their places. Rows from right to left stand at the right side, the lowest tag rightmost.
 */
export class GridBox extends HBox {
  /** Gets the new height after each layout. */
  changeHandler?: (height: number) => void;

  private _cols: readonly GridRow[] = [];
  private _spaceX = 10;
  private _spaceY = 10;
  private _top = true;
  private _laidOut: readonly Container[] = [];
  /** Where the last layout put each child. */
  private readonly _places = new Map<Container, Point>();

  /** The rows; without any, all children stand in one. */
  get Cols(): readonly GridRow[] {
    return this._cols;
  }
  set Cols(rows: readonly GridRow[]) {
    this._cols = rows;
    this.changeLater();
  }

  get SpaceX(): number {
    return this._spaceX;
  }
  set SpaceX(value: number) {
    this._spaceX = value;
    this.changeLater();
  }

  get SpaceY(): number {
    return this._spaceY;
  }
  set SpaceY(value: number) {
    this._spaceY = value;
    this.changeLater();
  }

  /** False: the rows grow upwards. */
  get Top(): boolean {
    return this._top;
  }
  set Top(value: boolean) {
    this._top = value;
    this.changeLater();
  }

  get Row(): number {
    return this._cols.length;
  }

  // ---- layout

  /** Showing and hiding changes nothing; it would undo a fold. */
  protected override childrenChanged(): void {
    const { children, _laidOut: before } = this;
    if (children.length === before.length && children.every(child => before.includes(child))) return;
    this._laidOut = [...children];
    super.childrenChanged();
  }

  protected override sortItem(items: Container[]): Container[] {
    return items.sort((a, b) => Number(a.tag) - Number(b.tag));
  }

  override changeItems(): void {
    const items = this.sortItem([...this.children]);
    const step = Math.max(0, ...items.map(({ height }) => height)) + this._spaceY;
    let rightEdge: number | undefined;
    let bottom = 0;
    this._places.clear();
    this.toRows(items).forEach(({ row, dir }, index) => {
      const y = index * step;
      rightEdge = this.placeRow(row, dir, this._top ? y : -y, rightEdge);
      bottom = y + row[row.length - 1].height;
    });
    this.height = bottom;
    this.width = Math.max(this.width, ...items.map(({ x, width }) => x + width));
    this.changeHandler?.(bottom);
  }

  private toRows(items: Container[]): { row: Container[]; dir: unknown }[] {
    const rows = [];
    for (let start = 0, index = 0; start < items.length; index++) {
      const { num, dir } = this._cols[index] ?? { num: items.length, dir: false };
      rows.push({ row: items.slice(start, start + num), dir });
      start += Math.max(1, num);
    }
    return rows;
  }

  /** Places one row; the first tells the others where the right side is. */
  private placeRow(row: Container[], fromRight: unknown, y: number, rightEdge?: number): number {
    const isFirst = rightEdge === undefined;
    let at = 0;
    let last = 0;
    for (const child of fromRight && isFirst ? [...row].reverse() : row) {
      last = fromRight && !isFirst ? rightEdge! - at : at;
      // one that still unfolds would go on to where it stood before
      Tween.completeAll(child);
      child.pos(last, y);
      this._places.set(child, { x: last, y });
      at += child.width + this._spaceX;
    }
    return rightEdge ?? last;
  }

  // ---- folding

  /** Folds the rows below the first to the side, or brings them back. */
  fold(hide = true): void {
    this.finishChange();
    for (const [child, { x, y }] of this._places)
      if (y === 0) child.visible = true;
      else if (hide) foldAway(child, { x: FOLDED_X, alpha: 0 });
      else bringBack(child, { x, alpha: 1 });
  }

  /** Folds them up into the first row, or down again; a button below them follows. */
  fold2(hide = true, button?: Container): void {
    this.finishChange();
    let buttonY = BUTTON_TOP;
    // in tall boxes they vanish before they arrive
    const alpha = -(this.height - 120) / 90;
    for (const [child, { y }] of this._places) {
      if (y === 0) child.visible = true;
      else if (hide) foldAway(child, { y: 0, alpha });
      else bringBack(child, { y, alpha: 1 });
      const end = y + child.height - BUTTON_OVERLAP;
      if (hide && y === 0) buttonY = end;
      if (!hide && y !== 0) buttonY = Math.max(buttonY, end);
    }
    if (button) move(button, { y: buttonY }, hide ? FOLD : UNFOLD, !hide);
  }
}

type Values = { x?: number; y?: number; alpha?: number };

function foldAway(child: Container, values: Values): void {
  move(child, values, FOLD, false, () => {
    child.visible = false;
  });
}

function bringBack(child: Container, values: Values): void {
  child.visible = true;
  move(child, values, UNFOLD, true);
}

/** Moves something that takes no clicks on its way. */
function move(target: Container, values: Values, time: number, overshoot: boolean, done?: () => void): void {
  target.mouseEnabled = false;
  const arrive = (): void => {
    target.mouseEnabled = true;
    done?.();
  };
  Tween.to(target, values, time, { ease: overshoot ? ease.backOut : ease.linear, done: arrive });
}
