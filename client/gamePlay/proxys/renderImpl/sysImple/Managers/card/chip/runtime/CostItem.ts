/*
 * Shows how many curios are chosen against how many are needed, and opens the choice on a press.
 * The count is read from ChipIntenBagTip while rendering, so a changed choice shows only after the
 * cell is rendered again.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { found } from "../../../found";
import { ListCell } from "../../../Others/ListCell";
import type { Chip } from "../chip";

/** The curios that a level takes, and how many of them are chosen; a press chooses them. */
export class CostItem extends ListCell<
  { chip: Chip; need: number },
  { ctn: Container; labName: Label; labCost: Label }
> {
  protected override prepare(): void {
    this.on("click", this, this.choose);
  }

  protected override render({ chip, need }: { chip: Chip; need: number }): void {
    const { ctn, labName, labCost } = this.parts;
    const count = found("ChipIntenBagTip")?.getMe().select.length ?? 0;
    // The icon takes no mouse input of its own, which leaves the press to the cell.
    UITools.showItem(ctn, { dwBaseId: chip.dwBaseId }).mouseEnabled = false;
    labName.text = "消耗古董";
    labCost.text = `${count}/${need}`;
    // With 2 of 3 chosen the text is "2/3" in red; from 3 on it turns green.
    labCost.color = count >= need ? "#3b9063" : "#bc3131";
  }

  private choose(): void {
    if (this.dataSource) found("ChipIntenBagTip")?.getMe().open(this.dataSource.chip);
  }
}
