/*
 * Draws one tab of the growth gift window from a GrowthTab, which the manager builds anew whenever
 * its packs or dots change. The cell keeps no state of its own.
 */
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { GrowthGift } from "#client/gamePlay/rules/growthPacks";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import { ListCell } from "../Others/ListCell";
import type { GrowthPack } from "./GrowthPack";

/** A tab: a pack, or the offers for the hero whom the player chooses. */
export interface GrowthTab {
  readonly tpl: GrowthGift;
  /**
   * Missing on the tab of the chosen hero; the manager picks the page to show by this.
   */
  readonly pack?: GrowthPack;
  readonly dot: boolean;
}

interface Parts {
  imgDot: Container;
  imgIcon: Picture;
  imgNormal: Picture;
  selectBox: Picture;
}

export class GrowthGiftOptCell extends ListCell<GrowthTab, Parts> {
  protected override render({ tpl, dot }: GrowthTab): void {
    const { imgDot, imgIcon, imgNormal, selectBox } = this.parts;
    imgDot.visible = dot;
    imgIcon.skin = getFullResUrl("icon", `${tpl.option}.png`);
    imgNormal.skin = getFullResUrl("icon", `${tpl.remarks}.png`);
    // The selected look uses the same picture name as the normal one with "_1" added, so both
    // pictures must exist.
    selectBox.skin = getFullResUrl("icon", `${tpl.remarks}_1.png`);
  }
}
