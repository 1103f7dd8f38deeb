/*
 * Fills a row with the text of a reward record and with its items, which readReward takes out of
 * the record before fitRewards puts them into the list.
 */
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { fitRewards } from "../../../arena/fitRewards";
import { ListCell } from "../../../Others/ListCell";
import { readReward } from "./ZhuwangRank";

type Reward = RowIn<"mydb_zhuwangjiangli_tbl_utf8">;

/** What a part of the ranking brings at the end of the season. */
export class ZhuwangRankRwdCell extends ListCell<Reward, { labRank: Label; listItem: List }> {
  protected override render(reward: Reward): void {
    const { labRank, listItem } = this.parts;
    labRank.text = reward.rwdDesc;
    fitRewards(listItem, readReward(reward));
  }
}
