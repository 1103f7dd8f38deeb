import type { List } from "#engine/controls/List";
import type { ItemInfo } from "../../item/ItemInfo";

const CELL = 106;
/** One row, and two; what doesn't fit there is scrolled to. */
const heights = { one: 146, two: 292 };

/** Shows rewards on a list that is as large as they need. */
export function fitRewards(list: List, items: readonly ItemInfo[], columns: number): void {
  const inRow = Math.min(columns, items.length);
  list.size(inRow * CELL + Math.max(0, inRow - 1) * list.spaceX, items.length > columns ? heights.two : heights.one);
  list.visible = items.length > 0;
  list.array = items;
}
