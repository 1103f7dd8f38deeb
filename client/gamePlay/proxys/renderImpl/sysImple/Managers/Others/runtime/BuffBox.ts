/*
 * Fills one list cell with a status's picture, bracketed name and formatted description, then fits
 * the cell's height to that description.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../ListCell";

interface Buff {
  readonly icon: string;
  readonly name: string;
  readonly desc: string;
}

/** What a status does; as high as its text needs. */
export class BuffBox extends ListCell<Buff, { icon: IconApe; name: Label; desc: HtmlText }> {
  protected override render({ icon, name, desc }: Buff): void {
    const { parts } = this;
    parts.icon.resID = icon;
    parts.name.text = `【${name}】`;
    parts.desc.html = StrTools.formatHTML(desc);
    // Has to come after the text is set, since textHeight measures what the description holds by
    // then.
    this.height = parts.desc.y + parts.desc.textHeight;
  }
}
