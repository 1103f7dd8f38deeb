import { ClickEvent } from "./ClickEvent";
import { EventDispatcher } from "./EventDispatcher";
import { type Filter, grayFilter } from "./filters";
import { getPainter, type Painter, type Rect, type View } from "./Painter";
import { timer } from "./Timer";
import { Tween } from "./Tween";

export interface Point {
  x: number;
  y: number;
}

/** Distances to the parent's edges or centre that place a container, kept when the parent changes its size. */
const layoutKeys = ["left", "right", "top", "bottom", "centerX", "centerY"] as const;
type LayoutKey = (typeof layoutKeys)[number];
type Layout = Partial<Record<LayoutKey, number>>;

const bubbling = new Set([
  "click",
  "doubleclick",
  "mousedown",
  "mouseup",
  "mousemove",
  "mouseover",
  "mouseout",
  "mousewheel",
]);

const toRadians = Math.PI / 180;

/**
 * Everything on the stage is a container: a place with a size, children, listeners and a look.
 * It holds the state itself; the painter's view, made when it first comes on the stage, only follows.
 *
 * Events: "added", "removed" (from a parent), "display", "undisplay" (on and off the stage), "resize", and the
 * pointer's "click", "doubleclick", "mousedown", "mouseup", "mousemove", "mouseover", "mouseout", "mousewheel", which bubble.
 */
export class Container extends EventDispatcher {
  name = "";
  /** Anything that its owner wants to remember with it. */
  tag: unknown;
  /** The thing that the control stands for at the moment, when it serves several. With another one it is another thing to press. */
  meaning: unknown;
  /** The thing that a screen shows, when it shows several by turns. A press for one needn't wait until another is answered. */
  subject: unknown;
  /** Each tap counts, also in haste: it asks for the next level, or the page tells that a draw is still under way. */
  goesInSteps = false;
  /** Whoever goes on hammering on what was there before doesn't mean it. That holds for all buttons. */
  needsLook = false;
  destroyed = false;
  readonly children: Container[] = [];

  /** False: neither it nor anything inside takes the pointer. */
  mouseEnabled = true;
  /** True: its empty area lets the pointer through to what lies behind; its children still take it. */
  mouseThrough = false;
  /** The area that takes the pointer, when that isn't the control's own rectangle. */
  hitArea?: Rect;

  protected _view?: View;
  private _parent?: Container;
  private _onStage = false;
  private _x = 0;
  private _y = 0;
  private _width?: number;
  private _height?: number;
  private _scaleX = 1;
  private _scaleY = 1;
  private _rotation = 0;
  private _skewX = 0;
  private _skewY = 0;
  private _pivotX = 0;
  private _pivotY = 0;
  private _anchorX?: number;
  private _anchorY?: number;
  private _alpha = 1;
  private _visible = true;
  private _zOrder = 0;
  /** True once a child had a `zOrder`. */
  private _sorts = false;
  private _takesMouse?: boolean;
  private _disabled = false;
  private _gray = false;
  private _filters: readonly Filter[] = [];
  private _clip?: Rect | true;
  private _mask?: Container;
  private _blend: "normal" | "add" | "multiply" = "normal";
  private _layout?: Layout;
  private _arranging = false;
  private _settling = false;

  // ---- place and size

  get x() {
    return this._x;
  }
  set x(value: number) {
    if (value === this._x) return;
    this._x = value;
    if (this._view) this._view.x = value;
  }

  get y() {
    return this._y;
  }
  set y(value: number) {
    if (value === this._y) return;
    this._y = value;
    if (this._view) this._view.y = value;
  }

  /** The width that was set, else that of the content. It never stretches the content. */
  get width(): number {
    return this._width ?? this.measureWidth();
  }
  set width(value: number | undefined) {
    if (value === this._width || Number.isNaN(value)) return;
    this._width = value;
    this.sizeChanged();
  }

  get height(): number {
    return this._height ?? this.measureHeight();
  }
  set height(value: number | undefined) {
    if (value === this._height || Number.isNaN(value)) return;
    this._height = value;
    this.sizeChanged();
  }

