import type { Container } from "#engine/Container";
import { ease } from "#engine/ease";
import { Tween } from "#engine/Tween";

const GROWTH = 60;
const PACE = 16;

/** Lets the cells of heroes pop up one after the other. */
export function popIn(cells: readonly Container[]): void {
  for (const [index, cell] of cells.entries()) {
    cell.scale(0);
    Tween.to<Container>(cell, { scaleX: 1, scaleY: 1 }, GROWTH, { delay: PACE * index, ease: ease.backOut });
  }
}
