import { Box } from "#engine/controls/Box";
import { create } from "#engine/create";
import { Pool } from "#engine/Pool";
import { stage } from "#engine/Stage";
import { timer } from "#engine/Timer";
import { Label } from "#engine/text/Label";
import type { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";

export interface Comment {
  desc: string;
}

/** A comment on its way. */
interface Rolling {
  label: Label;
  speed: number;
}

const POOL = "barrage";
const FONT_SIZE = 42;
/** So many roll at a time, and so many milliseconds lie between two. */
const MOST = 15;
const PACE = 1500;
/** Comments move in every second frame. */
const STEP = 2;
/** So often a lane is drawn for a comment before it waits for the next turn. */
const ATTEMPTS = 20;

/** The second one has the colour of labels that have none. */
const colors = ["#fdf5c4", "#f0e6d2", "#bee9ff", "#50bc83", "#ffffff"];

/** A whole number from 0 to `most`; both ends come half as often as the others. */
const draw = (most: number): number => Math.round(Math.random() * most);

function makeLabel(): Label {
  const label = new Label();
  Object.assign(label, { anchorY: 0.5, fontSize: FONT_SIZE, stroke: 1, strokeColor: "#000000", mouseEnabled: false });
  return label;
}

/** Comments that roll across the middle of a page, under the windows that open over it. */
export class BarrageManager {
  private readonly _root = new Box();
  private readonly _pages = new Set<ManagerBase>();
  private _queue: Comment[] = [];
  private _rolling: Rolling[] = [];
  /** The last label of each lane. */
  private readonly _lanes = new Map<number, Label>();
  private _laneCount = 0;
  private _top = 0;
  private _height = 0;
  private _runs = false;

  static readonly getMe = single(() => create(BarrageManager));

  constructor() {
    this._root.mouseEnabled = false;
  }

  /** Shows the comments on an open page, or no longer. */
  showByCmder(page: ManagerBase, show: boolean): void {
    if (show) this._pages.add(page);
    else this._pages.delete(page);
    const layer = [...this._pages].at(-1)?.uiLoader?.view?.parent;
    if (layer) layer.addChild(this._root);
    else this._root.removeSelf();
  }

  /** Lets a comment follow those that wait. */
  pushOne(comment: Comment): void {
    if (!this._runs) return this.start([comment]);
    this._queue.push(comment);
    this.wake();
  }

  /** Begins anew with these comments. */
  start(comments: readonly Comment[]): void {
    timer.clearAll(this);
    for (const { label } of this._rolling) this.putBack(label);
    this._rolling = [];
    this._lanes.clear();
    this._queue = [...comments];
    this._top = stage.height / 3;
    this._height = stage.height / 3;
    this._laneCount = 0;
    this._runs = true;
    this.wake();
  }

  private putBack(label: Label): void {
    Pool.put(POOL, label.removeSelf());
  }

  /** The timers rest while there is nothing to roll. */
  private wake(): void {
    if (!timer.has(this, this.next)) timer.loop(PACE, this, this.next);
    if (!timer.has(this, this.move)) timer.frameLoop(STEP, this, this.move);
  }

  private next(): void {
    if (!this._queue.length && !this._rolling.length) return timer.clearAll(this);
    const [comment] = this._queue;
    if (!comment || this._rolling.length >= MOST) return;
    const label = Pool.take<Label>(POOL) ?? makeLabel();
    label.text = comment.desc;
    label.color = colors[draw(colors.length - 1)];
    this._laneCount ||= Math.round(Math.floor(this._height) / label.textHeight);
    const lane = this.findLane();
    // all lanes are busy: it comes with the next turn
    if (lane === undefined) return Pool.put(POOL, label);
    this._queue.shift();
    // nobody runs over the one before him
    const before = this._rolling.find(rolling => rolling.label === this._lanes.get(lane));
    this._lanes.set(lane, label);
    this._root.addChild(label).pos(stage.designWidth, this._top + lane * label.textHeight);
    this._rolling.push({ label, speed: Math.min(1 + draw(5), before?.speed ?? Number.POSITIVE_INFINITY) });
  }

  /** A lane whose last comment has come in whole. */
  private findLane(): number | undefined {
    for (let attempt = 0; attempt < ATTEMPTS; attempt++) {
      const lane = draw(this._laneCount);
      const last = this._lanes.get(lane);
      if (!last?.parent || last.x + last.textWidth < stage.designWidth) return lane;
    }
    return undefined;
  }

  private move(): void {
    this._rolling = this._rolling.filter(({ label, speed }) => {
      if (label.x + label.textWidth < 0) {
        this.putBack(label);
        return false;
      }
      label.x -= speed;
      return true;
    });
  }
}
