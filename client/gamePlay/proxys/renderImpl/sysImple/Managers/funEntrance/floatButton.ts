import type { Container, Point } from "#engine/Container";
import { Drag } from "#engine/controls/Drag";
import type { Rect } from "#engine/Painter";
import { pointer } from "#engine/Pointer";

interface Floating {
  clicked(): void;
  /** Where the thing may be put; anywhere without it. */
  area?: Rect;
  /** Whoever presses longer doesn't mean a click. */
  patience?: number;
}

/** How far a button may have moved under a finger that only clicked. */
const SLACK = 2;

/** Lets the player put a button elsewhere. */
export function floatButton(button: Container, { clicked, area, patience = Number.POSITIVE_INFINITY }: Floating): void {
  const drag = new Drag(button, { area, alone: true });
  let pressed: Point = { x: 0, y: 0 };
  button.on("mousedown", button, () => {
    pressed = { x: button.x, y: button.y };
    drag.start();
  });
  button.on("click", button, () => {
    if (pointer.heldFor < patience && isNear(button, pressed)) clicked();
  });
}

const isNear = (a: Point, b: Point): boolean => Math.max(Math.abs(a.x - b.x), Math.abs(a.y - b.y)) < SLACK;
