import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { StarCard } from "#client/gamePlay/rules/heroTables";

/** The item that stands for any hero of a camp and star; that of any camp has -1. */
export const findStarCard = (camp: number, star: number): StarCard | undefined =>
  QueryTools.getTplList("mydb_yingxiongka_tbl")?.find(row => row.camp === camp && row.star === star);
