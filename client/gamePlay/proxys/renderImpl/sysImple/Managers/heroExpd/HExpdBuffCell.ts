/*
 * Shows one rare item as a card in a list, and offers what its screens need to handle such cards.
 * The named parts inside boxRoot are gathered once in prepare, and render then fills them from the
 * item's table row. Choosing isn't decided here: the button starts hidden, and the screen with the
 * choice shows it and scales the root.
 */
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { CardCamp } from "../card/type/CardCamp";
import { showBasePicture } from "../grid/basePicture";
import { ListCell, partsOf } from "../Others/ListCell";
import type { RareItem } from "./HeroExpdManager";

interface RootParts {
  imgQuality: Image;
  imgIcon: Image;
  labName: Label;
  htmlDesc: HtmlText;
  imgTarget: Image;
  btnSelect: Container;
}

/** The signs of the jobs; behind them come the camps. */
const jobSigns = ["img_quanbu.png", "img_tan.png", "img_zhan.png", "img_fa.png", "img_fu.png"];
const picture = (file: string): string => getFullResUrl("uiAtlasClip", "yuanzheng", file);

/** A rare item as a card. */
export class HExpdBuffCell extends ListCell<RareItem, { boxRoot: Container }> {
  // whom an item helps
  static readonly ALL = 0;
  /**
   * The values up to SCHOLAR are positions in jobSigns, and those from FIRE on are counted from
   * FIRE for the camp flags, so neither group can be reordered alone.
   */
  static readonly TANK = 1;
  static readonly WAR = 2;
  static readonly WIZ = 3;
  static readonly SCHOLAR = 4;
  static readonly FIRE = 5;
  static readonly WATER = 6;
  static readonly WIND = 7;
  static readonly RAIDEN = 8;
  static readonly DARK = 9;
  static readonly LIGHT = 10;
  static readonly LEV3_ALL = 11;

  private _root!: RootParts;

  static getTarTypeRes(target: number): string {
    // Target 3 gives the fourth sign, img_fa.png. Target 7 lies past the end of jobSigns and asks
    // for camp flag 7 - 5 = 2.
    return jobSigns[target] ?? CardCamp.getFlagRes(target - HExpdBuffCell.FIRE);
  }

  /** Whether something is part of such a card. */
  static holds(part: Container): boolean {
    // Starts with the part itself, so a tap on the bare card counts as well; without a card up to
    // the topmost parent the answer is false.
    for (let box: Container | undefined = part; box; box = box.parent) if (box instanceof HExpdBuffCell) return true;
    return false;
  }

  protected override prepare(): void {
    this._root = partsOf<RootParts>(this.parts.boxRoot);
    // Render never touches this again, so a screen that shows the button must also hide it.
    this._root.btnSelect.visible = false;
  }

  protected override render({ tpl }: RareItem): void {
    const { imgQuality, imgIcon, labName, htmlDesc, imgTarget } = this._root;
    imgQuality.skin = picture(`img_pinzhi${tpl.quality}.png`);
    imgIcon.skin = picture(tpl.icon);
    labName.text = tpl.name;
    htmlDesc.html = StrTools.formatHTML(tpl.desc);
    showBasePicture(imgTarget, HExpdBuffCell.getTarTypeRes(tpl.targetType));
  }

  get btnSelect(): Container {
    return this._root.btnSelect;
  }
  /** What moves and grows of it; the effect of the chosen card lies at its back. */
  get root(): Container {
    return this.parts.boxRoot;
  }
}
