import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { Picture } from "#engine/Picture";
import { SysRef } from "#sys/SysRef";
import { showBasePicture } from "../grid/basePicture";
import { QualityType } from "../item/QualityType";
import { ListCell } from "../Others/ListCell";
import { farmPicture, type SeedRow } from "./farmRows";
import { SeedPanel } from "./SeedPanel";

/** A seed in the quality that it has, for a plot and its land. */
export interface SeedOffer {
  readonly tpl: SeedRow;
  readonly landindex: number;
  readonly landQua: number;
}

interface Parts {
  ctn: Picture;
  icon: IconApe;
  /** The name of the quality, in the list of a seed's qualities. */
  imgQua?: Picture;
}

const EFFECT = "1124";

/** A seed over its plot, or one of its qualities. */
export class SeedCell extends ListCell<SeedOffer, Parts> {
  protected override prepare(): void {
    this.on("click", this, this.tapped);
  }

  protected override render({ tpl, landQua }: SeedOffer): void {
    const { ctn, icon, imgQua } = this.parts;
    showBasePicture(ctn, QualityType.getBigGridBg(tpl.quality - 1));
    icon.resID = tpl.icon;
    if (imgQua) this.showQuality(tpl, imgQua);
    else this.gray = !SysRef.farmManager.grows(tpl, landQua);
  }

  private showQuality({ quality, quaName }: SeedRow, name: Picture): void {
    const { curQua, isRaised } = SeedPanel.getMe();
    name.skin = farmPicture(quaName);
    this.gray = quality !== curQua;
    if (isRaised && quality === curQua) ResGetTools.playSkEffect(this, EFFECT);
  }

  private tapped(): void {
    const panel = SeedPanel.getMe();
    if (this.parts.imgQua) panel.showTip(this.dataSource!.tpl);
    else panel.showMe(this.dataSource!);
  }
}
