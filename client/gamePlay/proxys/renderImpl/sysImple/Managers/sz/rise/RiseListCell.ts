/*
 * Adds a tick box to the row of a piece and keeps the tick in step with the entry's `select`. A
 * tick counts only after the list has room for it and, for a piece with levels, after the player
 * agrees.
 */
import type { CheckBox } from "#engine/controls/CheckBox";
import { found } from "../../found";
import { MessageBox } from "../../messageBox/MessageBox";
import type { DivineItem } from "../piece";
import { SZListCell } from "../runtime/SZListCell";

/** A piece that another one can use up, and whether it is chosen for that. */
export type RiseEntry = DivineItem & { select: boolean };

/** Its row. */
export class RiseListCell extends SZListCell<{ checkBox: CheckBox }> {
  protected override prepare(): void {
    super.prepare();
    this.parts.checkBox.on("click", this, this.onClick);
  }

  protected override render(piece: DivineItem): void {
    super.render(piece);
    this.parts.checkBox.selected = (piece as RiseEntry).select;
  }

  private onClick(): void {
    const { checkBox } = this.parts;
    const entry = this.dataSource as RiseEntry;
    const unselect = () => {
      checkBox.selected = false;
    };
    const select = () => {
      entry.select = true;
    };
    // The box has already changed when this runs, but the entry has not. `checkSelect` therefore
    // counts the earlier choices alone: with one chosen a second passes, with two a third is
    // unticked.
    if (!checkBox.selected) entry.select = false;
    else if (!found("RiseListTips")?.getMe().checkSelect()) unselect();
    else if (entry.swhislev) MessageBox.showMsg("该神装已强化，是否继续操作", select, unselect);
    else select();
  }
}
