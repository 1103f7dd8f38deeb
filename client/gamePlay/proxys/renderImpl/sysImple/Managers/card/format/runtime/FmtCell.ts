/*
 * Writes the text of one bonus as HTML at the label's own font size, in the colour that rowColor
 * gives for whether the bonus is active.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { HtmlText } from "#engine/text/HtmlText";
import { ListCell } from "../../../Others/ListCell";
import { rowColor } from "./CampFmtCell";
import type { CampRow } from "./FmtSumPanel";

/** One bonus of a camp. */
export class FmtCell extends ListCell<CampRow, { labDesc: HtmlText }> {
  protected override render({ desc, actived }: CampRow): void {
    const { labDesc } = this.parts;
    labDesc.color = rowColor(actived);
    labDesc.html = StrTools.formatHTML(desc, rowColor(actived), labDesc.fontSize);
  }
}
