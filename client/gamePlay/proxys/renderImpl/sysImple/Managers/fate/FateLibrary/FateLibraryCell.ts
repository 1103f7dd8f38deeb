/*
 * Draws a fate as FateGrid does, then adds the frame for the same entry.
 */
import type { FateEntry } from "../fateEntry";
import { FateGrid, showFrame } from "../runtime/FateGrid";

/** A fate of the catalogue. */
export class FateLibraryCell extends FateGrid {
  protected override render(entry: FateEntry): void {
    super.render(entry);
    showFrame(this.parts.ctn, entry);
  }
}
