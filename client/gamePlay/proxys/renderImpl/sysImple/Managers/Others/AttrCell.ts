import { YYBling } from "#client/game/acg/render/sysTools/utils/YYBling";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { type AttrEntry, captionOf, endOf, joinLine, valueText } from "../attr/AttrEntry";
import { AttrType } from "../attr/AttrType";
import { ListCell, partsOf } from "./ListCell";

/** What a scene may give the cell. It shows as much as there is room for. */
interface Parts {
  /** The row's plate, and the attribute's sign in dark and in white. */
  imgBG?: Picture;
  imgIcon?: Picture;
  imgIcon2?: Picture;
  labName?: Label;
  labAttr: Label;
  /** The mark of a value that can't grow, and the arrow of one that can. */
  imgMax?: Picture;
  imgArrow?: Picture;
  /** The value after the next step, and how much more that is. */
  labNextAttr?: Label;
  imgNextArrow?: Container;
  labAddAttr?: Label;
  /** How much more or less, with an arrow. */
  boxAddAttr?: Container;
}

/** From the value to what follows it. */
const GAP = 20;

const pictures = {
  plate: getFullResUrl("uiACBase", "tongjidi.png"),
  litPlate: getFullResUrl("uiACBase", "tongjidi1.png"),
  perfect: getFullResUrl("uiAtlasClip", "pengren", "tx_wanmei.png"),
  utmost: getFullResUrl("uiAtlasClip", "pengren", "tx_jizhi.png"),
  canGrow: getFullResUrl("uiACBase", "upjiantou1.png"),
  canGrowMore: getFullResUrl("uiACBase", "jt_up2.png"),
  more: getFullResUrl("uiACBase", "upjiantou.png"),
  less: getFullResUrl("uiACBase", "downjiantou.png"),
};

/** An attribute in a list: its name and value, and what becomes of it with the next step. */
export class AttrCell extends ListCell<AttrEntry, Parts> {
  /** Of a value that would become less. */
  protected readonly lessColor: string = "#ff0000";

  protected override render(entry: AttrEntry): void {
    const { imgBG, labName, labAttr } = this.parts;
    if (imgBG) imgBG.skin = entry.flag === 1 || entry.flag === 2 ? pictures.litPlate : pictures.plate;
    if (imgBG && entry.noAttr) {
      if (labName) labName.text = "";
      labAttr.text = "";
      return;
    }
    this.showSigns(entry);
    if (labName) this.showNamed(labName, entry);
    else if (entry.noName) this.showValue(entry);
    else labAttr.text = plainText(entry);
    this.showNext(entry);
    this.showChange(entry);
    if (entry.color) labAttr.color = entry.color;
  }

  private showSigns({ type }: AttrEntry): void {
    const { imgIcon, imgIcon2 } = this.parts;
    if (!AttrType.BASE_ATTRS.includes(type)) return;
    if (imgIcon) imgIcon.skin = AttrType.getSimbolRes(type);
    if (imgIcon2) imgIcon2.skin = AttrType.getSimbolRes2(type);
  }

  private showNamed(labName: Label, entry: AttrEntry): void {
    const { labAttr } = this.parts;
    labName.text = captionOf(entry);
    labAttr.text = valueText(entry);
    joinLine(labName, labAttr);
  }

  // ---- rows without a name

  private showValue(entry: AttrEntry): void {
    const { labAttr, imgMax } = this.parts;
    if (imgMax) this.showLimit(imgMax, entry);
    else labAttr.text = valueText(entry);
    blink(this, entry.bling);
  }

  /** Shows that a value has reached its end, or that it can still grow. */
  private showLimit(imgMax: Picture, entry: AttrEntry): void {
    const { labAttr, imgArrow } = this.parts;
    const { value, isMax = 0, isSpe } = entry;
    imgMax.visible = isMax !== 0;
    if (isMax) imgMax.skin = isMax < 0 ? pictures.perfect : pictures.utmost;
    labAttr.text = isMax || !value ? "" : valueText(entry);
    labAttr.color = isSpe ? "#0a85e8" : "#7afb1e";
    if (!imgArrow) return;
    imgArrow.visible = labAttr.text !== "";
    imgArrow.skin = isSpe ? pictures.canGrowMore : pictures.canGrow;
  }

  // ---- the next step

  private showNext({ type, value, nextValue = 0, nextBling }: AttrEntry): void {
    const { labAttr, labNextAttr, imgNextArrow, labAddAttr } = this.parts;
    const next = nextValue ? AttrType.toStr(type, nextValue) : "";
    if (labNextAttr) {
      labNextAttr.visible = nextValue !== 0;
      labNextAttr.text = next;
      blink(labNextAttr, nextBling && nextValue !== 0);
    } else {
      const labAdd = labAttr.getChildByName<Label>("labAdd");
      if (labAdd) labAdd.text = next && `(+${next})`;
    }
    if (labAddAttr) {
      labAddAttr.text = `+${AttrType.toStr(type, nextValue - value)}`;
      labAddAttr.x = endOf(labAttr) + GAP;
    }
    for (const part of [labAddAttr, imgNextArrow]) if (part) showBlinking(part, nextValue !== 0);
  }

  private showChange({ type, value, nextValue = 0, isObserve }: AttrEntry): void {
    const { labAttr, boxAddAttr } = this.parts;
    if (!boxAddAttr) return;
    showBlinking(boxAddAttr, nextValue !== 0 && !isObserve);
    boxAddAttr.x = endOf(labAttr) + GAP;
    const { imgAddArrow, labAddAttr } = partsOf<{ imgAddArrow: Picture; labAddAttr: Label }>(boxAddAttr);
    const grows = nextValue > value;
    imgAddArrow.skin = grows ? pictures.more : pictures.less;
    labAddAttr.text = AttrType.toStr(type, nextValue - value);
    labAddAttr.color = grows ? "#3B9063" : this.lessColor;
  }
}

/** Name and value in one label. */
function plainText(entry: AttrEntry): string {
  const { type, layout = false, showBaseName, prefix = "", deli = " " } = entry;
  return prefix + AttrType.toName(type, layout, showBaseName) + deli + valueText(entry);
}

function blink(part: Container, on = false): void {
  if (on) YYBling.register(part);
  else YYBling.unregister(part);
}

function showBlinking(part: Container, visible: boolean): void {
  part.visible = visible;
  blink(part, visible);
}
