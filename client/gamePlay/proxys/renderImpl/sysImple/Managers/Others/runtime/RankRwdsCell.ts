import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import type { ItemInfo } from "../../item/ItemInfo";
import { ListCell } from "../ListCell";
import { showMedal } from "./medals";

interface RankRewards {
  rank: number;
  /** Such as "4-10"; the rank itself when there is none. */
  rankDesc?: string;
  rwds: readonly ItemInfo[];
}

/** What a rank, or a range of ranks, is rewarded with. */
export class RankRwdsCell extends ListCell<RankRewards, { imgRank?: Picture; labRank: Label; rwds: List }> {
  protected override render({ rank, rankDesc }: RankRewards): void {
    const { imgRank, labRank } = this.parts;
    const hasMedal = showMedal(imgRank, rank);
    if (hasMedal) labRank.text = "";
    else labRank.text = imgRank && rank <= 0 ? "暂无排名" : rankDesc || rank;
  }
}
