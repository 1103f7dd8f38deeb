import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { HeroRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { CardCamp } from "../../card/type/CardCamp";

const treasureRow = (item: number) => QueryTools.findTpl(item, "mydb_yibao_tbl_utf8");

/** The hero to whom a treasure belongs. */
function heroOf(item: number): HeroRow | undefined {
  const family = treasureRow(item)?.card;
  return QueryTools.getTplList("mydb_cardobj_tbl")?.find(({ sign }) => sign === family);
}

/** The camp and the name of a treasure, and its level where there is one to be told. */
export const titleOf = (item: number, level?: number): string =>
  `${CardCamp.getName2(heroOf(item)?.camp ?? CardCamp.ALL)}：${treasureRow(item)?.name}${level === undefined ? "" : `+${level}`}`;

export const ownerOf = (item: number): string => `(${heroOf(item)?.name}专属)`;

/** Whether a treasure is on a tab of the camps; the first is for all. */
export const isOnTab = (item: number, tab: number): boolean =>
  tab <= 0 || heroOf(item)?.camp === CardCamp.campArr[tab - 1];
