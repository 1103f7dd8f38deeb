import { pbDivineOpt } from "#messages/codes";
import type { Hero } from "#server/feature";
import { type Fate, fateBag } from "#server/features/fates/fates";
import { findKind, type Stone } from "#server/features/stones/stoneBook";
import { kept as stonesOf } from "#server/features/stones/stones";
import type { Gamer } from "../Gamer";

const { EDOT_DIVINE, EDOT_GETBACK } = pbDivineOpt;
/** Cells for fates that a hero has before he ascends, and his places for stones. */
const [cells, places] = [4, 2];
/** So many fates he reads in the stars at once. */
const atOnce = 10;
/** So many divine stones he keeps. */
const mostStones = 100;

/** Fates are read in the stars and worn, the finest first; what is left feeds those that are worn. */
export function fates(me: Gamer): void {
  if (!me.isFirstNow("fates")) return;
  const operate = (opttype: number, itempos: number[] = []): boolean =>
    me.ask("3.65", { opttype, param: 0, itempos }, 2);
  for (let i = 0; i < atOnce && operate(EDOT_DIVINE); i++);
  const chart = me.heard("3.67", "3.66").flatMap(({ items = [] }) => items);
  for (const { pos = 0 } of chart.slice(-atOnce)) operate(EDOT_GETBACK, [pos]);
  for (const hero of me.team) {
    for (let pos = 0; pos < cells; pos++) wearFate(me, hero, pos);
    for (const { onlyId: tItem64Id } of fatesOf(hero).toSorted((one, other) => one.level - other.level)) {
      const fItem64Ids = fateBag(me.player).map(({ onlyId }) => onlyId);
      if (fItem64Ids.length >= atOnce) me.ask("3.72", { cardonlyid: hero.cardonlyid, tItem64Id, fItem64Ids }, 4);
    }
  }
}

const fatesOf = ({ fates }: Hero) => (fates ?? []) as Fate[];

/** The finest fate that fits into a cell, unless as fine a one is there. */
function wearFate(me: Gamer, hero: Hero, pos: number): void {
  const items = me.world.tables.get("mydb_item_base_tbl_utf8");
  const qualityOf = ({ baseId }: Fate): number => items.find(baseId)!.number("道具品质");
  const now = fatesOf(hero).find(({ cellIndex }) => cellIndex === pos);
  const finer = fateBag(me.player).filter(fate => !now || qualityOf(fate) > qualityOf(now));
  const kinds = new Map(finer.map(fate => [fate.baseId, fate]));
  const finest = [...kinds.values()].sort((one, other) => qualityOf(other) - qualityOf(one));
  finest
    .slice(0, cells)
    .some(({ onlyId: item64Id }) => me.ask("3.70", { cardonlyid: hero.cardonlyid, pos, item64Id }, 2));
}

const kindOf = (me: Gamer, { baseid }: Stone) => findKind(me.world, baseid)!;

/** Stones in the bag that heroes can wear. */
const spareStones = (me: Gamer): Stone[] => stonesOf.of(me.player).bag.filter(stone => !kindOf(me, stone).isExp);

/** Heroes wear the finest divine stones that he has. */
export function stones(me: Gamer): void {
  if (!me.isFirstNow("stones")) return;
  for (const quality of [0, 1, 2]) while (forge(me, quality));
  while (me.ask("3.85", {}, 4));
  const qualityOf = (stone: Stone): number => kindOf(me, stone).quality;
  for (const { cardonlyid, amulets } of me.team)
    for (let pos = 0; pos < places; pos++) {
      const now = ((amulets ?? []) as Stone[]).find(stone => stone.pos === pos);
      const [finest] = spareStones(me).sort((one, other) => qualityOf(other) - qualityOf(one));
      if (finest && (!now || qualityOf(finest) > qualityOf(now)))
        me.ask("3.60", { amuletonlyid: finest.onlyid, cardonlyid, pos }, 3);
    }
  feedStones(me);
}

/** So many stones of one quality become a finer one for sure. */
const forged = 5;

function forge(me: Gamer, quality: number): boolean {
  const alike = spareStones(me).filter(stone => kindOf(me, stone).quality === quality);
  const amulets = alike.slice(0, forged).map(({ onlyid }) => onlyid);
  return amulets.length === forged && me.ask("3.83", { amulets }, 4);
}

/** Strengthens a stone that somebody wears with those that nobody needs: while their bag is full, the hunt pays nothing. */
function feedStones(me: Gamer): void {
  const { bag } = stonesOf.of(me.player);
  if (bag.length <= mostStones) return;
  const resAmuletonlyid = bag.slice(mostStones / 2).map(({ onlyid }) => onlyid);
  for (const { cardonlyid, amulets } of me.team)
    for (const { onlyid: amuletonlyid } of (amulets ?? []) as Stone[])
      if (me.ask("3.146", { cardonlyid, amuletonlyid, resAmuletonlyid }, 10)) return;
}
