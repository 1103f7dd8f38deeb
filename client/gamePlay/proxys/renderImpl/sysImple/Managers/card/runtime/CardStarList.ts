/*
 * Draws a star count as a row of cells, or as a single badge from FIRST_REALM on. A change of Star
 * or cellWidth runs showStars, which sets the array and the width; the list then draws its cells
 * through showStar, which reads the shared _star.
 */
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import type { Container } from "#engine/Container";
import { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { basePicture, showBasePicture } from "../../grid/basePicture";
import { FIRST_REALM, getDescNum, getStarNum, getStarRes } from "../../grid/starRules";
import { partsOf } from "../../Others/ListCell";

interface StarParts {
  star?: Image;
  imgStar?: Image;
  num?: Label;
}

const GREAT_STAR = 10;
const GREAT_SCALE = 1.3;
/** The badge stands in the middle of the room that it takes. */
const BADGE_WIDTH = 145;

/** A hero's stars in a row; who has ascended shows the badge of his realm instead. */
export class CardStarList extends List {
  private readonly _badge = basePicture();
  private _star = 0;
  private _cellWidth = 43;

  constructor() {
    super();
    this.addChild(this._badge);
    this._badge.centerX = 0;
    this._badge.centerY = 0;
    this.renderHandler = this.showStar.bind(this);
  }

  override childrenMade(): void {
    super.childrenMade();
    this.showStars();
  }

  set Star(star: number) {
    if (star === this._star) return;
    this._star = star;
    this.showStars();
  }

  /** The room that a star takes. */
  set cellWidth(width: number) {
    this._cellWidth = width;
    this.showStars();
  }

  private showStars(): void {
    const hasBadge = this._star >= FIRST_REALM;
    const count = hasBadge ? 0 : getStarNum(this._star);
    showBasePicture(this._badge, hasBadge ? `img_feisheng${this._star}.png` : "");
    // The cells' data is empty on purpose: they all look alike and take their look from _star.
    this.array = Array(count).fill({});
    // Five stars of 43 with a spaceX of 2 take 5 * 43 + 4 * 2 = 223. With no stars the gap term
    // turns negative, hence the floor of 0.
    this.width = hasBadge ? BADGE_WIDTH : Math.max(0, count * this._cellWidth + (count - 1) * this.spaceX);
  }

  private showStar(cell: Container): void {
    const { star, imgStar = star, num } = partsOf<StarParts>(cell);
    if (imgStar) {
      showBasePicture(imgStar, getStarRes(this._star));
      // Set both ways, so that a cell used again for a lesser hero shrinks back. The scale grows
      // from 10 on, the number shows only above 10.
      imgStar.scale(this._star >= GREAT_STAR ? GREAT_SCALE : 1);
    }
    if (num) num.text = this._star > GREAT_STAR ? getDescNum(this._star) : "";
  }
}
