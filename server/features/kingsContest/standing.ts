import { constants } from "#client/gamePlay/rules/constants";
import { type ContestTier, skillSlots } from "#client/gamePlay/rules/kingsContest";
import {
  dailyRecord,
  findPlace,
  type Player,
  placeOf,
  RankKind,
  rank,
  ranking,
  record,
  setPlace,
  tries,
  type World,
} from "#server/feature";
import type { Entrant } from "../contests/entrants";
import type { Logged } from "./records";
import { carriedOver, tierOf } from "./tiers";

/** How many pages of skills there are, and what stands in their slots at first. */
const pages = 5;
const FIRST_SKILL = 300_100;

/** A team as it is saved. Its heroes are families, so that it holds in every tier. */
export interface Team {
  /** By position, 0 for nobody. */
  heroes: readonly number[];
  /** 0 for none, as with the formation array. */
  relic: number;
  array: number;
}

/** The season that runs or was the last. */
export const current = record("kingsContestSeason", () => ({
  number: 0,
  isWatched: false,
  /** Players of other servers who still have to meet in this turn, and whether everybody can watch them. */
  left: [] as { pair: [Entrant, Entrant]; isShown: boolean }[],
}));

const kept = record("kingsContest", () => ({
  season: 0,
  points: 0,
  /** The opponent who was found for him and waits. */
  match: undefined as { rival: Entrant } | undefined,
  /** The highest tier that he has ever reached, and whose first rewards he has claimed, a bit each. */
  top: 1,
  firsts: 0,
  teams: [] as Team[],
  /** The skills of families by their slots, 0 for none. */
  skills: {} as Record<number, number[]>,
  pages: Array.from({ length: pages }, () => skillSlots.map(() => FIRST_SKILL)),
  /** His matches, the newest first. */
  log: [] as Logged[],
}));

/** What a player has in the contest. With each season that has begun since he was here last he stands some tiers lower. */
export function standingOf(player: Player) {
  const own = kept.of(player);
  const season = current.seenOf(player.world).number;
  if (own.season !== season) {
    own.points = carriedOver(player.world.tables, own.points, season - own.season);
    Object.assign(own, { season, match: undefined });
  }
  return own;
}

/** The tier in which he stands. */
export const ownTier = (player: Player): ContestTier => tierOf(player.world.tables, standingOf(player).points);

export const challenges = tries("kingsContest", {
  free: ({ world: { tables } }) => tables.constant(constants.CONTEST_CHALLENGES),
  buys: ({ world: { tables } }) => tables.constant(constants.CONTEST_BUYS),
  price: ({ world: { tables } }) => tables.constant(constants.CONTEST_PRICE),
});

/** The player's deeds of today, and the tasks that he has claimed, a bit each. */
export const todayOf = dailyRecord("kingsContestDay", () => ({ matches: 0, wins: 0, claimed: 0 }));

// ---- the ranking

/** Whoever has fought in this season has a place, also without points. */
export const takePlace = (player: Player): void => rank(player, RankKind.KINGS_CONTEST, standingOf(player).points + 1);

/** The same for a player of another server. */
export const setPoints = (world: World, id: Entrant, points: number): void =>
  setPlace({ world, id }, RankKind.KINGS_CONTEST, points + 1);

/** The points of somebody who has a place. */
export const pointsOf = (world: World, id: Entrant): number =>
  (findPlace({ world, id }, RankKind.KINGS_CONTEST)?.value ?? 1) - 1;

export const rankOf = (world: World, id: Entrant): number => placeOf({ world, id }, RankKind.KINGS_CONTEST);

/** All who have a place, the first one first. */
export const standings = (world: World): { id: Entrant; points: number; since: number }[] =>
  ranking(world, RankKind.KINGS_CONTEST, -1).map(({ role, value, since }) => ({ id: role, points: value - 1, since }));
