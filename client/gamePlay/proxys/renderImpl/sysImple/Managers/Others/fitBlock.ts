import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";

/** Makes a list of a tip as high as its rows, and its block as high as the list needs; without rows the block is hidden. */
export function fitBlock(block: Container, list: List, rows: readonly object[], rowHeight: number): void {
  list.array = [...rows];
  list.height = Math.max(0, rows.length * (rowHeight + list.spaceY) - list.spaceY);
  block.visible = rows.length > 0;
  block.height = list.y + list.height;
}
