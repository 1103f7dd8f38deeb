import { type ChipEntry, ChipItemGrid } from "./ChipItemGrid";

/** The same beside the cabinet: who has it shows only where it stands in a cabinet. */
export class ChipItemGridC extends ChipItemGrid {
  protected override wearerOf(chip: ChipEntry): number {
    return chip.chipInfo?.posy === -1 ? super.wearerOf(chip) : 0;
  }
}