  /** True when a width was set, so that the content no longer decides. */
  get hasWidth() {
    return this._width !== undefined;
  }
  get hasHeight() {
    return this._height !== undefined;
  }

  pos(x: number, y: number): this {
    this.x = x;
    this.y = y;
    return this;
  }

  size(width: number, height: number): this {
    if (width === this._width && height === this._height) return this;
    this._width = width;
    this._height = height;
    this.sizeChanged();
    return this;
  }

  /** How wide the content is. */
  protected measureWidth(): number {
    let right = 0;
    for (const child of this.children)
      if (child._visible) right = Math.max(right, child._x + (child.width - child.pivotX) * Math.abs(child._scaleX));
    return right;
  }

  protected measureHeight(): number {
    let bottom = 0;
    for (const child of this.children)
      if (child._visible) bottom = Math.max(bottom, child._y + (child.height - child.pivotY) * Math.abs(child._scaleY));
    return bottom;
  }

  /** Called when the size changed, by setting it or by new content. */
  protected sizeChanged(): void {
    if (this._anchorX !== undefined || this._anchorY !== undefined) this.movePivot();
    if (this._layout) this.applyLayout();
    for (const child of this.children) if (child._layout) child.applyLayout();
    if (this._clip === true) this._view?.clip(this.clipRect());
    this.tellSize();
    this._parent?.contentChanged();
  }

  /** Called when what is inside takes another room: a container without a size of its own has another one now. */
  protected contentChanged(): void {
    const measured = this._width === undefined || this._height === undefined;
    if (!measured || this._settling) return;
    this._settling = true;
    const matters =
      this._layout || this._anchorX !== undefined || this._anchorY !== undefined || this.hasListener("resize");
    if (matters) this.sizeChanged();
    else this._parent?.contentChanged();
    this._settling = false;
  }

  /** Tells "resize"; at once, unless a subclass gathers several changes. */
  protected tellSize(): void {
    this.event("resize");
  }

  get scaleX() {
    return this._scaleX;
  }
  set scaleX(value: number) {
    this._scaleX = value;
    if (this._view) this._view.scale.x = value;
  }

  get scaleY() {
    return this._scaleY;
  }
  set scaleY(value: number) {
    this._scaleY = value;
    if (this._view) this._view.scale.y = value;
  }

  scale(x: number, y = x): this {
    this.scaleX = x;
    this.scaleY = y;
    return this;
  }

  /** In degrees, like the skews. */
  get rotation() {
    return this._rotation;
  }
  set rotation(value: number) {
    this._rotation = value;
    if (this._view) this._view.rotation = value * toRadians;
  }

  get skewX() {
    return this._skewX;
  }
  set skewX(value: number) {
    this._skewX = value;
    if (this._view) this._view.skew.x = value * toRadians;
  }

  get skewY() {
    return this._skewY;
  }
  set skewY(value: number) {
    this._skewY = value;
    if (this._view) this._view.skew.y = value * toRadians;
  }

  /** The point of the container that lies at x, y; in its own pixels. */
  get pivotX(): number {
    return this._anchorX === undefined ? this._pivotX : this._anchorX * this.width;
  }
  set pivotX(value: number) {
    this._pivotX = value;
    this.movePivot();
  }

  get pivotY(): number {
    return this._anchorY === undefined ? this._pivotY : this._anchorY * this.height;
  }
  set pivotY(value: number) {
    this._pivotY = value;
    this.movePivot();
  }

  /** The pivot as a share of the size: 0.5 puts x, y at the centre. */
  get anchorX() {
    return this._anchorX ?? 0;
  }
  set anchorX(value: number | undefined) {
    this._anchorX = value;
    this.movePivot();
  }

  get anchorY() {
    return this._anchorY ?? 0;
  }
  set anchorY(value: number | undefined) {
    this._anchorY = value;
    this.movePivot();
  }

  private movePivot(): void {
    if (!this._view) return;
    this._view.pivot.x = this.pivotX;
    this._view.pivot.y = this.pivotY;
  }

