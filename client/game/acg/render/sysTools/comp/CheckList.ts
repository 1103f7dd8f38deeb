import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import { List } from "#engine/controls/List";

/** A list whose cells show by their button "selectBtn" whether they are selected. */
export class CheckList extends List {
  override changeCellState(cell: Container, selected: boolean, state: number): void {
    super.changeCellState(cell, selected, state);
    const button = cell.getChildByName<Button>("selectBtn");
    if (button) button.selected = selected;
  }
}
