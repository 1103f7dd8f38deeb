import type { FateEntry } from "../fateEntry";
import { FateGrid, showFrame } from "./FateGrid";

/** A fate of somebody else's hero. */
export class PartnerFateGrid extends FateGrid {
  protected override render(entry: FateEntry): void {
    super.render(entry);
    showFrame(this.parts.ctn, entry);
  }
}
