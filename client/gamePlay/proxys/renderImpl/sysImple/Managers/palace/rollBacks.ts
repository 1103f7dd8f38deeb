import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { keptRank, returnsOfLimitedRollBack, returnsOfRollBack } from "#client/gamePlay/rules/heroReturns";
import type { RollBack } from "#client/gamePlay/rules/heroTables";
import { SysRef } from "#sys/SysRef";
import type { Card } from "../card/cardBase/Card";
import { findForm } from "../card/cardBase/families";
import { investmentOf, itemsOf } from "../card/cardBase/investments";
import { heroItem, returnItems } from "../card/returnItems";
import { CardCamp } from "../card/type/CardCamp";
import type { KnownItem } from "../item/ItemTool";

/** The lowest star from which heroes can be turned back, and the one that they get. */
export const leastStar = (): number => QueryTools.getConstant(constants.ROLL_BACK_LEAST_STAR);
export const starAfter = (): number => QueryTools.getConstant(constants.ROLL_BACK_STAR);

/** The level that a hero keeps. */
export const levelAfter = ({ Level }: Card): number => Math.min(Level, QueryTools.getConstant(constants.KEPT_LEVEL));

function findRow({ Star, Camp }: Card): RollBack | undefined {
  const row = QueryTools.findTpl(Star, "mydb_yingxionghuitui_tbl");
  return CardCamp.specialCamp.includes(Camp) ? row?.sTpl : row;
}

/** How many of the rollback's item it takes. */
export const priceOf = (hero: Card): number => (hero.Tpl.isFreeRecovery ? 0 : (findRow(hero)?.needItem[0]?.value ?? 0));

/** The hero as he will be, and all that comes back for him. */
export function previewOf(hero: Card): KnownItem[] {
  const row = findRow(hero);
  const formOf = (star: number): number => findForm(hero.Sign, star)!.id;
  if (!row) return [];
  const kept = QueryTools.findTpl(QueryTools.getConstant(constants.KEPT_LEVEL), "mydb_yingxiongshengji_tbl");
  const returns = returnsOfRollBack(investmentOf(hero), { camp: hero.Camp, formOf }, row, kept, itemsOf);
  return [heroItem(formOf(starAfter()), levelAfter(hero)), ...returnItems(returns)];
}

// ---- during an activity

export const limitedStarAfter = (): number => QueryTools.getConstant(constants.LIMITED_ROLL_BACK_STAR);
export const limitedLevelAfter = ({ Level }: Card): number =>
  Math.min(Level, QueryTools.getConstant(constants.LIMITED_ROLL_BACK_LEVEL));

function findLimitedRow({ Star, Camp }: Card) {
  const row = QueryTools.findTpl(Star, "mydb_xianshihuitui_tbl");
  return (CardCamp.specialCamp.includes(Camp) && row?.sTpl) || row;
}

export const limitedPriceOf = (hero: Card): number =>
  hero.Tpl.isFreeRecovery ? 0 : (findLimitedRow(hero)?.needItem[0]?.value ?? 0);

export function limitedPreviewOf(hero: Card): KnownItem[] {
  const row = findLimitedRow(hero);
  if (!row) return [];
  const star = limitedStarAfter();
  const copies = {
    camp: hero.Camp,
    copiesFor: (of: number) =>
      QueryTools.findTpl(findForm(hero.Sign, of)?.id ?? 0, "mydb_yingxiongshengxing_tbl")?.cost1,
  };
  const kept = {
    star,
    level: QueryTools.findTpl(QueryTools.getConstant(constants.LIMITED_ROLL_BACK_LEVEL), "mydb_yingxiongshengji_tbl"),
    rank: QueryTools.findTpl(keptRank, "mydb_yingxiongjinjie_tbl"),
    rate: QueryTools.getConstant(constants.LIMITED_ROLL_BACK_RATE),
  };
  const returns = returnsOfLimitedRollBack(investmentOf(hero), copies, row, kept, itemsOf);
  return [heroItem(findForm(hero.Sign, star)!.id, limitedLevelAfter(hero)), ...returnItems(returns)];
}

/** The kinds of rollback: that of the shrine, and that of the activities. */
export const rollBackKinds = { normal: 0, limited: 1 } as const;

/** A page that shows who will be turned back: -1 for nobody. */
export interface RollBackPage {
  refreshShowRecoveryCard(cardId: number, card?: Card): void;
}

/** The page for which a hero is chosen; activities have theirs in the hub that is open. */
export function findPage(kind: number): RollBackPage | undefined {
  if (kind === rollBackKinds.normal) return SysRef.cardRecoveryManager;
  if (SysRef.newSerManager?.isOpen) return SysRef.newSerCardRecoveryManager;
  return SysRef.limitManager?.isOpen ? SysRef.limitCardRecoveryManager : undefined;
}
