// The battlefield of the war gods, as client and server reckon it.

/** The periods in which a stage runs. */
export const Period = { SELECTION: 3, GROUPS: 5, ELIMINATION: 7, FINALS: 9, SUPREME: 11, OVER: 12 } as const;

/** Bets are taken, the fights are fought, and their results are known. */
export const SubPeriod = { BETTING: 1, BATTLE: 2, RESULTS: 3 } as const;

/** The season's days. */
export const SEASON_DAYS = 28;

interface Bet {
  period: number;
  round: number;
  betnum: number;
}

/** From the elimination to the finals each round has a limit of its own, else the whole stage has one. */
export const isLimitedByRound = (period: number): boolean => period > Period.GROUPS && period <= Period.FINALS;

/** What a player has staked in a stage, or in a round of it. */
export const stakedIn = (bets: readonly Bet[], period: number, round?: number): number =>
  bets
    .filter(bet => bet.period === period && (round === undefined || bet.round === round))
    .reduce((sum, { betnum }) => sum + betnum, 0);

/** What a stake brings when the guess was right; the rate counts ten-thousandths. */
export const payoutOf = (stake: number, rate: number): number => Math.floor((stake * rate) / 10_000);

/** The side that has won a match by its games: 0 needs two of them. Nothing before the first one. */
export function winnerOf(games: readonly { winside: number }[]): 0 | 1 | undefined {
  if (!games.length) return undefined;
  return games.filter(({ winside }) => winside === 0).length >= 2 ? 0 : 1;
}

/** The battlefield group of a level, by the groups' ranges in their order; nothing below and between them. */
export const groupOfLevel = (ranges: readonly (readonly [least: number, most: number])[], level: number): number =>
  ranges.findIndex(([least, most]) => level >= least && level <= most);
