import { FateGrid } from "./FateGrid";

/** A fate on the chart of the diviners. */
export class FateDivineGrid extends FateGrid {
  protected override onMouseClick(): void {
    if (this.dataSource?.data) this.openTip(3);
  }
}
