/*
 * Connects a list cell to the ChipRedoManager panel, which keeps the choice. Marks are asked for
 * and removed by onlyid, while adding hands over the whole curio, so two objects with the same
 * onlyid are marked alike.
 */
import { found } from "../../../found";
import type { Chip } from "../chip";
import { MarkedChipGrid } from "./MarkedChipGrid";

/** A curio that can be taken apart. */
export class ChipRedoGrid extends MarkedChipGrid<Chip> {
  private get panel() {
    return found("ChipRedoManager")!.getMe();
  }

  protected override isMarked({ chipInfo }: Chip): boolean {
    return this.panel.isSelect(chipInfo.onlyid);
  }
  protected override mark(chip: Chip, marked: boolean): void {
    if (marked) this.panel.addSelect(chip);
    else this.panel.delSelect(chip.chipInfo.onlyid);
  }
  protected override tellMore({ dwBaseId }: Chip): void {
    found("ChipTips")?.getMe().openBaseID(dwBaseId);
  }
}
