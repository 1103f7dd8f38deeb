import type { ClickEvent } from "../ClickEvent";
import type { Container } from "../Container";
import { create } from "../create";
import { guard } from "../report";
import { buildNode } from "../scene/build";
import type { SceneNode } from "../scene/SceneNode";
import { Tween } from "../Tween";
import { Label } from "../text/Label";
import { CellGrid } from "./CellGrid";
import { Cells } from "./Cells";
import { findChild, giveData, keysOf, setProperties } from "./data";
import { ScrollArea } from "./ScrollArea";

/** What a list makes for each entry: a node of a scene, or a class. */
export type CellTemplate = SceneNode | (new () => Container);

/** Gets each cell with its index after its data. The cell may be declared as the class that the list makes. */
export type RenderHandler = { render(cell: Container, index: number): void }["render"];

/**
 * Shows a cell for each entry of an array. Only cells in sight exist; while it scrolls, they get other entries.
 * What changes shows at the end of the frame, or as soon as somebody asks for cells or the scroll bar.
 * Event "change" when another index is selected.
 */
export class List extends ScrollArea {
  /** Whether a click selects the cell. */
  selectEnable = false;
  /** True: there is a cell for every entry, also out of sight. */
  allCells = false;

  private _array: readonly unknown[] = [];
  private _template?: CellTemplate;
  private _renderHandler?: RenderHandler;
  private _selectHandler?: (index: number) => void;
  private _selectedIndex = -1;
  private _repeatX?: number;
  private _repeatY?: number;
  private _spaceX = 0;
  private _spaceY = 0;

  private readonly _cells = new Cells(() => this.makeCell());
  private _grid?: CellGrid;
  /** The entries that the cells show, by index. */
  private readonly _shown = new Map<number, unknown>();
  /** True when cells may show what is no longer so. */
  private _stale = false;
  private _nothing?: Label;
  /** False while it still waits for its first entries. */
  private _isGiven = false;
  /** What tells the entries apart, once somebody has asked. */
  private _keys?: readonly unknown[];

  // ---- entries

  /** The entries. Who changes the array itself calls `refresh` after. */
  get array(): readonly unknown[] {
    return this._array;
  }
  set array(value: readonly unknown[] | null | undefined) {
    this._array = value ?? [];
    this._isGiven = true;
    this.refresh();
  }

  /** The words in its middle when there are no entries. A list that still waits for them shows none. */
  get nothing(): string {
    return this._nothing?.text ?? "";
  }
  set nothing(value: string) {
    this.words.text = value;
    this.arrangeLater();
  }

  /** The colour of these words, where the list doesn't lie on parchment. */
  set nothingColor(value: string) {
    this.words.color = value;
  }

  private get words(): Label {
    if (this._nothing) return this._nothing;
    this._nothing = this.addChild(new Label());
    Object.assign(this._nothing, {
      color: "#70524a",
      fontSize: 24,
      align: "center",
      valign: "middle",
      wordWrap: true,
      visible: false,
    });
    return this._nothing;
  }

  /** Whether it was told that there are no entries. */
  get isEmpty(): boolean {
    return this._isGiven && !this._array.length;
  }

  private tellNothing(): void {
    if (!this._nothing) return;
    this._nothing.visible = this.isEmpty;
    if (this._nothing.visible) this._nothing.size(this.width, this.height);
  }

  protected override showData(data: unknown): void {
    if (Array.isArray(data)) this.array = data;
    else if (data) setProperties(this, data as Record<string, unknown>);
  }

  /** Shows all entries anew. */
  refresh(): void {
    this._stale = true;
    this._keys = undefined;
    this.arrangeLater();
  }

  // ---- cells

  get itemRender(): CellTemplate | undefined {
    return this._template;
  }
  set itemRender(value: CellTemplate | undefined) {
    this._template = value;
    this._cells.clear();
    this._shown.clear();
    this.refresh();
  }

