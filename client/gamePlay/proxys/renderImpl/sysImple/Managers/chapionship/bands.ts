import { type Pair, readPairs } from "#client/game/resource/format/lists";

/** What some places of a contest bring: up to the one that it names. */
export interface Band {
  index: number;
  showRwd: string;
}

/** What a place brings, by rows in the order of their places; nothing behind the last one. */
export function rewardsOf(rows: readonly Band[], place: number): Pair[] {
  return readPairs(rows.find(({ index }) => place > 0 && place <= index)?.showRwd);
}
