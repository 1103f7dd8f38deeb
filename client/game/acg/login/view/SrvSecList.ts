import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import { List } from "#engine/controls/List";

/** The pages of the server list; the chosen one stays pressed. */
export class SrvSecList extends List {
  override changeCellState(cell: Container, selected: boolean, _state: number): void {
    this.selectEnable = true;
    const button = cell.getChildByName<Button>("btnSrvSec");
    if (button) button.selected = selected;
  }
}
