import { ClickEvent } from "./ClickEvent";
import type { Container, Point } from "./Container";
import { type Stage, stage } from "./Stage";
import { isNear, Tap } from "./Tap";
import { timer, wallClock } from "./Timer";

const doubleClickTime = 300;
/** A finger that stays longer on the screen rests there. */
export const longestTap = 300;
/** So far a finger rolls that taps, in pixels of the page. One that goes further drags. */
export const roll = 10;

/** Turns what finger or mouse do on the page into events of containers. */
export class Pointer {
  /** The container that was pressed and not yet let go. */
  pressed?: Container;
  /** The container under the pointer. */
  over?: Container;
  /** For how many milliseconds the finger pressed that was lifted last, however late a busy page hears of it. */
  heldFor = 0;
  /** The tap whose click is being told; what is done now is done because of it. */
  tapped?: Tap;
  private _cancelled = false;
  /** When the finger came down, and where. */
  private _since = 0;
  private _from: Point = { x: 0, y: 0 };
  private _lastClick?: Tap;
  /** The taps whose places are still watched. */
  private _taps: Tap[] = [];

  constructor(private readonly _stage: Stage) {}

  /** @param time when the finger did that: a busy page hears of it later */
  down(x: number, y: number, time = wallClock()): void {
    const target = this.moveTo(x, y);
    this.pressed = target;
    this._since = time;
    this._from = { x, y };
    this._cancelled = false;
    this.send("mousedown", target);
  }

  move(x: number, y: number): void {
    this.send("mousemove", this.moveTo(x, y));
  }

  /** @param time as with `down` */
  up(x: number, y: number, time = wallClock()): void {
    const target = this.moveTo(x, y);
    const { x: fromX, y: fromY } = this._from;
    // a finger that rolls off a control still means it
    const rolls = !this._cancelled && isNear(this._from, { x, y }, roll / this._stage.pageScale);
    const meant = rolls ? this._stage.hitTest(fromX, fromY) : target;
    this.heldFor = time - this._since;
    const clicked = !this._cancelled && this.pressed === meant;
    this.pressed = undefined;
    this.send("mouseup", target);
    if (!clicked || meant.destroyed) return;
    if (rolls) Object.assign(this._stage, { mouseX: fromX, mouseY: fromY });
    this.click(meant, time);
  }

  /**
   * Another finger has tapped. It counts when the first one is up, as with two quick thumbs, or only rests on the screen;
   * else a hand has touched it while a finger taps or drags.
   */
  tapBeside(x: number, y: number, time = wallClock()): void {
    if (this.pressed && (this._cancelled || time - this._since < longestTap)) return;
    const { mouseX, mouseY } = this._stage;
    Object.assign(this._stage, { mouseX: x, mouseY: y });
    this.heldFor = 0;
    this.click(this._stage.hitTest(x, y), time);
    Object.assign(this._stage, { mouseX, mouseY });
  }

  /** The finger left the screen in a way that is no click. */
  cancel(): void {
    this.cancelClick();
    if (this.pressed) this.send("mouseup", this._stage);
    this.pressed = undefined;
  }

  wheel(x: number, y: number, delta: number): void {
    this.leaveTaps();
    this.send("mousewheel", this.moveTo(x, y), delta);
  }

  /** Called by a drag that has begun: letting go is no click any more, and the pressed container is told "mouseout". */
  cancelClick(): void {
    if (this._cancelled || !this.pressed) return;
    this._cancelled = true;
    this._lastClick = undefined;
    this.leaveTaps();
    this.send("mouseout", this.pressed);
  }

  /** Presses and lets go in one place. */
  tap(x: number, y: number): void {
    this.down(x, y);
    this.up(x, y);
  }

