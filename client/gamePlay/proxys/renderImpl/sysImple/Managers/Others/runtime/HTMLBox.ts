/*
 * Puts a list entry's rich text into the cell's `desc` part, aligned left unless the entry sets
 * `right`.
 */
import type { HtmlText } from "#engine/text/HtmlText";
import { ListCell } from "../ListCell";

/** A rich text in a list. */
export class HTMLBox extends ListCell<{ desc: string; right?: boolean }, { desc: HtmlText }> {
  protected override render({ desc, right }: { desc: string; right?: boolean }): void {
    this.parts.desc.html = desc;
    this.parts.desc.align = right ? "right" : "left";
  }
}
