import { inSeconds } from "#client/game/resource/format/times";
import { constants } from "#client/gamePlay/rules/constants";
import {
  type Player,
  placeOf,
  RankKind,
  type Row,
  ranking,
  record,
  seconds,
  setPlace,
  type World,
} from "#server/feature";
import { type Entrant, isRobot } from "../contests/entrants";

/** One challenge comes back in this time. */
const recovery = 2 * inSeconds.hour;
/** Of somebody's points, so much goes over into the next season. */
const carried = 0.5;

/** Opponents who were found, and the team that meets them, both in the order in which they fight. */
export interface Match {
  line: readonly Entrant[];
  rivals: readonly Entrant[];
  /** Which of them hides his strength, from 1. */
  hidden: number;
  /** How often others were looked for. */
  rematches: number;
  /** The player has taken them. */
  isTaken: boolean;
}

/** The season that runs or was the last. */
export const current = record("teamArenaSeason", () => ({ number: -1 }));

const beginning = {
  fights: 0,
  /** Chests that are claimed, a bit for each. */
  chests: 0,
  /** When all challenges will be back, in seconds. */
  fullAt: 0,
  /** Somebody has invited him, so that he isn't alone. */
  isWelcomed: false,
  /** Who waits for his answer. */
  invitations: [] as Entrant[],
  match: undefined as Match | undefined,
};
const seasons = record("teamArena", () => ({ ...structuredClone(beginning), season: -1, points: 0 }));

/** What a player has done in this season. Another one begins anew, but for a part of his points. */
export function seasonOf(player: Player) {
  const own = seasons.of(player);
  const season = current.seenOf(player.world).number;
  if (own.season !== season)
    Object.assign(own, structuredClone(beginning), { season, points: Math.floor(own.points * carried) });
  return own;
}

// ---- challenges

/** How many challenges a player has, and in how many seconds he gets another one. */
export function challengesOf(player: Player): { left: number; next: number } {
  const missing = Math.max(seasonOf(player).fullAt - seconds(), 0);
  const left = player.world.tables.constant(constants.TEAM_CHALLENGES) - Math.ceil(missing / recovery);
  return { left: Math.max(left, 0), next: missing && (missing % recovery || recovery) };
}

export function spendChallenge(player: Player): void {
  const own = seasonOf(player);
  own.fullAt = Math.max(own.fullAt, seconds()) + recovery;
  own.fights++;
}

// ---- points

export function pointsOf(world: World, entrant: Entrant): number {
  if (isRobot(entrant)) return world.tables.get("mydb_zuduijiqiren_tbl_utf8").find(-entrant)?.number("积分") ?? 0;
  const player = world.player(entrant);
  return player ? seasonOf(player).points : 0;
}

/** Gives somebody his place in the ranking. Whoever has fought has one, also without points. */
export const rise = (world: World, entrant: Entrant): void =>
  setPlace({ world, id: entrant }, RankKind.TEAM_ARENA, pointsOf(world, entrant) + 1);

export function setPoints(player: Player, points: number): void {
  seasonOf(player).points = points;
  rise(player.world, player.id);
}

/** All who stand in the ranking, the first place first. */
export const standings = (world: World): Entrant[] => ranking(world, RankKind.TEAM_ARENA, -1).map(({ role }) => role);

/** A place in percent of all places, from 1: the first always belongs to the first hundredth. 0 for none. */
export const shareOf = (place: number, places: number): number => place && Math.floor((100 * (place - 1)) / places) + 1;

export const rankOf = (world: World, entrant: Entrant): number => placeOf({ world, id: entrant }, RankKind.TEAM_ARENA);

/** The tier of so many points: the highest that they reach. */
export function tierOf({ tables }: World, points: number): Row {
  const { rows } = tables.get("mydb_zuduiduanwei_tbl");
  return rows.findLast(row => row.number("段位积分") <= points) ?? rows[0];
}

/** What somebody with these points has after a fight. */
export function pointsAfter(world: World, points: number, win: boolean): number {
  const tier = tierOf(world, points);
  return Math.max(points + (win ? tier.number("胜利增加积分") : -tier.number("失败减少积分")), 0);
}