  /**
   * What a tap causes later: when a text has been checked, a request answered, a screen loaded. Until then the tap isn't
   * over, and the finger presses nothing else there; with `covers`, for what lies over everything, nothing anywhere.
   */
  later<Args extends unknown[]>(action: (...args: Args) => void, covers = false): (...args: Args) => void {
    const { tapped } = this;
    const end = tapped?.wait(covers);
    return (...args) => {
      try {
        this.because(tapped, () => action(...args));
      } finally {
        end?.();
      }
    };
  }

  /**
   * What is done when the player agrees to a question that this tap has brought. Until the answer is there, the button
   * that has asked rests too: it would ask again with a price that the first purchase is raising.
   */
  agreed<Args extends unknown[]>(action: (...args: Args) => void): (...args: Args) => void {
    const asker = this.tapped;
    return (...args) => {
      if (asker && this.tapped && asker !== this.tapped) {
        this.tapped.asker = asker;
        if (!this._taps.includes(asker)) this._taps.push(asker);
      }
      action(...args);
    };
  }

  /** Does something because of a tap. */
  because(tap: Tap | undefined, action: () => void): void {
    const before = this.tapped;
    this.tapped = tap;
    try {
      action();
    } finally {
      this.tapped = before;
    }
  }

  /** Whether a tap there counts: what an earlier one has asked for is there, and the player has seen what lies there now. */
  takes(x: number, y: number): boolean {
    return !this.findGuards(new Tap(this._stage, x, y)).length;
  }

  /** Whether something is still to come that a tap has asked for. */
  get waits(): boolean {
    return this._taps.some(({ waits }) => waits);
  }

  /** Whether a finger is on the screen, or was a moment ago. */
  get isBusy(): boolean {
    this.watch();
    return this.pressed !== undefined || this._taps.length > 0;
  }

  /** Whoever has scrolled or dragged something has looked: he only waits for answers. */
  private leaveTaps(): void {
    this._taps = this._taps.filter(({ waits }) => waits);
    for (const tap of this._taps) tap.scroll();
  }

  /** The earlier taps for which this one has to wait. */
  private findGuards(tap: Tap): Tap[] {
    this.watch();
    return this._taps.filter(earlier => earlier.holdsBack(tap));
  }

  private click(target: Container, time: number): void {
    const tap = new Tap(this._stage, this._stage.mouseX, this._stage.mouseY, time, target);
    const guards = this.findGuards(tap);
    for (const guard of guards) guard.repeat(time);
    if (guards.length) return;
    const last = this._lastClick;
    const isSecond = last?.target === target && time - last.time < doubleClickTime && isNear(last, tap);
    this._lastClick = isSecond ? undefined : tap;
    // it takes the place of those that it repeats, and for the others the player has gone on
    this._taps = this._taps.filter(earlier => earlier.waits || !earlier.isRepeatedBy(tap));
    for (const earlier of this._taps) earlier.pressedSince = true;
    this._taps.push(tap);
    this.because(tap, () => this.send("click", target));
    if (isSecond) this.send("doubleclick", target);
    tap.look();
    timer.frameLoop(1, this, this.watch);
  }

  /** Looks what has come under the finger since its last taps. */
  private watch(): void {
    this._taps = this._taps.filter(({ isOver }) => !isOver);
    for (const tap of this._taps) tap.look();
    if (!this._taps.length) timer.clear(this, this.watch);
  }

  /** Finds what lies under the pointer and tells who was entered and left. */
  private moveTo(x: number, y: number): Container {
    this._stage.mouseX = x;
    this._stage.mouseY = y;
    const target = this._stage.hitTest(x, y);
    if (target !== this.over) {
      const left = this.over;
      this.over = target;
      if (left && !left.destroyed) this.send("mouseout", left);
      this.send("mouseover", target);
    }
    return target;
  }

  private send(type: string, target: Container, delta = 0): void {
    target.event(type, new ClickEvent(type, target, this._stage.mouseX, this._stage.mouseY, delta));
  }
}

export const pointer = new Pointer(stage);
