import type { Container } from "../Container";

export type Direction = "row" | "column";

/** Puts containers side by side or one below the other. Gives the length of the line. */
export function lineUp(items: readonly Container[], direction: Direction, space: number): number {
  let at = 0;
  for (const item of items) {
    if (direction === "row") item.x = at + item.pivotX * item.scaleX;
    else item.y = at + item.pivotY * item.scaleY;
    at += (direction === "row" ? item.width * item.scaleX : item.height * item.scaleY) + space;
  }
  return Math.max(0, at - space);
}
