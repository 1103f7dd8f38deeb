/**
 * Random choice and order by `Math.random`; the given list stays unchanged, and `pick` gives
 * undefined for an empty one.
 */
export const pick = <Value>(list: readonly Value[]): Value => list[Math.floor(Math.random() * list.length)];

/** The same in any order. */
export const shuffle = <Value>(list: readonly Value[]): Value[] =>
  list
    .map(value => ({ value, order: Math.random() }))
    .sort((one, other) => one.order - other.order)
    .map(({ value }) => value);