  get left() {
    return this._layout?.left;
  }
  set left(value: number | undefined) {
    this.setLayout("left", value);
  }
  get right() {
    return this._layout?.right;
  }
  set right(value: number | undefined) {
    this.setLayout("right", value);
  }
  get top() {
    return this._layout?.top;
  }
  set top(value: number | undefined) {
    this.setLayout("top", value);
  }
  get bottom() {
    return this._layout?.bottom;
  }
  set bottom(value: number | undefined) {
    this.setLayout("bottom", value);
  }
  get centerX() {
    return this._layout?.centerX;
  }
  set centerX(value: number | undefined) {
    this.setLayout("centerX", value);
  }
  get centerY() {
    return this._layout?.centerY;
  }
  set centerY(value: number | undefined) {
    this.setLayout("centerY", value);
  }

  private setLayout(key: LayoutKey, value: number | undefined): void {
    const layout: Layout = { ...this._layout, [key]: value };
    this._layout = layoutKeys.some(name => layout[name] !== undefined) ? layout : undefined;
    this.applyLayout();
  }

  /** Places the container by its distances to the parent's edges and centre. */
  private applyLayout(): void {
    // a parent that takes its size from this child would never come to rest
    if (!this._layout || !this._parent || this._arranging) return;
    this._arranging = true;
    this.placeInParent(this._layout, this._parent);
    this._arranging = false;
  }

  private placeInParent(layout: Layout, parent: Container): void {
    const { left, right, top, bottom, centerX, centerY } = layout;
    if (left !== undefined && right !== undefined) this.width = (parent.width - left - right) / (this._scaleX || 1);
    if (top !== undefined && bottom !== undefined) this.height = (parent.height - top - bottom) / (this._scaleY || 1);
    const pivotX = this.pivotX * this._scaleX;
    const pivotY = this.pivotY * this._scaleY;
    if (centerX !== undefined) this.x = (parent.width - this.width * this._scaleX) / 2 + centerX + pivotX;
    else if (left !== undefined) this.x = left + pivotX;
    else if (right !== undefined) this.x = parent.width - right - this.width * this._scaleX + pivotX;
    if (centerY !== undefined) this.y = (parent.height - this.height * this._scaleY) / 2 + centerY + pivotY;
    else if (top !== undefined) this.y = top + pivotY;
    else if (bottom !== undefined) this.y = parent.height - bottom - this.height * this._scaleY + pivotY;
  }

  // ---- look

  /** Kept as it is set, also beyond 0 to 1; clamped when drawn. */
  get alpha() {
    return this._alpha;
  }
  set alpha(value: number) {
    this._alpha = value;
    if (this._view) this._view.alpha = Math.min(1, Math.max(0, value));
  }

  get visible() {
    return this._visible;
  }
  set visible(value: boolean) {
    const visible = Boolean(value);
    if (visible === this._visible) return;
    this._visible = visible;
    if (this._view) this._view.visible = visible;
    this.visibleChanged();
    this._parent?.childrenChanged();
    this._parent?.contentChanged();
  }

  /** Called when `visible` changed. */
  protected visibleChanged(): void {}

  /** Grey, and neither it nor anything inside takes the pointer. */
  get disabled() {
    return this._disabled;
  }
  set disabled(value: boolean) {
    this._disabled = value;
    this.showFilters();
  }

  /** Only looks grey; it still takes the pointer. */
  get gray() {
    return this._gray;
  }
  set gray(value: boolean) {
    if (value === this._gray) return;
    this._gray = value;
    this.showFilters();
  }

  /** Replaced as a whole; the same filter may serve many containers. */
  get filters(): readonly Filter[] {
    return this._filters;
  }
  set filters(value: readonly Filter[] | undefined) {
    this._filters = value ?? [];
    this.showFilters();
  }

  private showFilters(): void {
    this._view?.filterBy(this._gray || this._disabled ? [...this._filters, grayFilter] : this._filters);
  }

