/** A kind of thing and how much of it: an attribute, a currency or an item. */
export interface Pair {
  type: number;
  value: number;
}

const none = new Set(["", "0", "0_0"]);

/** Whether a list in a table says that there is nothing. */
export const isNone = (text: string): boolean => none.has(text);

/** Reads "3_100" as 3 and 100; an empty text means none. */
export function readInts(text: string | undefined, between = "_"): number[] {
  return text ? text.split(between).map(part => Number.parseInt(part, 10)) : [];
}

/** Reads "type_value|type_value", the way of most lists in tables; see `isNone` for an empty one. */
export function readPairs(text = "", between = "|", within = "_"): Pair[] {
  if (isNone(text)) return [];
  return text.split(between).map(part => {
    const [type, value] = part.split(within);
    return { type: Number.parseInt(type, 10), value: Number.parseFloat(value) };
  });
}

/** The same as a map from type to value, both whole; the values of a repeated type are added up. */
export function readAmounts(text: string | undefined, between = "|", within = "_"): Record<number, number> {
  const amounts: Record<number, number> = {};
  for (const { type, value } of readPairs(text, between, within))
    amounts[type] = (amounts[type] ?? 0) + Math.trunc(value);
  return amounts;
}

/** Every kind of thing once, with all that the list has of it. */
export function addUp(things: readonly Pair[]): Pair[] {
  const sums = new Map<number, number>();
  for (const { type, value } of things) sums.set(type, (sums.get(type) ?? 0) + value);
  return [...sums].map(([type, value]) => ({ type, value }));
}

/** So many times as much of everything. */
export const multiply = (things: readonly Pair[], factor: number): Pair[] =>
  things.map(({ type, value }) => ({ type, value: value * factor }));
