import type { Pair } from "#client/game/resource/format/lists";

/** The best quality of a cart. */
export const BEST_CART = 5;
/** The row of the hours in which carts bring twice as much. */
export const DOUBLE_HOURS = 1;

/** What a cart still brings its owner: each robbery has taken its loot from the same items. */
export function cartReward(task: readonly Pair[], loot: readonly Pair[], robbed: number, isDoubled: boolean): Pair[] {
  return task
    .map(({ type, value }) => {
      const lost = loot.find(thing => thing.type === type)?.value ?? 0;
      return { type, value: (isDoubled ? 2 : 1) * value - lost * robbed };
    })
    .filter(({ value }) => value > 0);
}

/** The hours at which the windows begin that a table writes as "12_0_0|18_0_0". */
export const startHours = (text: string): number[] => text.split("|").map(window => Number.parseInt(window, 10));
