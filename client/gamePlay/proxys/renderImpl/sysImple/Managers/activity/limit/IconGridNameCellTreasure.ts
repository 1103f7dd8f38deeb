import type { Label } from "#engine/text/Label";
import { type ClickableItem, IconGridNameCellL } from "../../Others/IconGridNameCellL";

/** One of the treasures of which the player chooses the one that he wants most. */
export interface WantedTreasure extends ClickableItem {
  /** A few words about it. */
  readonly remark: string;
  readonly isChosen: boolean;
}

/** The chosen treasure tells about itself when it is pressed; the others are grey, and a press chooses them. */
export class IconGridNameCellTreasure extends IconGridNameCellL<WantedTreasure, { heroName: Label }> {
  protected override render(treasure: WantedTreasure): void {
    super.render(treasure);
    const { ctn, heroName } = this.parts;
    heroName.text = treasure.remark;
    ctn.mouseEnabled = treasure.isChosen;
    ctn.gray = !treasure.isChosen;
  }
}
