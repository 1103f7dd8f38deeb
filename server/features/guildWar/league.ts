import {
  clearRanking,
  findPlace,
  type Player,
  placeOf,
  type Row,
  rank,
  ranking,
  record,
  setPlace,
  type World,
} from "#server/feature";
import { Guild } from "../guild/Guild";

/** Guilds of this world by their numbers, and those of other servers by their numbers in `mydb_server_rivals`, below 0. */
export type Contender = number;

/** Guilds by their score, and players by the merit that they have won in this season. */
const SCORES = 18_001;
const MERITS = 18_002;

/** Of its score a guild keeps so much for the next season. */
const keptPart = 0.5;

/** What a guild has before the first match of a season. */
export const noFeats = { matches: 0, won: 0, streak: 0, defeats: 0, fighters: [] as readonly number[] };

/**
 * What guilds have done in this season: matches, those that they have won, how many of these or of the others in a row, and who
 * has stood in any of them.
 */
export const feats = record("guildWar", () => ({ ...noFeats }));

export const scoreOf = (world: World, id: Contender): number => findPlace({ world, id }, SCORES)?.value ?? 0;

export const addScore = (world: World, id: Contender, points: number): void =>
  setPlace({ world, id }, SCORES, scoreOf(world, id) + points);

/** A guild is gone. */
export const forget = (world: World, id: Contender): void => setPlace({ world, id }, SCORES, 0);

/** From 1; 0 for a guild that has fought no match yet. */
export const placeInLeague = (world: World, id: Contender): number => placeOf({ world, id }, SCORES);

export const leaders = (world: World, count?: number) => ranking(world, SCORES, count);

/** What a guild is called, of this server or another. */
export const nameOf = (world: World, id: Contender): string =>
  id < 0
    ? (world.tables.get("mydb_server_rivals").find(-id)?.text("名字") ?? "")
    : (Guild.find(world, id)?.state.name ?? "");

/** The stage of the league in which a guild with this score is. */
export function stageAt({ tables }: World, score: number): Row {
  const { rows } = tables.get("mydb_guildPiecewise_tbl");
  const reaches = (row: Row): boolean => Number(row.text("分数区间").split("_")[0]) <= score;
  return rows.findLast(reaches) ?? rows[0];
}

export const meritOf = (player: Player): number => findPlace(player, MERITS)?.value ?? 0;

export const addMerit = (player: Player, merit: number): void => rank(player, MERITS, meritOf(player) + merit);

export const heroesOfSeason = (world: World, count?: number) => ranking(world, MERITS, count);

/** A season is over: scores fall, and merit is counted anew. */
export function beginAnew(world: World): void {
  for (const { role, value } of leaders(world, -1)) setPlace({ world, id: role }, SCORES, Math.floor(value * keptPart));
  clearRanking(world, MERITS);
}
