/*
 * Draws one camp's bonuses in a cell as high as its rows need. The list is sized first, the line
 * is placed below it, and the cell's height is taken from the line, so these steps must keep their
 * order.
 */
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { showBasePicture } from "../../../grid/basePicture";
import { ListCell } from "../../../Others/ListCell";
import { CardCamp } from "../../type/CardCamp";
import type { CampRow } from "./FmtSumPanel";

interface CampBonuses {
  /** -1 for a line-up of all camps. */
  camp: number;
  fmts: readonly CampRow[];
  /** The line-up has one of them. */
  actived: boolean;
}

interface Parts {
  imgCamp: Image;
  labCamp: Label;
  listFmts: List;
  imgLine: Container;
}

/** For what a line-up has, and what it lacks. */
export const rowColor = (actived: boolean): string => (actived ? "#3b9063" : "#878787");

const ROW = 22;
const MARGIN = 29;

/** The bonuses of a camp. */
export class CampFmtCell extends ListCell<CampBonuses, Parts> {
  protected override render({ camp, fmts, actived }: CampBonuses): void {
    const { imgCamp, labCamp, listFmts, imgLine } = this.parts;
    showBasePicture(imgCamp, CardCamp.getFlagRes(camp));
    imgCamp.visible = camp !== CardCamp.ALL;
    imgCamp.gray = !actived;
    labCamp.text = CardCamp.getFmtName(camp) + (actived ? "(已激活)" : "");
    labCamp.color = rowColor(actived);
    listFmts.array = fmts;
    // There is one gap fewer than rows: three rows with a spaceY of 4 make 66 + 8 = 74, and the
    // line then stands 29 below them.
    listFmts.height = ROW * fmts.length + listFmts.spaceY * (fmts.length - 1);
    imgLine.y = listFmts.y + listFmts.height + MARGIN;
    this.height = imgLine.y + 1;
  }
}
