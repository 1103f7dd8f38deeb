import { ClickEvent } from "./ClickEvent";
import type { Container } from "./Container";
import { type Stage, stage } from "./Stage";
import { wallClock } from "./Timer";

const doubleClickTime = 300;
/** So soon after a tap nobody can have read what it has brought to the same spot. */
const unreadTime = 500;
/** A finger that goes on tapping means it after so long. */
const patience = 1500;
/** So far apart two quick taps with one finger may lie. */
const sameSpot = 40;

/** A finger's tap, while its click is told to all who hear it. */
export interface Tap {
  readonly time: number;
  readonly x: number;
  readonly y: number;
}

interface Click extends Tap {
  readonly target: Container;
  /** What stood on the target. */
  readonly label: string;
  /** It was the second of a double click. */
  readonly isSecond: boolean;
  /** When the finger last came down there in vain. */
  lastTap: number;
}

/** Turns what finger or mouse do on the page into events of containers. */
export class Pointer {
  /** The container that was pressed and not yet let go. */
  pressed?: Container;
  /** The container under the pointer. */
  over?: Container;
  /** The tap whose click is being told; what is done now is done because of it. */
  tapped?: Tap;
  private _cancelled = false;
  private _lastClick?: Click;

  constructor(private readonly _stage: Stage) {}

  down(x: number, y: number): void {
    const target = this.moveTo(x, y);
    this.pressed = target;
    this._cancelled = false;
    this.send("mousedown", target);
  }

  move(x: number, y: number): void {
    this.send("mousemove", this.moveTo(x, y));
  }

  up(x: number, y: number): void {
    const target = this.moveTo(x, y);
    const clicked = !this._cancelled && this.pressed === target;
    this.pressed = undefined;
    this.send("mouseup", target);
    if (clicked && !target.destroyed) this.click(target);
  }

  /** The finger left the screen in a way that is no click. */
  cancel(): void {
    this.cancelClick();
    if (this.pressed) this.send("mouseup", this._stage);
    this.pressed = undefined;
  }

  wheel(x: number, y: number, delta: number): void {
    this.send("mousewheel", this.moveTo(x, y), delta);
  }

  /** Called by a drag that has begun: letting go is no click any more, and the pressed container is told "mouseout". */
  cancelClick(): void {
    if (this._cancelled || !this.pressed) return;
    this._cancelled = true;
    // who drags has looked at what lies there now
    this._lastClick = undefined;
    this.send("mouseout", this.pressed);
  }

  /** Presses and lets go in one place. */
  tap(x: number, y: number): void {
    this.down(x, y);
    this.up(x, y);
  }

  /** What a tap has caused though it is done later, as when a text is checked first. */
  later<Args extends unknown[]>(action: (...args: Args) => void): (...args: Args) => void {
    const { tapped } = this;
    return (...args) => this.because(tapped, () => action(...args));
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

  private click(target: Container): void {
    const { mouseX: x, mouseY: y } = this._stage;
    const [last, time] = [this._lastClick, wallClock()];
    if (last && isSameSpot(last, { time, x, y }) && this.isLost(last, time)) {
      last.lastTap = time;
      return;
    }
    const isSecond = last?.target === target && !last.isSecond && isQuick(last, { time, x, y });
    const click: Click = { target, label: labelOf(target), time, x, y, isSecond, lastTap: time };
    this._lastClick = click;
    this.because(click, () => this.send("click", target));
    if (isSecond) this.send("doubleclick", target);
  }

  /** Whether a tap was meant for what the last one has closed, changed or covered; it would press something else. */
  private isLost(last: Click, time: number): boolean {
    const pause = time - last.lastTap;
    if (pause >= unreadTime || time - last.time >= patience) return false;
    if (!isAsBefore(last)) return pause < doubleClickTime;
    return this._stage.hitTest(last.x, last.y) !== last.target;
  }

  /** Finds what lies under the pointer and tells who was entered and left. */
  private moveTo(x: number, y: number): Container {
    this._stage.mouseX = x;
    this._stage.mouseY = y;
    const target = this._stage.hitTest(x, y) ?? this._stage;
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

/** Whether two taps met the same spot, as far as a finger can. */
export const isSameSpot = (first: Tap, second: Tap): boolean =>
  Math.hypot(second.x - first.x, second.y - first.y) < sameSpot;

/** Whether two clicks are the two taps of an impatient finger. */
const isQuick = (first: Tap, second: Tap): boolean =>
  second.time - first.time < doubleClickTime && isSameSpot(first, second);

const labelOf = (target: Container): string => ("label" in target ? String(target.label) : "");

/** Whether what was clicked still stands there and says the same. */
function isAsBefore({ target, label }: Click): boolean {
  if (!target.onStage || labelOf(target) !== label) return false;
  for (let node: Container | undefined = target; node; node = node.parent) if (!node.visible) return false;
  return true;
}

export const pointer = new Pointer(stage);