  /** Makes a cell, as the list does for itself. */
  makeCell(): Container {
    const template = this._template;
    if (!template) throw new Error(`the list ${this.name} doesn't know what cells to make`);
    const cell = typeof template === "function" ? create(template) : buildNode(template);
    if (typeof template === "function" || template.props?.takesMouse === undefined) cell.takesMouse = true;
    return cell;
  }

  get renderHandler(): RenderHandler | undefined {
    return this._renderHandler;
  }
  set renderHandler(value: RenderHandler | undefined) {
    this._renderHandler = value;
    this.refresh();
  }

  /** The cells that exist, in order. */
  get cells(): Container[] {
    this.arrangeNow();
    return this._cells.entries().map(([, cell]) => cell);
  }

  /** The cell of an entry; nothing while it is out of sight. */
  getCell(index: number): Container | undefined {
    this.arrangeNow();
    return this._cells.at(index);
  }

  /** Cells have marks at their corners, which belong to them. */
  protected override get overhang(): number {
    return 8;
  }

  // ---- places

  /** Cells side by side. The width decides when this isn't set, and when the width is changed later. */
  get repeatX(): number {
    return this._repeatX ?? this.grid.columns;
  }
  set repeatX(value: number | undefined) {
    this._repeatX = value;
    this.arrangeLater();
  }

  /** Cells one below the other. Only in lists that scroll sideways it decides where a cell stands. */
  get repeatY(): number {
    return this._repeatY ?? this.grid.rows;
  }
  set repeatY(value: number | undefined) {
    this._repeatY = value;
    this.arrangeLater();
  }

  get spaceX() {
    return this._spaceX;
  }
  set spaceX(value: number) {
    this._spaceX = value;
    this.arrangeLater();
  }

  get spaceY() {
    return this._spaceY;
  }
  set spaceY(value: number) {
    this._spaceY = value;
    this.arrangeLater();
  }

  private get grid(): CellGrid {
    this.arrangeNow();
    return (this._grid ??= this.makeGrid());
  }

  private makeGrid(): CellGrid {
    const count = this._array.length;
    const { width: cellWidth, height: cellHeight } = count ? this._cells.size : { width: 0, height: 0 };
    return new CellGrid({
      count,
      cellWidth,
      cellHeight,
      spaceX: this._spaceX,
      spaceY: this._spaceY,
      repeatX: this._repeatX,
      repeatY: this._repeatY,
      width: this.hasWidth ? this.width : 0,
      height: this.hasHeight ? this.height : 0,
      way: this.scroll,
    });
  }

  protected override measureWidth(): number {
    return this.grid.size.width;
  }

  protected override measureHeight(): number {
    return this.grid.size.height;
  }

  protected override sizeChanged(): void {
    const shape = this._grid?.shape;
    if (shape && this.hasWidth && this.width !== shape.width) this._repeatX = undefined;
    if (shape && this.hasHeight && this.height !== shape.height) this._repeatY = undefined;
    super.sizeChanged();
  }

  // ---- showing them

  protected override arrange(): void {
    this.renderItems();
  }

  /** Shows the entries. Whoever has to do something before each time puts a function of his own in its place. */
  renderItems(): void {
    const grown = this.grownInFront();
    const grid = this.makeGrid();
    this._grid = grid;
    this.setContentLength(grid.length());
    this.tellNothing();
    if (grown) this.scrollBar.value += grid.start(grown);
    const added = this.coverWindow(grid);
    const stale = this._stale;
    this._stale = false;
    for (const [index, cell] of this._cells.entries()) this.showCell(grid, cell, index, stale || added.has(index));
    if (this._array.length && this._cells.size.height !== grid.shape.cellHeight) this.arrangeLater();
    // what was selected before the first entries came is one of them
    if (this._isGiven && this._selectedIndex >= this._array.length) this.selectedIndex = -1;
  }

  override scrolled(): void {
    super.scrolled();
    const grid = this._grid;
    // what has changed besides shows with the rest, at the end of the frame
    if (!grid || this._stale) return;
    for (const index of this.coverWindow(grid)) this.showCell(grid, this._cells.at(index)!, index, true);
  }

