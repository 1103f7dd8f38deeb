/*
 * Fills one row of the reward list with a band of the table: the text for its places and what they
 * bring.
 */
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { fitRewards } from "../arena/fitRewards";
import { showBasePicture } from "../grid/basePicture";
import { ListCell } from "../Others/ListCell";

type Band = RowIn<"mydb_zuduipaihangjl_tbl_utf8">;

/** The reward for whoever stands among the first so many percent. */
export class TeamArenaRankRwdBox extends ListCell<Band, { imgRank: Picture; labRank: Label; listRwd: List }> {
  protected override render({ rankDec, rwd }: Band): void {
    const { imgRank, labRank, listRwd } = this.parts;
    // Bands have no medal, so the label alone tells the places.
    showBasePicture(imgRank, "");
    labRank.text = rankDec;
    fitRewards(listRwd, rwd);
  }
}
