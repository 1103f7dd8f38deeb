import { BmpFontLabel } from "#client/customUI/BmpFontLabel";
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { Container } from "#engine/Container";
import { basePicture, showBasePicture } from "./basePicture";
import type { GridBase } from "./GridBase";
import { FIRST_REALM, getDescNum, getRealmRes, getStarNum, getStarRes } from "./starRules";

/** How the stars of a kind of item stand at the lower edge of its cell. */
export interface StarStyle {
  width: number;
  height: number;
  /** Between two stars; they overlap. */
  space: number;
  /** How far the row hangs over the cell's edge. */
  drop: number;
  /** Whether the great star tells its number. */
  numbers?: boolean;
  /** Whether the highest levels have a badge instead of stars. */
  realms?: boolean;
}

const FIRST_NUMBER = 11;
const NUMBERED_SCALE = 1.3;
/** The font's letters are larger than a star has room for. */
const LETTER_SCALE = 0.6;

const badge = { wider: 3, height: 59.5, offset: -2, drop: 9 };

/** The stars of an item, in the middle of its cell's lower edge. */
export class StarRow extends Container {
  private readonly _pictures: Image[] = [];
  private _number?: BmpFontLabel;

  constructor(private readonly _cell: Pick<GridBase, "gridWidth" | "gridHeight" | "markScale">) {
    super();
  }

  /** Shows the stars of a level; none for 0. */
  show(level: number, style: StarStyle): void {
    const asBadge = style.realms && level >= FIRST_REALM;
    const count = asBadge ? 1 : getStarNum(level);
    while (this._pictures.length < count) this._pictures.push(this.addChild(makeStar()));
    this._pictures.forEach((picture, index) => {
      picture.visible = index < count;
    });
    if (asBadge) this.placeBadge(level);
    else this.placeStars(level, count, style);
    this.showNumber(style.numbers && !asBadge && level >= FIRST_NUMBER ? getDescNum(level) : "");
  }

  private placeStars(level: number, count: number, { width, height, space, drop, numbers }: StarStyle): void {
    const { gridWidth, gridHeight, markScale } = this._cell;
    const step = (width + space) * markScale;
    const middle = gridHeight + (drop - height / 2) * markScale;
    const scale = markScale * (numbers && level >= FIRST_NUMBER ? NUMBERED_SCALE : 1);
    for (let i = 0; i < count; i++) {
      const star = this._pictures[i];
      showBasePicture(star, getStarRes(level));
      star.size(width, height).scale(scale);
      star.pos(gridWidth / 2 + (i - (count - 1) / 2) * step, middle);
    }
  }

  /** The badge of an ascended hero goes across the whole cell. */
  private placeBadge(level: number): void {
    const { gridWidth, gridHeight, markScale } = this._cell;
    const height = badge.height * markScale;
    const [picture] = this._pictures;
    showBasePicture(picture, getRealmRes(level));
    picture.size(gridWidth + badge.wider, height).scale(1);
    picture.pos(gridWidth / 2 + badge.offset, gridHeight + badge.drop * markScale - height / 2);
  }

  private showNumber(text: string): void {
    if (text) this._number ??= this.makeNumber();
    if (!this._number) return;
    this._number.text = text;
    this._number.pos(this._pictures[0].x, this._pictures[0].y);
  }

  private makeNumber(): BmpFontLabel {
    const label = new BmpFontLabel();
    label.font = "num_star";
    label.anchorX = label.anchorY = 0.5;
    return this.addChild(label).scale(LETTER_SCALE);
  }
}

function makeStar(): Image {
  const star = basePicture();
  star.anchorX = star.anchorY = 0.5;
  return star;
}
