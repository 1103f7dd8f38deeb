import { STARS } from "#client/gamePlay/rules/gemDungeon";
import type { List } from "#engine/controls/List";

/** Shows which stars of a stage are won; the others are grey. */
export function litStars(list: List, bits: number): void {
  list.array = Array.from({ length: STARS }, (_, star) => star);
  for (const [star, cell] of list.cells.entries()) cell.gray = !((bits >> star) & 1);
}