  /** How many entries came in front of those in sight. The player keeps looking at what he looked at. */
  private grownInFront(): number {
    const grid = this._grid;
    const more = this._array.length - (grid?.shape.count ?? 0);
    if (!grid || more <= 0 || more % grid.across || this.scrollBar.value <= 0) return 0;
    const shown = [...this._shown];
    const pushed = shown.every(([index, entry]) => this._array[index + more] === entry);
    return pushed && shown.some(([index, entry]) => this._array[index] !== entry) ? more : 0;
  }

  /** Sees that every entry in sight has a cell; gives the indexes that had none. */
  private coverWindow(grid: CellGrid): Set<number> {
    const room = this.scroll === "horizontal" ? this.width : this.height;
    const [first, end] =
      this.scroll && !this.allCells ? grid.window(this.scrollBar.value, room) : [0, grid.shape.count];
    for (const index of this._shown.keys()) if (index < first || index >= end) this._shown.delete(index);
    return this._cells.cover(this.content, first, end);
  }

  private showCell(grid: CellGrid, cell: Container, index: number, withData: boolean): void {
    const { x, y } = grid.place(index);
    cell.pos(x + cell.pivotX, y + cell.pivotY);
    const entry = this._array[index];
    this._shown.set(index, entry);
    guard(this, this.changeCellState, cell, index === this._selectedIndex, index === this._selectedIndex ? 2 : 0);
    if (withData) guard(this, giveData, cell, entry);
    if (this._renderHandler) guard(this, this._renderHandler, cell, index);
  }

  // ---- selection

  /** Called with the index when another one is selected, also with -1 for none. Setting it lets clicks select. */
  get selectHandler(): ((index: number) => void) | undefined {
    return this._selectHandler;
  }
  set selectHandler(value: ((index: number) => void) | undefined) {
    this._selectHandler = value;
    if (value) this.selectEnable = true;
  }

  /** The selected index; -1 for none. */
  get selectedIndex() {
    return this._selectedIndex;
  }
  set selectedIndex(index: number) {
    if (index === this._selectedIndex) return;
    this._selectedIndex = index;
    this.arrangeLater();
    this.event("change");
    // a listener may have selected another one
    if (index === this._selectedIndex) this._selectHandler?.(index);
  }

  get selectedItem(): unknown {
    return this._array[this._selectedIndex];
  }

  /** Shows whether a cell is selected; its child "selectBox" is there only while it is. `state` is that of a button. */
  changeCellState(cell: Container, selected: boolean, _state: number): void {
    const mark = findChild(cell, "selectBox");
    if (mark) mark.visible = selected;
  }

  protected override makeContent(): Container {
    return super.makeContent().on("click", this, this.clicked);
  }

  private clicked(event: ClickEvent): void {
    const index = this.indexOf(event.target);
    if (index !== undefined && this.selectEnable) this.selectedIndex = index;
  }

  /** The entry in whose cell this is. */
  private indexOf(part: Container): number | undefined {
    return this._cells.entries().find(([, cell]) => cell.contains(part))?.[0];
  }

  override meaningOf(part: Container): unknown {
    this._keys ??= keysOf(this._array);
    return this._keys[this.indexOf(part) ?? -1];
  }

  override subjectOf(part: Container): unknown {
    return this.meaningOf(part);
  }

  // ---- scrolling

  /** The index of the first cell in sight. */
  get startIndex(): number {
    return this.grid.cellAt(this.scrollBar.value);
  }

  /** Scrolls until the entry stands first, or as far as it goes. */
  scrollTo(index: number): void {
    this.scrollBar.value = this.grid.start(index);
  }

  tweenTo(index: number, ms = 300, done?: () => void): void {
    const { scrollBar, grid } = this;
    Tween.to(scrollBar, { value: Math.min(scrollBar.max, grid.start(index)) }, ms, { done });
  }

  override destroy(): void {
    super.destroy();
    this._cells.clear();
  }
}
