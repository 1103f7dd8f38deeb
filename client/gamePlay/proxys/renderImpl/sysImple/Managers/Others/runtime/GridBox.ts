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
 * Lays its children out in rows, in the order of their tags, and folds all rows but the first ones away. Hidden children
 * keep their places. Rows from right to left stand at the right side, the lowest tag rightmost.
 */
export class GridBox extends HBox {
  /** Gets the height of the rows that are seen, after each layout and fold. */
  changeHandler?: (height: number) => void;

  private _cols: readonly GridRow[] = [];
  private _spaceX = 10;
  private _spaceY = 10;
  private _top = true;
  private _rowsKept = 1;
  private _breakAt = Number.POSITIVE_INFINITY;
  private _laidOut: readonly Container[] = [];
  /** Where the last layout put each child, and in which row. */
  private readonly _places = new Map<Container, Point & { row: number }>();
  private _isFolded = false;
  /** Children that are hidden because their rows are folded. */
  private readonly _folded = new Set<Container>();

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

  /** So many rows stay when the others are folded away. */
  get rowsKept(): number {
    return this._rowsKept;
  }
  set rowsKept(value: number) {
    if (value === this._rowsKept) return;
    this._rowsKept = value;
    this.changeLater();
  }

  /** So many children stand together; the others begin a row of their own. */
  get breakAt(): number {
    return this._breakAt;
  }
  set breakAt(value: number) {
    if (value === this._breakAt) return;
    this._breakAt = value;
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
      for (const child of row) this._places.set(child, { x: child.x, y: child.y, row: index });
    });
    this.height = bottom;
    this.width = Math.max(this.width, ...items.map(({ x, width }) => x + width));
    this.keepFolded();
    this.tellHeight();
  }

  private toRows(items: Container[]): { row: Container[]; dir: unknown }[] {
    const rows = [];
    for (let start = 0, index = 0; start < items.length; index++) {
      const { num, dir } = this._cols[index] ?? { num: items.length, dir: false };
      const room = start < this._breakAt ? this._breakAt - start : num;
      const end = start + Math.max(1, Math.min(num, room));
      rows.push({ row: items.slice(start, end), dir });
      start = end;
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
      at += child.width + this._spaceX;
    }
    return rightEdge ?? last;
  }

  // ---- folding

  /** Whether a child is folded away. */
  hides(child: Container | null | undefined): boolean {
    return this._isFolded && this._folded.has(child as Container);
  }

  /** Whatever comes into a folded row, or leaves one, while it is folded. */
  private keepFolded(): void {
    for (const child of this._folded) {
      this._folded.delete(child);
      Tween.completeAll(child);
      Object.assign(child, { visible: true, alpha: 1 });
    }
    if (!this._isFolded) return;
    for (const [child, { row }] of this._places) {
      if (row < this.rowsKept) continue;
      child.visible = false;
      this._folded.add(child);
    }
  }

  private tellHeight(): void {
    let bottom = 0;
    for (const [child, { y, row }] of this._places)
      if (!this._isFolded || row < this.rowsKept) bottom = Math.max(bottom, Math.abs(y) + child.height);
    this.changeHandler?.(bottom);
  }

  private setFolded(hide: boolean): void {
    this.finishChange();
    this._isFolded = hide;
    this._folded.clear();
    if (hide) for (const [child, { row }] of this._places) if (row >= this.rowsKept) this._folded.add(child);
    this.tellHeight();
  }

  /** Folds the lower rows to the side, or brings them back. */
  fold(hide = true): void {
    this.setFolded(hide);
    for (const [child, { x, row }] of this._places)
      if (row < this.rowsKept) show(child, { x });
      else if (hide) foldAway(child, { x: FOLDED_X, alpha: 0 });
      else bringBack(child, { x, alpha: 1 });
  }

  /** Folds them up into the last row that stays, or down again; a button below them follows. */
  fold2(hide = true, button?: Container): void {
    this.setFolded(hide);
    let buttonY = BUTTON_TOP;
    let lastY = 0;
    // in tall boxes they vanish before they arrive
    const alpha = -(this.height - 120) / 90;
    for (const [child, { y, row }] of this._places) {
      const stays = row < this.rowsKept;
      if (stays) {
        lastY = y;
        show(child, { y });
      } else if (hide) foldAway(child, { y: lastY, alpha });
      else bringBack(child, { y, alpha: 1 });
      if (stays || !hide) buttonY = Math.max(buttonY, y + child.height - BUTTON_OVERLAP);
    }
    if (button) move(button, { y: buttonY }, hide ? FOLD : UNFOLD, !hide);
  }
}

type Values = { x?: number; y?: number; alpha?: number };

/** One that stays, wherever an earlier fold has sent it. */
function show(child: Container, place: Values): void {
  Tween.completeAll(child);
  Object.assign(child, place, { visible: true, alpha: 1 });
}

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
