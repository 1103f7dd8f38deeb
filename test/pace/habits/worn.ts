import { pbDivineOpt } from "#messages/codes";
import type { Hero } from "#server/feature";
import { type Fate, fateBag } from "#server/features/fates/fates";
import { kept as stonesOf } from "#server/features/stones/stones";
import type { Gamer } from "../Gamer";

const { EDOT_DIVINE, EDOT_GETBACK } = pbDivineOpt;
/** Cells and places that a hero can have at most. */
const most = 8;
/** So many fates he reads in the stars at once. */
const atOnce = 10;
/** So many divine stones he keeps. */
const mostStones = 100;

const free = (taken: readonly number[]): number[] =>
  Array.from({ length: most }, (_, place) => place).filter(place => !taken.includes(place));

/** Fates are read in the stars and worn; what is left feeds those that are worn. */
export function fates(me: Gamer): void {
  if (!me.isFirstNow("fates")) return;
  const operate = (opttype: number, itempos: number[] = []): boolean =>
    me.ask("3.65", { opttype, param: 0, itempos }, 2);
  for (let i = 0; i < atOnce && operate(EDOT_DIVINE); i++);
  const chart = me.heard("3.67", "3.66").flatMap(({ items = [] }) => items);
  for (const { pos = 0 } of chart.slice(-atOnce)) operate(EDOT_GETBACK, [pos]);
  const wornBy = (hero: Hero) => (hero.fates ?? []) as Fate[];
  for (const hero of me.team) {
    const { cardonlyid } = hero;
    for (const pos of free(wornBy(hero).map(({ cellIndex }) => cellIndex))) {
      const kinds = new Map(fateBag(me.player).map(fate => [fate.baseId, fate.onlyId]));
      for (const item64Id of kinds.values()) if (me.ask("3.70", { cardonlyid, pos, item64Id }, 2)) break;
    }
    const [fed] = wornBy(hero).toSorted((one, other) => one.level - other.level);
    const food = fateBag(me.player).map(({ onlyId }) => onlyId);
    if (fed && food.length >= atOnce) me.ask("3.72", { cardonlyid, tItem64Id: fed.onlyId, fItem64Ids: food }, 4);
  }
}

/** Heroes wear the divine stones that he has found. */
export function stones(me: Gamer): void {
  if (!me.isFirstNow("stones")) return;
  for (const { cardonlyid, amulets = [] } of me.team)
    for (const pos of free((amulets as { pos: number }[]).map(({ pos }) => pos))) {
      const kinds = new Map(stonesOf.of(me.player).bag.map(stone => [stone.baseid, stone.onlyid]));
      for (const amuletonlyid of kinds.values()) if (me.ask("3.60", { amuletonlyid, cardonlyid, pos }, 3)) break;
    }
  feedStones(me);
}

/** Strengthens a stone that somebody wears with those that nobody needs: while their bag is full, the hunt pays nothing. */
function feedStones(me: Gamer): void {
  const { bag } = stonesOf.of(me.player);
  if (bag.length <= mostStones) return;
  const resAmuletonlyid = bag.slice(mostStones / 2).map(({ onlyid }) => onlyid);
  for (const { cardonlyid, amulets = [] } of me.team)
    for (const { onlyid: amuletonlyid } of amulets as { onlyid: number }[]) {
      me.ask("3.146", { cardonlyid, amuletonlyid, resAmuletonlyid }, 10);
      if (stonesOf.of(me.player).bag.length < bag.length) return;
    }
}
