import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import type { KnownItem } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";

/** A prize that can be put on the wheel. */
export interface WheelPrize extends KnownItem {
  readonly checkMask: boolean;
  /** Chooses it, or takes it back. */
  toggle(): void;
}

/** A prize of the chooser. Its `checkMask` lies over it while it is chosen. */
export class FestDiscJLItemCell extends ListCell<WheelPrize, { ctn: Container; checkMask: Container }> {
  protected override prepare(): void {
    this.on("click", this, () => this.dataSource?.toggle());
  }

  protected override render(prize: WheelPrize): void {
    UITools.showItem(this.parts.ctn, prize).mouseEnabled = false;
  }
}
