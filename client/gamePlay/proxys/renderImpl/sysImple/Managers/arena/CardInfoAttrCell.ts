/*
 * Draws one attribute as a sign, a name and a value, all in the look that its value selects.
 */
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { joinLine } from "../attr/AttrEntry";
import { type Attr, AttrType } from "../attr/AttrType";
import { showBasePicture } from "../grid/basePicture";
import { ListCell } from "../Others/ListCell";

interface Parts {
  imgSign: Picture;
  labName: Label;
  labAttr: Label;
}

const looks = [
  { color: "#878787", sign: "img_biaoji.png" },
  { color: "#ffffff", sign: "img_biaoji1.png" },
];

/** An attribute of a hero; one that he lacks is grey. */
export class CardInfoAttrCell extends ListCell<Attr, Parts> {
  protected override render({ type, value }: Attr): void {
    const { imgSign, labName, labAttr } = this.parts;
    // The comparison gives 0 or 1 as the index: a value of 0 takes the grey look, and any other,
    // even a negative one, takes the white.
    const { color, sign } = looks[Number(value !== 0)];
    showBasePicture(imgSign, sign);
    labName.color = labAttr.color = color;
    labName.text = `${AttrType.toName(type)}:`;
    labAttr.text = AttrType.toStr(type, value);
    joinLine(labName, labAttr);
  }
}
