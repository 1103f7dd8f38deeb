import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import { partsOf } from "../../Others/ListCell";

/** Shows on the cards of a list's cells which one is selected. */
export const markSelected =
  (list: List) =>
  (cell: Container, index: number): void => {
    const { card } = partsOf<{ card: Container }>(cell);
    partsOf<{ selectBox: Container }>(card).selectBox.visible = index === list.selectedIndex;
  };
