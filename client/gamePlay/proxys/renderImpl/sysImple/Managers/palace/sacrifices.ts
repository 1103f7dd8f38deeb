import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { camps } from "#client/gamePlay/rules/camps";
import { constants } from "#client/gamePlay/rules/constants";
import { returnsOfSacrifice } from "#client/gamePlay/rules/heroReturns";
import { by, type Rank } from "../bags/itemOrders";
import type { Card } from "../card/cardBase/Card";
import { CardTool } from "../card/cardBase/CardTool";
import { investmentOf, itemsOf } from "../card/cardBase/investments";
import { returnItems } from "../card/returnItems";
import { CardCamp } from "../card/type/CardCamp";
import type { KnownItem } from "../item/ItemTool";

/** The constant that tells how many heroes of three stars each camp keeps. */
const KEPT_HEROES = 574;
const LOW_STAR = 3;

/** Heroes who can go first, the lesser ones in front. */
const rank: Rank<Card> = hero => [
  ...[hero.disOper(), hero.Star, CardCamp.campArr.indexOf(hero.Camp)],
  ...[hero.CardID, hero.CP2, hero.OnlyID],
];
export const sortForSacrifice = (heroes: readonly Card[]): Card[] => [...heroes].sort(by(rank));

export const isLow = ({ Star }: Card): boolean => Star <= LOW_STAR;
const isFree = (hero: Card): boolean => !hero.disOper();

/** The heroes of a list whom the player hardly needs. */
export const findLow = (heroes: readonly Card[]): Card[] => heroes.filter(hero => isLow(hero) && isFree(hero));

/** The same, but each camp keeps some with three stars. Those of chaos all stay. */
export function findSurplus(heroes: readonly Card[]): Card[] {
  const low = findLow(heroes);
  const kept = QueryTools.getConstant(KEPT_HEROES);
  const weakest = low.filter(({ Star }) => Star < LOW_STAR);
  const spare = Array.from({ length: camps.CHAOS }, (_, camp) => {
    const equals = low.filter(({ Star, Camp }) => Star === LOW_STAR && Camp === camp);
    return equals.slice(0, Math.max(0, equals.length - kept));
  });
  return [...weakest, ...spare.flat()];
}

/** What heroes leave when they are sacrificed. */
export function findLeavings(heroIds: readonly number[]): KnownItem[] {
  const rows = CardTool.getTpls("mydb_yingxiongxianji_tbl");
  const heroes = heroIds.map(id => CardTool.getCard(id)).filter(hero => hero !== undefined);
  const kept = QueryTools.findTpl(QueryTools.getConstant(constants.KEPT_LEVEL), "mydb_yingxiongshengji_tbl");
  const entries = heroes.map(hero => ({ hero: investmentOf(hero), row: rows.find(({ star }) => star === hero.Star) }));
  return returnItems(returnsOfSacrifice(entries, kept, itemsOf));
}
