/*
 * Fills a hero's head from four fields of his table row: camp flag, frame, icon and stars, with a
 * ground under the stars of great heroes.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import type { HeroForm } from "#client/gamePlay/rules/heroTables";
import { showBasePicture } from "../../grid/basePicture";
import { QualityType } from "../../item/QualityType";
import { ListCell } from "../../Others/ListCell";
import { CardCamp } from "../type/CardCamp";
import type { CardStarList } from "./CardStarList";

interface Parts {
  imgCamp: Image;
  /** Lies under the star of great heroes. */
  starBg: Image;
  imgQua: Image;
  imgIcon: IconApe;
  star: CardStarList;
}

const GREAT_STAR = 10;

/** The head of a hero as his table has him. */
export class HeadBox extends ListCell<Pick<HeroForm, "star" | "camp" | "quality" | "icon">, Parts> {
  /**
   * The parameter is typed as a whole HeroForm, but the cell's data promises only these four
   * fields, so nothing else of it may be read here.
   */
  protected override render({ star, camp, quality, icon }: HeroForm): void {
    const { imgCamp, starBg, imgQua, imgIcon, star: stars } = this.parts;
    showBasePicture(imgCamp, CardCamp.getGridFlagRes(camp));
    showBasePicture(imgQua, QualityType.getHeadIcon(quality));
    // The ground starts at 10 itself: star 9 hides it, star 10 shows it.
    starBg.visible = star >= GREAT_STAR;
    imgIcon.resID = icon;
    stars.Star = star;
  }
}
