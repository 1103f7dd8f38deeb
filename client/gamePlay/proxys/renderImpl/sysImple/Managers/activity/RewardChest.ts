import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import { claimState, showChest } from "../Others/showClaim";

/** A reward that opens like a chest when enough is done. */
export interface ChestLine {
  /** How much that is. */
  readonly goal: number;
  readonly canGet: boolean;
  readonly hasGet: boolean;
  claim(): void;
  /** Shows below the chest what is in it. */
  preview(chest: Container): void;
}

/** A chest on a bar, as the kit's `ChestBar` has them: a click opens it, or shows what is in it. */
export class RewardChest extends ListCell<ChestLine, { btnBox: ScaleButton; imgTipRwd: Container; labCnt: Label }> {
  protected override prepare(): void {
    this.parts.btnBox.on("click", this, this.press);
  }

  protected override render({ goal, canGet, hasGet }: ChestLine): void {
    const { btnBox, imgTipRwd, labCnt } = this.parts;
    showChest(btnBox, imgTipRwd, claimState(canGet, hasGet));
    labCnt.text = goal;
  }

  private press(): void {
    const chest = this.dataSource!;
    if (chest.canGet && !chest.hasGet) chest.claim();
    else this.look(chest);
  }

  protected look(chest: ChestLine): void {
    chest.preview(this);
  }
}