  /** Shows only what lies in this rectangle; `true` is the container's own. */
  get clip(): Rect | true | undefined {
    return this._clip;
  }
  set clip(value: Rect | true | undefined) {
    this._clip = value;
    this._view?.clip(this.clipRect());
  }

  /** How far things may hang over the edge before `clip` cuts them off. */
  protected get overhang(): number {
    return 0;
  }

  private clipRect(): Rect | undefined {
    if (this._clip !== true) return this._clip;
    const { overhang: edge } = this;
    return { x: -edge, y: -edge, width: this.width + 2 * edge, height: this.height + 2 * edge };
  }

  /** Shows only what another container covers. */
  get mask() {
    return this._mask;
  }
  set mask(value: Container | undefined) {
    this._mask = value;
    const painter = getPainter();
    if (this._view && painter) this._view.maskBy(value?.needView(painter));
  }

  get blend() {
    return this._blend;
  }
  set blend(value: "normal" | "add" | "multiply") {
    this._blend = value;
    this._view?.blend(value);
  }

  // ---- children

  get parent(): Container | undefined {
    return this._parent;
  }

  /** True while it hangs, through its parents, on the stage; `visible` doesn't matter. */
  get onStage(): boolean {
    return this._onStage;
  }

  get childCount(): number {
    return this.children.length;
  }

  /** Adds a child on top. One that is here already only moves to the top. */
  addChild<T extends Container>(child: T): T {
    return this.addChildAt(child, this.children.length);
  }

  addChildAt<T extends Container>(child: T, index: number): T {
    if (child._parent === this) {
      this.setChildIndex(child, Math.min(index, this.children.length - 1));
      return child;
    }
    child.removeSelf();
    const at = Math.max(0, Math.min(index, this.children.length));
    this.children.splice(at, 0, child);
    child._parent = this;
    if (this._view) this.placeView(child, at);
    if (this._sorts || child._zOrder !== 0) this.sortLater();
    child.applyLayout();
    child.event("added");
    if (child._parent === this && this._onStage) child.enterStage();
    this.childrenChanged();
    this.contentChanged();
    return child;
  }

  addChildren(...children: Container[]): void {
    for (const child of children) this.addChild(child);
  }

  removeChild<T extends Container>(child: T): T {
    const index = this.children.indexOf(child);
    if (index < 0) return child;
    this.children.splice(index, 1);
    child._parent = undefined;
    if (child._view) this._view?.remove(child._view);
    child.event("removed");
    if (child._onStage && !child._parent) child.leaveStage();
    this.childrenChanged();
    this.contentChanged();
    return child;
  }

  removeChildAt(index: number): Container | undefined {
    const child = this.children[index];
    return child && this.removeChild(child);
  }

  removeChildren(from = 0, to = this.children.length): void {
    for (const child of this.children.slice(from, to)) this.removeChild(child);
  }

  removeSelf(): this {
    this._parent?.removeChild(this);
    return this;
  }

  /** The child of this name; nothing when there is none. */
  getChildByName<T extends Container = Container>(name: string): T | undefined {
    return this.children.find(child => child.name === name) as T | undefined;
  }

  getChildAt(index: number): Container | undefined {
    return this.children[index];
  }

  getChildIndex(child: Container): number {
    return this.children.indexOf(child);
  }

  setChildIndex(child: Container, index: number): void {
    const from = this.children.indexOf(child);
    if (from < 0 || from === index) return;
    this.children.splice(from, 1);
    this.children.splice(index, 0, child);
    if (this._view && child._view) this._view.place(child._view, index);
    if (this._sorts) this.sortLater();
    this.childrenChanged();
  }

  /** True when the other container is this one or lies inside it. */
  contains(other: Container | undefined): boolean {
    for (let node = other; node; node = node._parent) if (node === this) return true;
    return false;
  }

  /** Called once a scene or prefab has given it its properties and children. */
  childrenMade(): void {}

  /** Called when children came, went, changed places, or were shown or hidden. */
  protected childrenChanged(): void {}

