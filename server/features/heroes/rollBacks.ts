import type { Pair } from "#client/game/resource/format/lists";
import { camps } from "#client/gamePlay/rules/camps";
import { constants } from "#client/gamePlay/rules/constants";
import {
  type Investment,
  keptRank,
  type Return,
  returnsOfLimitedRollBack,
  returnsOfRollBack,
} from "#client/gamePlay/rules/heroReturns";
import { limitedRollBack, rollBack } from "#client/gamePlay/rules/heroTables";
import { type Hero, HeroBook, type Player, type Row } from "#server/feature";

/** How a hero can be turned back. */
export interface RollBackWay {
  /** The star that he gets. */
  star: number;
  /** What the hero keeps of his level and rank. */
  lev: number;
  insqua: number;
  price: readonly Pair[];
  /** What comes back, as the screen lists it. */
  rule(investment: Investment): Return[];
}

/** The row for a star; heroes of chaos have rows of their own. */
function findRow(player: Player, table: string, star: number, camp: number): Row | undefined {
  const rows = player.world.tables.get(table).findAll(star);
  return rows.find(row => row.number("特殊回退") === Number(camp === camps.CHAOS)) ?? rows[0];
}

/** The way of the shrine; nothing for heroes of too few stars. */
export function shrineWay(player: Player, hero: Hero): RollBackWay | undefined {
  const book = HeroBook.of(player.world.tables);
  const { star, camp, sign } = player.heroes.formOf(hero);
  const row = findRow(player, "mydb_yingxionghuitui_tbl", star, camp)?.as(rollBack);
  if (!row || star < book.constant(constants.ROLL_BACK_LEAST_STAR)) return undefined;
  const kept = book.constant(constants.KEPT_LEVEL);
  const family = { camp, formOf: (of: number) => book.formOf(sign, of)!.id };
  return {
    star: book.constant(constants.ROLL_BACK_STAR),
    lev: Math.min(hero.lev, kept),
    // his ranks stay with him: they are not in the list
    insqua: hero.insqua,
    price: row.needItem.slice(0, 1),
    rule: investment => returnsOfRollBack(investment, family, row, book.level(kept), book.itemsOf),
  };
}

/** The way of an activity. */
export function limitedWay(player: Player, hero: Hero): RollBackWay | undefined {
  const book = HeroBook.of(player.world.tables);
  const { star, camp, sign } = player.heroes.formOf(hero);
  const row = findRow(player, "mydb_xianshihuitui_tbl", star, camp)?.as(limitedRollBack);
  if (!row) return undefined;
  const level = book.constant(constants.LIMITED_ROLL_BACK_LEVEL);
  const copies = { camp, copiesFor: (of: number) => book.starUp(book.formOf(sign, of)?.id ?? 0)?.cost1 };
  const kept = {
    star: book.constant(constants.LIMITED_ROLL_BACK_STAR),
    level: book.level(level),
    rank: book.rank(keptRank),
    rate: book.constant(constants.LIMITED_ROLL_BACK_RATE),
  };
  return {
    star: kept.star,
    lev: Math.min(hero.lev, level),
    insqua: Math.min(hero.insqua, keptRank),
    price: row.needItem.slice(0, 1),
    // the screen also lists what he gets nothing of
    rule: investment =>
      returnsOfLimitedRollBack(investment, copies, row, kept, book.itemsOf).filter(({ value }) => value > 0),
  };
}
