let source = Math.random;

/** Lets a test decide what chance brings: numbers from 0 to below 1. Without one, chance is chance again. */
export function setChance(next: () => number = Math.random): void {
  source = next;
}

/** Whether something with this probability happens, from 0 to 1. */
export const happens = (probability: number): boolean => source() < probability;

/** A whole number from 0 to below `count`. */
export const roll = (count: number): number => Math.floor(source() * count);

export const pick = <Value>(list: readonly Value[]): Value => list[roll(list.length)];

/** One of a list; what weighs twice as much comes twice as often. `next` is for chance that comes from a seed. */
export function draw<Value>(list: readonly Value[], weightOf: (value: Value) => number, next = source): Value {
  let left = next() * list.reduce((sum, value) => sum + weightOf(value), 0);
  return list.find(value => (left -= weightOf(value)) < 0) ?? list[list.length - 1];
}

/** So many different ones of a list, or all when there are no more. */
export function drawSeveral<Value>(
  list: readonly Value[],
  count: number,
  weightOf: (value: Value) => number,
  next = source,
): Value[] {
  const drawn: Value[] = [];
  for (let rest = [...list]; rest.length && drawn.length < count; rest = rest.filter(value => !drawn.includes(value)))
    drawn.push(draw(rest, weightOf, next));
  return drawn;
}
