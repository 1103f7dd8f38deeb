import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Picture } from "#engine/Picture";
import { showBasePicture } from "../grid/basePicture";
import { QualityType } from "../item/QualityType";
import { ListCell } from "../Others/ListCell";
import { farmPicture, type SeedRow } from "./farmRows";

/** A seed, or one of its qualities, to choose from. */
export interface SeedChoice {
  readonly tpl: SeedRow;
  readonly isGray: boolean;
}

/** One of these; the name of the quality stands on cells that have room for it. */
export class AllSeedCell extends ListCell<SeedChoice, { ctn: Picture; icon: IconApe; imgQua?: Picture }> {
  protected override render({ tpl, isGray }: SeedChoice): void {
    const { ctn, icon, imgQua } = this.parts;
    showBasePicture(ctn, QualityType.getBigGridBg(tpl.quality - 1));
    icon.resID = tpl.icon;
    if (imgQua) imgQua.skin = farmPicture(tpl.quaName);
    this.gray = isGray;
  }
}
