import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Container } from "#engine/Container";
import type { HtmlText } from "#engine/text/HtmlText";
import { ListCell } from "../Others/ListCell";

/** The word in a line that no lower level has. */
const NEW = "new";
const GAP = 5;

/** A line of what a VIP level brings. */
export class VipDescBox extends ListCell<string, { desc: HtmlText; imgNew: Container }> {
  protected override render(line: string): void {
    const { desc, imgNew } = this.parts;
    desc.html = StrTools.formatHTML(line.replace(NEW, ""));
    imgNew.visible = line.includes(NEW);
    imgNew.x = desc.x + desc.textWidth + GAP;
  }
}
