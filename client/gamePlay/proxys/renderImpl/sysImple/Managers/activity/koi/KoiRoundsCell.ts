/*
 * Fills one row of the list of rounds from its activity line: subID 3 gives "第3轮大奖". The prizes
 * come from rwd0, which is split with "|" and ":" given explicitly.
 */
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";

/** The grand prize of a round. */
export class KoiRoundsCell extends ListCell<ActivityLine, { txtRound: Label; listRewards: List }> {
  protected override render({ subID, rwd0 }: ActivityLine): void {
    const { txtRound, listRewards } = this.parts;
    txtRound.text = `第${subID}轮大奖`;
    listRewards.array = ItemTool.splitAsItems(rwd0, "|", ":");
  }
}
