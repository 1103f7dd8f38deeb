import type { ClickEvent } from "../ClickEvent";
import type { Container } from "../Container";
import { timer } from "../Timer";
import { Box } from "./Box";
import { Button, type ButtonLook } from "./Button";
import { type Direction, lineUp } from "./lineUp";

const lookKeys = [
  "skin",
  "stateNum",
  "sizeGrid",
  "labelFont",
  "labelSize",
  "labelColors",
  "labelStroke",
  "labelStrokeColor",
] as const satisfies readonly (keyof ButtonLook)[];

/**
 * Buttons of which one is selected: the base of tab bars and radio groups.
 * All buttons among its children are items; they stand where the scene put them until items are added or taken out.
 * Event "change" when another index is selected.
 */
export class ItemGroup extends Box implements ButtonLook {
  /** Called with the index when another one is selected, also with -1 for none. */
  selectHandler?: (index: number) => void;

  /** How the items look that it makes itself. */
  skin?: string;
  stateNum?: number;
  sizeGrid?: string;
  labelFont?: string;
  labelSize?: number;
  labelColors?: string;
  labelStroke?: number;
  labelStrokeColor?: string;

  private _items: Button[] = [];
  private _selectedIndex = -1;
  private _labels?: string;
  private _space = 0;
  private _direction: Direction = "row";

  // ---- items

  get items(): readonly Button[] {
    timer.runCallLater(this, this.showLabels);
    return this._items;
  }

  /** Adds an item behind the others; a text makes a new one. */
  addItem(item: Button | string): Button {
    const button = typeof item === "string" ? this.makeItem(item) : item;
    button.name ||= `item${this._items.length}`;
    this.addChild(button);
    this.placeItems();
    return button;
  }

  delItem(item: Button): void {
    this.removeChild(item);
    this.placeItems();
  }

  protected createButton(): Button {
    return new Button();
  }

  private makeItem(label: string): Button {
    const button = this.createButton();
    for (const key of lookKeys) if (this[key] !== undefined) Object.assign(button, { [key]: this[key] });
    button.label = label;
    // its picture may still come
    button.on("resize", this, this.placeItems);
    return button;
  }

  /** The items' texts, separated by commas. Items that are missing are made. */
  get labels(): string {
    return this.items.map(item => item.label).join();
  }
  set labels(value: string) {
    this._labels = value;
    // their look and the scene's own items may still come
    timer.callLater(this, this.showLabels);
  }

  private showLabels(): void {
    for (const [index, label] of (this._labels?.split(",") ?? []).entries()) {
      const item = this._items[index];
      if (item) item.label = label;
      else this.addItem(label);
    }
  }

  protected override childrenChanged(): void {
    const selected = this._items[this._selectedIndex];
    const buttons = this.children.filter(child => child instanceof Button);
    for (const item of this._items) if (item.parent !== this) item.off("click", this, this.itemClicked);
    for (const button of buttons) button.on("click", this, this.itemClicked);
    const staying = this._items.filter(item => item.parent === this);
    this._items = [...staying, ...buttons.filter(button => !staying.includes(button))];
    if (selected && !this._items.includes(selected)) this.selectedIndex = -1;
    else if (selected) this._selectedIndex = this._items.indexOf(selected);
    this.initItems();
  }

  /** Shows which item is selected; called whenever items came or went. */
  initItems(): void {
    for (const index of this._items.keys()) this.setSelect(index, index === this._selectedIndex);
  }

  // ---- places

  get space() {
    return this._space;
  }
  set space(value: number) {
    this._space = value;
    this.placeItems();
  }

  get direction() {
    return this._direction;
  }
  set direction(value: Direction) {
    this._direction = value;
    this.placeItems();
  }

  /** Puts the items that aren't hidden side by side. */
  placeItems(): void {
    lineUp(
      this._items.filter(item => item.visible),
      this._direction,
      this._space,
    );
    this.contentChanged();
  }

  // ---- selection

  /** The selected item. */
  get selection(): Button | undefined {
    return this.items[this._selectedIndex];
  }
  set selection(item: Button | undefined) {
    this.selectedIndex = item ? this.items.indexOf(item) : -1;
  }

  /** The selected index; -1 for none. It may be set before the items are there. */
  get selectedIndex() {
    return this._selectedIndex;
  }
  set selectedIndex(value: number) {
    const index = value < 0 || (this._items.length && value >= this._items.length) ? -1 : value;
    if (index === this._selectedIndex) return;
    const before = this._selectedIndex;
    this._selectedIndex = index;
    this.setSelect(before, false);
    this.setSelect(index, true);
    this.event("change");
    // a listener may have gone back to the item before
    if (index === this._selectedIndex) this.selectHandler?.(index);
  }

  /** Shows an item as selected or not. */
  setSelect(index: number, selected: boolean): void {
    const item = this._items[index];
    if (item) item.selected = selected;
  }

  private itemClicked(event: ClickEvent): void {
    this.selection = event.currentTarget as Container as Button;
  }
}
