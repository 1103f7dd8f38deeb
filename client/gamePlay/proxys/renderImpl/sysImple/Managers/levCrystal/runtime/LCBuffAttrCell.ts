/*
 * Draws one line of the bonus list: the attribute's icon, its name, and its value with the share
 * of the stars in green behind it.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import type { Pair } from "#client/game/resource/format/lists";
import type { Picture } from "#engine/Picture";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { AttrType } from "../../attr/AttrType";
import { ListCell } from "../../Others/ListCell";

/** An attribute, and how much of it comes from stars. */
export interface BonusAttr extends Pair {
  bonus: number;
}

const SIZE = 30;

/** What heroes have of an attribute by the crystal: "460(+20)". */
export class LCBuffAttrCell extends ListCell<BonusAttr, { imgIcon: Picture; labName: Label; labAttr: HtmlText }> {
  /**
   * The two numbers are written side by side and never added up here. AttrType writes both by the
   * same type, so value and bonus always look alike.
   */
  protected override render({ type, value, bonus }: BonusAttr): void {
    const { imgIcon, labName, labAttr } = this.parts;
    imgIcon.skin = AttrType.getSimbolRes(type);
    labName.text = AttrType.toName(type, false);
    labAttr.html =
      RTTool.cStr(AttrType.toStr(type, value), "#493333", SIZE) +
      RTTool.cStr(`(+${AttrType.toStr(type, bonus)})`, "#3b9063", SIZE);
  }
}
