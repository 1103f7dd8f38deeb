/*
 * Draws one defender in the cart's detail window: type, quality, portrait, level and stars.
 * EscortDetai builds the Defender entries with their table rows already looked up, so the cell
 * only reads them.
 */
import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { StarGround } from "../arena/StarGround";
import type { CardStarList } from "../card/runtime/CardStarList";
import { CardCamp } from "../card/type/CardCamp";
import { showBasePicture } from "../grid/basePicture";
import { QualityType } from "../item/QualityType";
import { ListCell } from "../Others/ListCell";

/** A hero who defends a cart. */
export interface Defender {
  index: number;
  cardId: number;
  cardlev: number;
  /**
   * Has to be present, since render takes its fields apart without a check.
   */
  tpl: RowIn<"mydb_cardobj_tbl">;
}

interface Parts {
  imgType: Picture;
  imgQuality: Picture;
  imgHead: EditorImg;
  labLev: Label;
  listStar: CardStarList;
  starBg: Picture;
}

/** A hero with his level and his stars, or the badge of his realm. */
export class EscortDetaiCardBox extends ListCell<Defender, Parts> {
  private _ground!: StarGround;

  protected override prepare(): void {
    // Joins the star background to the star list; render then tells both of them the same star
    // value.
    this._ground = new StarGround(this.parts.starBg, this.parts.listStar);
  }

  protected override render({ cardlev, tpl: { star, camp, quality, icon } }: Defender): void {
    const { imgType, imgQuality, imgHead, labLev, listStar } = this.parts;
    showBasePicture(imgType, CardCamp.getGridFlagRes(camp));
    showBasePicture(imgQuality, QualityType.getHeadIcon(quality));
    // Some icons in the table carry their ending and some don't: "a" becomes "a.png", while
    // "a.png" stays.
    imgHead.resID = icon.includes(".png") ? icon : `${icon}.png`;
    labLev.text = cardlev;
    listStar.Star = star;
    this._ground.show(star);
  }
}
