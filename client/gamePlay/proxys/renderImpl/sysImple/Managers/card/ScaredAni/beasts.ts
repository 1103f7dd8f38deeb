import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { beastAttributes, beastRow } from "#client/gamePlay/rules/companions";
import type { BeastLevel, BeastRank } from "#client/gamePlay/rules/companionTables";
import { CardCamp } from "../type/CardCamp";

/** A sacred beast as the server tells it. */
export type Beast = netData.Body<netData.pbSaintMonsterCellInfo>;

/** The beast of a camp, at its beginning when nothing was told of it. */
export const beastOf = (beasts: ReadonlyMap<number, Beast>, camptype: number): Beast =>
  beasts.get(camptype) ?? { camptype };

export const levelRow = (camp: number, level: number): BeastLevel | undefined =>
  QueryTools.findTpl(beastRow(camp, level), "mydb_shengshou_tbl");
export const rankRow = (camp: number, rank: number): BeastRank | undefined =>
  QueryTools.findTpl(beastRow(camp, rank), "mydb_shengshoushengjie_tbl");

/** All ranks that a beast can reach. */
export const ranksOf = (camp: number): BeastRank[] =>
  (QueryTools.getTplList("mydb_shengshoushengjie_tbl") ?? []).filter(row => row.camp === camp && row.grade > 0);

export const nameOf = (camp: number): string => levelRow(camp, 0)?.name ?? "";

/** The items that beasts are worshipped with, in the order of the camps on screens. */
export const offerings = (): number[] => CardCamp.campArr.flatMap(camp => levelRow(camp, 0)?.reqTool[0] || []);

/** What all heroes of its camp have by a beast. */
export function attributesOf(beast: Beast | undefined): Pair[] {
  const { camptype = 0, curlevel = 0, curexp = 0, currank = 0 } = beast ?? {};
  const level = beast && levelRow(camptype, curlevel);
  return level ? beastAttributes(level, rankRow(camptype, currank), curexp) : [];
}
