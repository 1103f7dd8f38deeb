import { ClickEvent } from "./ClickEvent";
import type { Container } from "./Container";
import { type Stage, stage } from "./Stage";
import { wallClock } from "./Timer";

const doubleClickTime = 300;
/** So far apart two quick taps with one finger may lie. */
const sameSpot = 40;

interface Click {
  target: Container;
  time: number;
  x: number;
  y: number;
}

/** Turns what finger or mouse do on the page into events of containers. */
export class Pointer {
  /** The container that was pressed and not yet let go. */
  pressed?: Container;
  /** The container under the pointer. */
  over?: Container;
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
    this.send("mouseout", this.pressed);
  }

  /** Presses and lets go in one place. */
  tap(x: number, y: number): void {
    this.down(x, y);
    this.up(x, y);
  }

  private click(target: Container): void {
    const { mouseX: x, mouseY: y } = this._stage;
    const click = { target, time: wallClock(), x, y };
    const last = this._lastClick;
    const isSecond = last !== undefined && isQuick(last, click);
    // the first has closed what all were meant for, and the next ones would press what lay behind it
    const isLost = isSecond && !last.target.onStage;
    this._lastClick = isLost ? { ...click, target: last.target } : click;
    if (isLost) return;
    this.send("click", target);
    if (isSecond && last.target === target) {
      this._lastClick = undefined;
      this.send("doubleclick", target);
    }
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

/** Whether two clicks are the two taps of an impatient finger. */
const isQuick = (first: Click, second: Click): boolean =>
  second.time - first.time < doubleClickTime && Math.hypot(second.x - first.x, second.y - first.y) < sameSpot;

export const pointer = new Pointer(stage);
