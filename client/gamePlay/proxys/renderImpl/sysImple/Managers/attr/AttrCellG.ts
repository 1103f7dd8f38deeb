import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import { type AttrEntry, captionOf, joinLine, valueText } from "./AttrEntry";

/** An attribute of something that may be a gem. */
interface GemAttr {
  attr: AttrEntry;
  twoWord?: boolean;
  isGem?: boolean;
  tpl?: { lev: number };
}

/** Gems below this level have attributes that don't count yet. */
const FULL_LEVEL = 10;

const looks = {
  on: { color: "#ffffff", dot: getFullResUrl("uiACBase", "img_biaoji1.png") },
  off: { color: "#878787", dot: getFullResUrl("uiACBase", "img_biaoji8787.png") },
};

/** An attribute with a dot before it; grey while the gem that gives it is too low. */
export class AttrCellG extends ListCell<GemAttr, { labName: Label; labAttr: Label; imgDian: Picture }> {
  protected override render({ attr, twoWord, isGem, tpl }: GemAttr): void {
    const { labName, labAttr, imgDian } = this.parts;
    labName.text = captionOf({ ...attr, twoWord, showBaseName: false });
    labAttr.text = valueText(attr);
    joinLine(labName, labAttr);
    const { color, dot } = isGem && tpl && tpl.lev < FULL_LEVEL ? looks.off : looks.on;
    labName.color = labAttr.color = color;
    imgDian.skin = dot;
  }
}
