/*
 * Connects a list cell to ChipIntenBagTip: MarkedChipGrid handles the presses, and the tip keeps
 * the choice. The tip must already be findable when a cell is rendered or its box is pressed.
 */
import { found } from "../../../found";
import type { Material } from "../tip/ChipIntenBagTip";
import { MarkedChipGrid } from "./MarkedChipGrid";

/** Something that another curio's next level can take. */
export class ChipIntenBagGrid extends MarkedChipGrid<Material> {
  private get panel() {
    return found("ChipIntenBagTip")!.getMe();
  }

  protected override isMarked(entry: Material): boolean {
    return this.panel.isSelect(entry);
  }
  protected override mark(entry: Material, marked: boolean): void {
    if (marked) this.panel.addSelect(entry);
    else this.panel.delSelect(entry);
  }
  /**
   * Only curios carry chipInfo; an entry without it is a plain item and goes to the item tip.
   */
  protected override tellMore({ dwBaseId, chipInfo }: Material): void {
    if (chipInfo) found("ChipTips")?.getMe().openBaseID(dwBaseId);
    else found("ItemTips")?.getIns().openId(dwBaseId);
  }
}
