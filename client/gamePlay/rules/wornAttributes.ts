// What equipment gives to the hero who wears it: the pieces, their gems and marks, and the suits that they make up.
import type { Pair } from "#client/game/resource/format/lists";
import { sumAttributes } from "./combatPower";

/** A treasure that is bound to another camp gives this part of what it has. */
const FOREIGN = 0.5;

/** A piece that a hero wears. */
export interface WornPiece {
  attributes: readonly Pair[];
  /** Its time is over: only its mark still counts. */
  expired: boolean;
  /** 0 for none. */
  suit: number;
  gem?: readonly Pair[];
  /** What the level of a treasure adds. */
  level?: readonly Pair[];
  /** A treasure that is bound to another camp than the hero's. */
  foreign?: boolean;
  /** What a mark of the hero's own camp gives. */
  mark?: readonly Pair[];
}

/** A stage of a suit: what so many of its pieces give. */
export interface SuitStage {
  suitID: number;
  process: number;
  attrs: readonly Pair[];
}

/** All that these pieces give, one entry an attribute. */
export function wornAttributes(pieces: readonly WornPiece[], stages: readonly SuitStage[]): Pair[] {
  const valid = pieces.filter(({ expired }) => !expired);
  const count = (suit: number): number => valid.filter(piece => piece.suit === suit).length;
  const reached = stages.filter(({ suitID, process }) => suitID && count(suitID) >= process);
  return sumAttributes(
    ...valid.flatMap(({ gem = [], attributes, level = [], foreign }) => {
      const own = sumAttributes(attributes, level);
      return [gem, foreign ? own.map(({ type, value }) => ({ type, value: value * FOREIGN })) : own];
    }),
    ...pieces.map(({ mark = [] }) => mark),
    ...reached.map(({ attrs }) => attrs),
  );
}
