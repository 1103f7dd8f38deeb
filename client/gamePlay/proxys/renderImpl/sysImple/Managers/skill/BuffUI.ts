import type { StatusRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { buffboxUI } from "#ui/buffboxUI";

/** A line that tells of a status. */
export class BuffUI extends buffboxUI {
  setData(row: StatusRow): void {
    this.boxCell.dataSource = row;
    this.height = this.boxCell.height;
  }
}
