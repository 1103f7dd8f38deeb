import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { ItemTool, type KnownItem } from "../item/ItemTool";
import { RewardType } from "../reward/RewardType";

/** What players can choose, by the stages in the table of passes: the first thing that buying the pass brings. */
export function mainRewards(): KnownItem[] {
  const rows = TplTable.getTbl("mydb_ZhanLing_tbl").getTplUnits({ type: RewardType.OP_REWARD });
  const stages = new Map(rows.toReversed().map(row => [row.grade, row]));
  return [...stages.values()].sort((a, b) => a.grade - b.grade).map(({ actRwd }) => ItemTool.splitAsItems(actRwd)[0]);
}
