import type { Container } from "#engine/Container";

const LINE = 32;
const MARGIN = 10;

/** Makes a block of a tip as high as the rows of attributes in it. */
export function fitList(block: Container, list: Container, rows: number): void {
  list.height = rows * LINE;
  block.height = list.y + list.height + MARGIN;
}
