/*
 * Draws one product of a synthesis as a list cell: `render` fills the icon and the dot, then
 * `showStars` lays out the row of stars from the equipment's star value.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import { CardCamp } from "../card/type/CardCamp";
import { getStarNum } from "../grid/starRules";
import type { ItemInfo } from "../item/ItemInfo";
import { ListCell } from "../Others/ListCell";

const STAR_WIDTH = 27;

/** What a synthesis makes: the icon, its stars below, and a dot when it can be made now. */
export class EquipComBox extends ListCell<
  ItemInfo & { tip?: boolean },
  { ctn: Container; imgTip?: Container; listStar: List }
> {
  protected override render(item: ItemInfo & { tip?: boolean }): void {
    const { ctn, imgTip } = this.parts;
    UITools.showItem(ctn, item).canOperate = false;
    // The dot is an optional part, so layouts without one can use this cell too.
    if (imgTip) imgTip.visible = Boolean(item.tip);
    this.showStars(item.equipInfo?.star ?? 0);
  }

  private showStars(star: number): void {
    const { listStar } = this.parts;
    const count = getStarNum(star);
    listStar.array = Array(count).fill({ skin: getFullResUrl("uiACBase", CardCamp.getResByStar(star)) });
    // Fits the row to its stars: three with a gap of 2 take 27 * 3 + 2 * 2 = 85.
    listStar.width = STAR_WIDTH * count + listStar.spaceX * (count - 1);
  }
}
