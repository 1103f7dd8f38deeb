import type { Container } from "#engine/Container";

const EDGE = 6;

/** Where the middle of something so wide has to be, that nothing of it is cut off at the sides. */
export function stayInside(layer: Container, x: number, width: number): number {
  const half = width / 2 + EDGE;
  return Math.min(Math.max(x, half), layer.width - half);
}
