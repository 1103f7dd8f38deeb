import { IconGrid } from "./IconGrid";

/** The cell of an item in the bag, where the bag itself handles the clicks. */
export class BagGrid extends IconGrid {
  override clickHandler(): void {}
}
