import type { Container } from "#engine/Container";
import type { FateEntry } from "../fateEntry";
import { FateGrid } from "./FateGrid";

/** A fate of the bag, below the cells of a hero. `bg` is the shelf under every five of them. */
export class FateBagGrid extends FateGrid<FateEntry, { bg: Container }> {
  protected override onMouseClick(): void {
    if (this.dataSource?.data) this.openTip(1);
  }
}
