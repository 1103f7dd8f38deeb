import { monday, seconds, today } from "./clock";
import type { Player } from "./Player";
import { record } from "./records";

/** The number of the calendar's month. */
function month(): number {
  const date = new Date(seconds() * 1000);
  return date.getFullYear() * 12 + date.getMonth();
}

/** When a quota began that holds for a day, a week or a month, as the columns 重置类型 number them; others hold for ever. */
const begins: { readonly [period: number]: (() => number) | undefined } = { 1: today, 2: monday, 3: month };

/**
 * Declares how often players have had things of which there are only so many a day, a week or a month:
 *
 * ```ts
 * const bought = quotas("mall", (player, goods) => rowOf(player, goods)?.number("重置类型"));
 * if (bought.of(player, goods) + count > limit) refuse(SOLD_OUT);
 * bought.add(player, goods, count);
 * ```
 *
 * @param periodOf 1 for what is counted by day, 2 by week, 3 by month
 */
export function quotas(name: string, periodOf: (player: Player, thing: number) => number | undefined) {
  const kept = record(name, (): Record<number, { count: number; since: number }> => ({}));
  const began = (player: Player, thing: number): number => begins[periodOf(player, thing) ?? 0]?.() ?? 0;
  const of = (player: Player, thing: number): number => {
    const had = kept.seenOf(player)[thing];
    return had && had.since === began(player, thing) ? had.count : 0;
  };
  return {
    of,
    add(player: Player, thing: number, count = 1): void {
      kept.of(player)[thing] = { count: of(player, thing) + count, since: began(player, thing) };
    },
    /** Things of which he has had none, as far as their quota goes. */
    reset(player: Player, things: readonly number[]): void {
      for (const thing of things) delete kept.of(player)[thing];
    },
    /** All that he has had since their quotas began. */
    all: (player: Player): { thing: number; count: number }[] =>
      Object.keys(kept.seenOf(player))
        .map(Number)
        .map(thing => ({ thing, count: of(player, thing) }))
        .filter(({ count }) => count > 0),
  };
}