  /** Siblings with a higher order stand in front; sorted late in the frame. */
  get zOrder() {
    return this._zOrder;
  }
  set zOrder(value: number) {
    if (value === this._zOrder) return;
    this._zOrder = value;
    this._parent?.sortLater();
  }

  private sortLater(): void {
    this._sorts = true;
    timer.callLater(this, this.sortChildren);
  }

  private sortChildren(): void {
    const sorted = [...this.children].sort((a, b) => a._zOrder - b._zOrder);
    if (sorted.every((child, index) => child === this.children[index])) return;
    sorted.forEach((child, index) => {
      this.children[index] = child;
      if (this._view && child._view) this._view.place(child._view, index);
    });
    this.childrenChanged();
  }

  // ---- on the stage

  /** The view that draws this container; made by subclasses that show something of their own. */
  protected makeView(painter: Painter): View {
    return painter.box();
  }

  /** Hands the whole state to a new view. */
  protected showAll(): void {
    const view = this._view;
    if (!view) return;
    view.x = this._x;
    view.y = this._y;
    view.scale.x = this._scaleX;
    view.scale.y = this._scaleY;
    view.rotation = this._rotation * toRadians;
    view.skew.x = this._skewX * toRadians;
    view.skew.y = this._skewY * toRadians;
    this.movePivot();
    view.alpha = Math.min(1, Math.max(0, this._alpha));
    view.visible = this._visible;
    if (this._blend !== "normal") view.blend(this._blend);
    if (this._clip) view.clip(this.clipRect());
    if (this._filters.length || this._gray || this._disabled) this.showFilters();
    if (this._mask) this.mask = this._mask;
  }

  private needView(painter: Painter): View {
    if (!this._view) {
      this._view = this.makeView(painter);
      this.showAll();
      this.children.forEach((child, index) => {
        this.placeView(child, index);
      });
    }
    return this._view;
  }

  private placeView(child: Container, index: number): void {
    const painter = getPainter();
    if (painter && this._view) this._view.place(child.needView(painter), index);
  }

  /** Tells this container and all inside that they are on the stage now; listeners may add and remove on the way. */
  protected enterStage(): void {
    if (this._onStage) return;
    this._onStage = true;
    const painter = getPainter();
    if (painter) this.needView(painter);
    this.displayed();
    this.event("display");
    for (const child of [...this.children]) if (this._onStage && child._parent === this) child.enterStage();
  }

  protected leaveStage(): void {
    if (!this._onStage) return;
    this._onStage = false;
    this.undisplayed();
    this.event("undisplay");
    for (const child of [...this.children]) if (!this._onStage && child._parent === this) child.leaveStage();
  }

  /** Called before "display" is told. */
  protected displayed(): void {}
  protected undisplayed(): void {}

  /** Ends the container and all inside: off its parent, without listeners, timers, tweens and view. */
  destroy(): void {
    if (this.destroyed) return;
    this.removeSelf();
    this.destroyed = true;
    for (const child of [...this.children]) child.destroy();
    timer.clearAll(this);
    Tween.clearAll(this);
    this.offAll();
    this._mask = undefined;
    this._view?.free();
    this._view = undefined;
  }

  // ---- pointer

  /** The meaning of a press on a part, as far as that is the control's matter: a list knows the row. */
  meaningOf(_part: Container): unknown {
    return this.meaning;
  }

  /** What a press on a part is about, however often the screen opens. */
  subjectOf(_part: Container): unknown {
    return this.subject;
  }

  /** Whether the control can be the target of a click. Left alone: when it is made for it, or somebody listens. */
  get takesMouse(): boolean {
    return this._takesMouse ?? (this.madeForMouse() || this.hasMouseListener());
  }
  set takesMouse(value: boolean | undefined) {
    this._takesMouse = value;
  }

  /** True for buttons and other controls that always take the mouse. */
  protected madeForMouse(): boolean {
    return false;
  }

  private hasMouseListener(): boolean {
    for (const type of bubbling) if (this.hasListener(type)) return true;
    return false;
  }

