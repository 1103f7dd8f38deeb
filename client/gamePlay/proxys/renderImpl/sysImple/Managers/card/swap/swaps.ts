import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { constants } from "#client/gamePlay/rules/constants";
import { by, type Rank } from "../../bags/itemOrders";
import { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import { doneTasks } from "../cardBase/starTasks";
import { CardCamp } from "../type/CardCamp";

export const swapItem = (): number => QueryTools.getConstant(constants.SWAP_ITEM);

/** What a swap takes of a star; nothing for stars that can't be swapped. */
export const findSwap = (star: number): RowIn<"mydb_zhihuan_tbl"> | undefined =>
  CardTool.getTpls("mydb_zhihuan_tbl").findLast(row => row.star === star);

/** How many of the target a swap takes: as many as the hero has taken of himself. */
export function copiesFor({ Star, CardID, Task }: Card): number {
  const forTasks = doneTasks(CardID, Task).reduce((sum, { selfCnt }) => sum + selfCnt, 0);
  return (findSwap(Star)?.cardCnt ?? 0) + forTasks;
}

const isNormal = (camp: number): boolean => CardCamp.NORMALS.includes(camp);

/** Whom a hero can become; they have his level. */
export function findTargets({ CardID, Camp, Star, Level: lev, Insqua: insqua }: Card): Card[] {
  const fits = isNormal(Camp) ? isNormal : (camp: number) => camp >= CardCamp.MOON;
  const forms = CardTool.getTpls("mydb_cardobj_tbl").filter(
    ({ id, star, putOut, camp }) => star === Star && putOut !== 0 && id !== CardID && fits(camp),
  );
  return forms.map(({ id: cardid }) => new Card({ cardid, lev, insqua }));
}

/** Busy heroes come last. */
const rank: Rank<Card> = hero => [hero.disOper() ? 1 : 0, -hero.Star, hero.Camp, hero.Sign];
export const sortForSwap = (heroes: readonly Card[]): Card[] => [...heroes].sort(by(rank));

/** The heroes of the tab of a camp; the first tab is for all. */
export function ofTab(heroes: readonly Card[], tab: number): Card[] {
  const camp = CardCamp.allCampArr[tab];
  return heroes.filter(hero => camp === CardCamp.ALL || hero.Camp === camp);
}
