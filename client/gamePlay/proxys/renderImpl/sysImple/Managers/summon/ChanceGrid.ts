/*
 * Shows a prize with its picture, stars, camp and odds. Two sources meet here: the item table
 * gives icon and quality for dwBaseId, while stars, camp and odds come with the entry itself. A
 * tap opens the tips of the item.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import type { CardStarList } from "../card/runtime/CardStarList";
import { CardCamp } from "../card/type/CardCamp";
import { showBasePicture } from "../grid/basePicture";
import { QualityType } from "../item/QualityType";
import { ListCell } from "../Others/ListCell";
import { ItemTips } from "../tips/ItemTips";

/** Something that can come of a draw. */
export interface Chance {
  dwBaseId: number;
  dwCount?: number;
  tpl: { star: number; camp: number; oppo: number };
  /** Its odds are told in thousandths of a percent; else in hundredths. */
  summon?: boolean;
}

interface Parts {
  icon: IconApe;
  num: Label;
  patch: Container;
  star: CardStarList;
  camp: Image;
  ctn: Image;
  oppo: Label;
}

const STAR = 27;

/** A prize with its odds. */
export class ChanceGrid extends ListCell<Chance, Parts> {
  protected override prepare(): void {
    const { star, icon } = this.parts;
    star.cellWidth = STAR;
    icon.on("click", this, () => ItemTips.getIns().openId(this.dataSource!.dwBaseId));
  }

  protected override render({ dwBaseId, dwCount = 0, tpl, summon }: Chance): void {
    const { icon, num, patch, star, camp, ctn, oppo } = this.parts;
    const row = QueryTools.getTpl(dwBaseId, "mydb_item_base_tbl_utf8");
    // A count of 1 shows neither number nor patch, and so does a missing one, which is taken as 0.
    num.text = dwCount > 1 ? dwCount : "";
    patch.visible = dwCount > 1;
    icon.resID = row && `${row.icon}.png`;
    star.Star = tpl.star;
    // Camp 0 still has its flag; just a negative number hides it.
    camp.visible = tpl.camp >= 0;
    showBasePicture(camp, CardCamp.getFlagRes(tpl.camp));
    showBasePicture(ctn, QualityType.getHeadIcon(row?.quality ?? 0));
    // An oppo of 1500 reads "1.5%" with summon set, and "15%" without it.
    oppo.text = `${tpl.oppo / (summon ? 1000 : 100)}%`;
  }
}