  /** The innermost container that takes the pointer at a point of the parent. */
  hitTest(parentX: number, parentY: number): Container | undefined {
    if (!this._visible || !this.mouseEnabled || this._disabled) return undefined;
    const { x, y } = this.fromParent(parentX, parentY);
    const clip = this._clip && this.clipRect();
    if (clip && !inside(clip, x, y)) return undefined;
    for (let i = this.children.length - 1; i >= 0; i--) {
      const hit = this.children[i].hitTest(x, y);
      if (hit) return hit;
    }
    return !this.mouseThrough && this.takesMouse && this.hitsArea(x, y) ? this : undefined;
  }

  /** Whether a point of its own lies where it takes the pointer. */
  protected hitsArea(x: number, y: number): boolean {
    return this.hitArea ? inside(this.hitArea, x, y) : x >= 0 && y >= 0 && x < this.width && y < this.height;
  }

  /** Tells its listeners; pointer events go on to its parents. */
  override event(type: string, data?: unknown): boolean {
    if (!bubbling.has(type)) return super.event(type, data);
    return this.bubble(data instanceof ClickEvent ? data : new ClickEvent(type, this));
  }

  private bubble(event: ClickEvent): boolean {
    let heard = false;
    let node: Container | undefined = this;
    while (node) {
      const parent: Container | undefined = node._parent;
      if (!event.stopped || node.hearsStopped()) {
        event.currentTarget = node;
        if (node.tell(event)) heard = true;
      }
      node = parent;
    }
    return heard;
  }

  /** True for the stage, which hears every click, also one that was stopped on the way. */
  protected hearsStopped(): boolean {
    return false;
  }

  private tell(event: ClickEvent): boolean {
    return super.event(event.type, event);
  }

  // ---- points

  private fromParent(x: number, y: number): Point {
    const [a, b, c, d] = this.matrix();
    const dx = x - this._x;
    const dy = y - this._y;
    const size = a * d - b * c;
    if (!size) return { x: Number.NaN, y: Number.NaN };
    return { x: (d * dx - c * dy) / size + this.pivotX, y: (a * dy - b * dx) / size + this.pivotY };
  }

  private toParent(x: number, y: number): Point {
    const [a, b, c, d] = this.matrix();
    const dx = x - this.pivotX;
    const dy = y - this.pivotY;
    return { x: a * dx + c * dy + this._x, y: b * dx + d * dy + this._y };
  }

  private matrix(): [number, number, number, number] {
    if (!this._rotation && !this._skewX && !this._skewY) return [this._scaleX, 0, 0, this._scaleY];
    const alongX = (this._rotation + this._skewY) * toRadians;
    const alongY = (this._rotation - this._skewX) * toRadians;
    return [
      Math.cos(alongX) * this._scaleX,
      Math.sin(alongX) * this._scaleX,
      -Math.sin(alongY) * this._scaleY,
      Math.cos(alongY) * this._scaleY,
    ];
  }

  /** Where a point of this container lies on the stage (or in its topmost parent). */
  localToGlobal(point: Point): Point {
    let place = { x: point.x, y: point.y };
    for (let node: Container | undefined = this; node?._parent; node = node._parent)
      place = node.toParent(place.x, place.y);
    return place;
  }

  /** Where a point of the stage lies in this container. */
  globalToLocal(point: Point): Point {
    if (!this._parent) return { x: point.x, y: point.y };
    const place = this._parent.globalToLocal(point);
    return this.fromParent(place.x, place.y);
  }

  /** Where a point of another container lies in this one. */
  fromOther(other: Container, point: Point): Point {
    return this.globalToLocal(other.localToGlobal(point));
  }

  /** Puts a child of anywhere under this container without moving it on the screen. */
  adopt<T extends Container>(child: T): T {
    const place = child._parent ? this.fromOther(child._parent, child) : { x: child.x, y: child.y };
    child.pos(place.x, place.y);
    return this.addChild(child);
  }
}

export const inside = (rect: Rect, x: number, y: number): boolean =>
  x >= rect.x && y >= rect.y && x < rect.x + rect.width && y < rect.y + rect.height;
