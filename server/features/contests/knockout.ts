import type { Entrant } from "./entrants";

/** Two who meet; the first has won when `winner` is 0, nobody as long as there is none. */
export interface Match {
  /** Its place in the bracket of a group, from 1: the first round, then the second, and so on. */
  index: number;
  sides: [Entrant, Entrant];
  winner?: 0 | 1;
}

export const winnerOf = ({ sides, winner }: Match): Entrant | undefined =>
  winner === undefined ? undefined : sides[winner];

/** Pairs neighbours, so that those meet who have done equally well. With an odd number the last one is left alone. */
export const pairNeighbours = (entrants: readonly Entrant[]): [Entrant, Entrant][] =>
  Array.from({ length: Math.floor(entrants.length / 2) }, (_, pair) => [entrants[2 * pair], entrants[2 * pair + 1]]);

/**
 * Deals entrants, the best first, to groups of like strength: each gets one of the best, one of those who come next in turn,
 * and so on back and forth.
 */
export function dealToGroups(entrants: readonly Entrant[], count: number): Entrant[][] {
  const groups: Entrant[][] = Array.from({ length: count }, () => []);
  entrants.forEach((entrant, place) => {
    const [row, column] = [Math.floor(place / count), place % count];
    groups[row % 2 ? count - 1 - column : column].push(entrant);
  });
  return groups;
}

/** The first matches of a group whose best stands first: he meets the last, and the second best waits in the other half. */
export function firstRound(group: readonly Entrant[]): Match[] {
  let order = [0];
  while (order.length < group.length) order = order.flatMap(seed => [seed, 2 * order.length - 1 - seed]);
  return pairNeighbours(order.map(seed => group[seed])).map((sides, at) => ({ index: at + 1, sides }));
}

/** The round that follows when all of a group's matches are decided; nothing when one entrant is left. */
export function nextRound(matches: readonly Match[]): Match[] {
  const winners = matches.map(match => winnerOf(match)!);
  // each match brings a winner to a later one, but those of the last round
  const left = winners.filter((winner, at) => !winners.includes(winner, at + 1) && !lost(matches, winner));
  return pairNeighbours(left).map((sides, at) => ({ index: matches.length + at + 1, sides }));
}

const lost = (matches: readonly Match[], entrant: Entrant): boolean =>
  matches.some(match => match.sides.includes(entrant) && winnerOf(match) !== entrant);
