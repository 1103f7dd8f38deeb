/*
 * Fills a cell with one line and fits its height to the text, which the panel needs in order to
 * stack such cells.
 */
import type { Container } from "#engine/Container";
import { Box } from "#engine/controls/Box";
import type { HtmlText } from "#engine/text/HtmlText";

/** A line that the assistant has said before. */
export class BeautySpeakCell extends Box<string> {
  protected override showData(words = ""): void {
    const background = this.getChildByName<Container>("imgWords")!;
    const label = this.getChildByName<HtmlText>("labWords")!;
    label.html = words;
    // The gap above the text is kept below it too.
    background.height = label.textHeight + 2 * (label.y - background.y);
    this.height = background.y + background.height;
  }
}
