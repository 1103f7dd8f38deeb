import type { Container } from "../Container";
import { timer } from "../Timer";
import { Box } from "./Box";
import { type Direction, lineUp } from "./lineUp";

/** Keeps its children in a line, also when they come, go or change their size: the base of `HBox` and `VBox`. */
export abstract class LineBox<T = unknown> extends Box<T> {
  /** Where the children stand across the line; left alone, they stay where they were put. */
  private _align?: "start" | "center" | "end";
  private _space = 0;
  private _countHidden = false;
  private _known: Container[] = [];

  protected abstract readonly direction: Direction;

  /** Between two neighbours. */
  get space() {
    return this._space;
  }
  set space(value: number) {
    this._space = value;
    this.changeLater();
  }

  get align() {
    return this._align;
  }
  set align(value: "start" | "center" | "end" | undefined) {
    this._align = value;
    this.changeLater();
  }

  /** True: hidden children keep their room. */
  get countHidden() {
    return this._countHidden;
  }
  set countHidden(value: boolean) {
    this._countHidden = value;
    this.changeLater();
  }

  protected override childrenChanged(): void {
    for (const child of this._known) if (child.parent !== this) child.off("resize", this);
    for (const child of this.children) child.on("resize", this, this.changeLater);
    this._known = [...this.children];
    this.changeLater();
  }

  /** Lays the children out at the end of the frame. */
  changeLater(): void {
    timer.callLater(this, this.changeItems);
  }

  /** Lays them out now if that was still to come. */
  finishChange(): void {
    timer.runCallLater(this, this.changeItems);
  }

  /** Lays the children out; classes with an order of their own put theirs here. */
  changeItems(): void {
    const items = this.sortItem(this.children.filter(child => child.visible || this._countHidden));
    const length = lineUp(items, this.direction, this._space);
    for (const item of items) this.placeAcross(item);
    if (this.direction === "row") this.width = length;
    else this.height = length;
  }

  /** The order in which the children stand in the line; a higher `zOrder` comes later. */
  protected sortItem(items: Container[]): Container[] {
    return items.sort((a, b) => a.zOrder - b.zOrder);
  }

  private placeAcross(item: Container): void {
    if (!this._align) return;
    const share = { start: 0, center: 0.5, end: 1 }[this._align];
    if (this.direction === "row")
      item.y = (this.height - item.height * item.scaleY) * share + item.pivotY * item.scaleY;
    else item.x = (this.width - item.width * item.scaleX) * share + item.pivotX * item.scaleX;
  }
}
