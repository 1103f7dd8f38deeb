import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { campGroups, camps } from "#client/gamePlay/rules/camps";
import type { StarCard } from "#client/gamePlay/rules/heroTables";

const allCamps = Array.from({ length: camps.NUM }, (_, camp) => camp);

/** The item that stands for any hero of a camp and star; that of any camp has -1. */
export const findStarCard = (camp: number, star: number): StarCard | undefined =>
  QueryTools.getTplList("mydb_yingxiongka_tbl")?.find(row => row.camp === camp && row.star === star);

/** The cards that can stand for the heroes whom a cost asks for: that of any camp, then those of the camps themselves. */
export function starCardsFor(camp: number, star: number): StarCard[] {
  const members = camp === camps.ALL ? allCamps : (campGroups[camp] ?? [camp]);
  return [camps.ALL, ...members].map(one => findStarCard(one, star)).filter(card => card !== undefined);
}
