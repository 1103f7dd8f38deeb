import { Period, winnerOf } from "#client/gamePlay/rules/warGodBattlefield";
import type { Entry } from "../contests/entrants";
import { dealToGroups, firstRound, pairNeighbours } from "../contests/knockout";

/** Where a match stands, as messages number it. */
export interface Place {
  period: number;
  /** From 1; 0 in stages of one round. */
  round: number;
  /** 0 heaven, 1 earth. */
  list: number;
  /** The bracket of the elimination, before that the group. */
  bracket: number;
  /** Within its bracket. */
  slot: number;
}

/** Two who meet, as they were when they were paired; players as they were when they fought. */
export type Pair = readonly [Entry, Entry];

/** One of up to three games. */
export interface Game {
  winside: 0 | 1;
  /** Under which its record is kept; 0 when nobody can watch it. */
  fight: number;
}

export interface Bout extends Place {
  id: number;
  /** The battlefield group. */
  group: number;
  sides: Pair;
  games: Game[];
}

export type Drawn = Place & { sides: Pair };

const brackets = [0, 1, 2, 3];
const lists = [0, 1];

export const isDecided = ({ games }: Bout): boolean => games.length > 0;

const winner = ({ sides, games }: Bout): Entry => sides[winnerOf(games)!];
const loser = ({ sides, games }: Bout): Entry => sides[1 - winnerOf(games)!];

/** Neighbours meet; their matches take the slots from this one on. */
function pair(entries: readonly Entry[], { slot, ...place }: Place): Drawn[] {
  const all = pairNeighbours(entries.map((_, index) => index));
  return all.map(([one, other], at) => ({ ...place, slot: slot + at, sides: [entries[one], entries[other]] }));
}

/** The group stage: four groups of like strength, in which the best meets the last. */
export function drawGroups(entries: readonly Entry[]): Drawn[] {
  const byPower = entries.toSorted((one, other) => other.power - one.power);
  const dealt = dealToGroups(
    byPower.map((_, index) => index),
    brackets.length,
  );
  return dealt.flatMap((group, bracket) =>
    firstRound(group).map(({ sides: [one, other] }, slot) => ({
      period: Period.GROUPS,
      round: 0,
      list: 0,
      bracket,
      slot,
      sides: [byPower[one], byPower[other]] as const,
    })),
  );
}

/** Who meets whom after a round in which all matches are decided; nobody after the supreme match. */
export function drawNext(last: readonly Bout[]): Drawn[] {
  const { period, round } = last[0];
  const of = (list: number, bracket?: number) =>
    last.filter(bout => bout.list === list && (bracket === undefined || bout.bracket === bracket));
  const inBrackets = (draw: (list: number, bracket: number) => Drawn[]) =>
    lists.flatMap(list => brackets.flatMap(bracket => draw(list, bracket)));
  const place = { period, round: round + 1, bracket: 0, slot: 0 };

  if (period === Period.GROUPS)
    return inBrackets((list, bracket) =>
      pair(of(0, bracket).map(list ? loser : winner), { ...place, period: Period.ELIMINATION, list, bracket }),
    );
  if (period === Period.ELIMINATION && round < 3)
    return inBrackets((list, bracket) =>
      pair(of(list, bracket).map(winner), { ...place, list, bracket, slot: round === 1 ? 4 : 6 }),
    );
  if (period === Period.ELIMINATION)
    return lists.flatMap(list => pair(of(list).map(winner), { ...place, period: Period.FINALS, round: 1, list }));
  if (period === Period.FINALS && round === 1)
    return lists.flatMap(list => pair(of(list).map(winner), { ...place, list, slot: 2 }));
  if (period === Period.FINALS) return pair(last.map(winner), { ...place, period: Period.SUPREME, round: 0, list: 0 });
  return [];
}

/** How far somebody has come in a list, as the rewards rank it: 6 for its champion, 1 for those who lost at once. */
export interface Standing {
  entrant: number;
  list: number;
  rank: number;
}

/** All who have come into one of the lists. */
export function standingsOf(bouts: readonly Bout[]): Standing[] {
  const standings = new Map<number, Standing>();
  for (const bout of bouts) {
    const isFinal = bout.period === Period.FINALS;
    if (!isFinal && bout.period !== Period.ELIMINATION) continue;
    const rank = isFinal ? bout.round + 3 : bout.round;
    const { list } = bout;
    for (const { role } of bout.sides) standings.set(role, { entrant: role, list, rank });
    if (isFinal && bout.round === 2) standings.get(winner(bout).role)!.rank = rank + 1;
  }
  return [...standings.values()];
}
