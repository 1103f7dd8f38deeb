import { readPairs } from "#client/game/resource/format/lists";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { fitRewards } from "../../../arena/fitRewards";
import { showBasePicture } from "../../../grid/basePicture";
import { ListCell } from "../../../Others/ListCell";
import { RankType } from "../../../rank/RankType";

/** What a rank brings. */
export interface RankReward {
  tpl: RowIn<"mydb_wushentanjiangli_tbl_utf8">;
}

/** The ranks count up to the champion; those from here on have a medal. */
const MEDAL = 5;
const CHAMPION = 6;

/** What a rank of the battlefield brings. */
export class RwdRankBox extends ListCell<RankReward, { labRank: Label; imgRank: Picture; rwd: List }> {
  protected override render({ tpl: { rank, desc, rwd } }: RankReward): void {
    const { parts } = this;
    const hasMedal = rank >= MEDAL;
    parts.labRank.text = hasMedal ? "" : desc;
    showBasePicture(parts.imgRank, (hasMedal && RankType.getRankBigIcon(CHAMPION + 1 - rank)) || "");
    fitRewards(parts.rwd, rwd === "0" ? [] : readPairs(rwd));
  }
}
