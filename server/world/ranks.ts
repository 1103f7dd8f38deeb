import { seconds } from "./clock";
import type { Player } from "./Player";
import { outdate } from "./snapshot";
import type { World } from "./World";

declare global {
  interface Deeds {
    /** What the player has reached in a ranking is another value now. */
    ranked: { kind: number; value: number };
  }
}

/** Kinds of rankings, as messages number them. */
export const RankKind = {
  POWER: 1,
  LEVEL: 2,
  /** Floors of the endless trial. */
  ENDLESS: 4,
  /** Floors of the dreamland, the most in one day. */
  DREAMLAND: 5,
  STAGE: 6,
  /** Each player's best hero of a camp: the first kind plus the number of the camp. */
  CAMPS: 7,
  /** What players have won in the faction towers this week. */
  FACTION_TOWERS: 22,
  /** Roses that players have given during their event, and roses that they have got. */
  ROSES: 991,
  GLAMOUR: 992,
  /** Points of a season of the contest of kings, among players of other servers. */
  KINGS_CONTEST: 993,
  /** Points of a season of the kings' road. */
  KINGS_ROAD: 995,
  /** Points of the arena of three teams, in which players of all servers stand. */
  CROSS_ARENA: 996,
  /** Points of the team arena and of the arena, where robots stand too. */
  TEAM_ARENA: 997,
  ARENA: 998,
  /** A thousand for each floor of the trial tower, and the more on top the fewer rounds the last one took. */
  TOWER: 999,
  /** The best games of each stage of the match-3 event: this kind plus the place of the stage. */
  MATCH_STAGES: 3200,
} as const;

/** Who can stand in a ranking: a player, or a robot with a number below 0. */
export type Ranked = Pick<Player, "world" | "id">;

/** What somebody has reached. Equal values stand in the order in which they were reached. */
export interface Place {
  role: number;
  value: number;
  since: number;
  /** What lists show besides, such as the hero who is ranked. */
  detail?: object;
}

interface Row extends Omit<Place, "detail"> {
  detail: string | null;
}

const toPlace = ({ detail, ...place }: Row): Place => ({ ...place, detail: detail ? JSON.parse(detail) : undefined });

/**
 * Keeps what a player has reached in a ranking; 0 takes him out of it. Whoever changes such a value calls this, so that a
 * ranking is there at once and nobody has to look at all players.
 */
export function rank(player: Player, kind: number, value: number, detail?: object): void {
  const old = findPlace(player, kind)?.value ?? 0;
  setPlace(player, kind, value, detail);
  if (value === old) return;
  outdate(player);
  player.did("ranked", 1, { kind, value });
}

/** The same for whoever isn't a player. */
export function setPlace({ world: { database }, id }: Ranked, kind: number, value: number, detail?: object): void {
  if (value)
    database
      .prepare(
        `INSERT INTO ranks (kind, role, value, since, detail) VALUES (?, ?, ?, ?, ?) ON CONFLICT DO UPDATE SET
          since = iif(value = excluded.value, since, excluded.since), value = excluded.value, detail = excluded.detail`,
      )
      .run(kind, id, value, seconds(), detail ? JSON.stringify(detail) : null);
  else database.prepare("DELETE FROM ranks WHERE kind = ? AND role = ?").run(kind, id);
}

/** The first places of a ranking. */
export function ranking({ database }: World, kind: number, count = 100): Place[] {
  return database
    .prepare<[number, number], Row>(
      "SELECT role, value, since, detail FROM ranks WHERE kind = ? ORDER BY value DESC, since, role LIMIT ?",
    )
    .all(kind, count)
    .map(toPlace);
}

/** At most a hundred of a ranking whose values lie between two others, in the order of their roles. */
export function rankedBetween({ database }: World, kind: number, least: number, most: number): Place[] {
  return database
    .prepare<number[], Row>(
      "SELECT role, value, since, detail FROM ranks WHERE kind = ? AND value BETWEEN ? AND ? ORDER BY role LIMIT 100",
    )
    .all(kind, least, most)
    .map(toPlace);
}

/** Empties a ranking, as when its event is over. */
export function clearRanking({ database }: World, kind: number): void {
  database.prepare("DELETE FROM ranks WHERE kind = ?").run(kind);
}

/** What somebody has reached; nothing when he isn't ranked. */
export function findPlace({ world, id }: Ranked, kind: number): Place | undefined {
  const row = world.database
    .prepare<[number, number], Row>("SELECT role, value, since, detail FROM ranks WHERE kind = ? AND role = ?")
    .get(kind, id);
  return row && toPlace(row);
}

/** At which place somebody stands, from 1; 0 when he isn't ranked. */
export function placeOf(ranked: Ranked, kind: number): number {
  const own = findPlace(ranked, kind);
  if (!own) return 0;
  const before = ranked.world.database
    .prepare<number[], number>("SELECT count(*) FROM ranks WHERE kind = ? AND (value, -since, -role) > (?, ?, ?)")
    .pluck()
    .get(kind, own.value, -own.since, -own.role)!;
  return before + 1;
}
