import { functions } from "#client/gamePlay/rules/functions";
import {
  dailyRecord,
  dayOf,
  happens,
  type Player,
  type Row,
  record,
  seconds,
  today,
  type World,
} from "#server/feature";
import type { Owner } from "#server/world/records";
import { pairNeighbours } from "../contests/knockout";
import { isOpen } from "../functions";
import { Guild, memberOf } from "../guild/Guild";
import { scoreOf as powerOf } from "../heroes/formations";
import { isUnplayed } from "../social/unplayed";
import { addScore, type Contender, feats, scoreOf } from "./league";

/** A position. Whoever stands there keeps it during the match, also when he leaves his guild. */
export interface Post {
  /** A player, or a row of `mydb_guildWar_tbl_utf8`. */
  role: number;
  robot: number;
  /** Stars that were taken from it. */
  stars: number;
}

/** A guild as it goes into a match, the strongest member first. */
export interface Army {
  guild: Contender;
  name: string;
  level: number;
  posts: Post[];
  /** When the last star was taken from it, in seconds. */
  hurt: number;
}

/** A match as one of both guilds sees it. Without a foe it has nobody to fight against. */
export interface Front {
  own: Army;
  foe?: Army;
}

export const mostStars = 3;
const fewestPosts = 4;
/** For each match that a guild has won more often than lost in this season, its next opponents are so much stronger. */
const rise = 0.1;
const mostRises = 5;

/** What a match brings a guild, also when nobody was there to meet it. */
const points = { victory: 10, bye: 5, defeat: 2 };

/** The match of a day stands with one of both guilds, and the other knows with which. */
const matches = record("guildWarMatch", () => ({ armies: [] as Army[] }));
const fronts = record("guildWarFront", () => ({ day: -1, host: 0 }));

const recordsOf = (world: World, guild: number): Owner => ({ records: world.records.ofGroup(guild) });

/** The match of a guild on a day, today unless told; nothing when it has none. */
export const frontOf = (guild: Guild, day = today()): Front | undefined =>
  fronts.seenOf(recordsOf(guild.world, guild.id)).day === day ? latestFrontOf(guild) : undefined;

function latestFrontOf({ world, id }: Guild): Front | undefined {
  const { day, host } = fronts.seenOf(recordsOf(world, id));
  if (day < 0) return undefined;
  const { armies } = matches.of(recordsOf(world, host));
  return { own: armies.find(({ guild }) => guild === id)!, foe: armies.find(({ guild }) => guild !== id) };
}

export const starsOf = (army?: Army): number => army?.posts.reduce((sum, { stars }) => sum + stars, 0) ?? 0;

export const robotOf = ({ tables }: World, { robot }: Post): Row | undefined =>
  tables.get("mydb_guildWar_tbl_utf8").find(robot);

export const powerAt = (world: World, post: Post): number =>
  robotOf(world, post)?.number("机器人战斗力") ?? powerOf(world.player(post.role)!);

/** How often a player has challenged somebody today, for whatever guild. */
export const challenges = dailyRecord("guildWarChallenges", () => ({ count: 0 }));

/** Whoever has joined today only watches. */
export const hasJoinedToday = (player: Player): boolean => dayOf(memberOf(player)?.joined ?? 0) === today();

// ---- who meets whom

function muster(guild: Guild): Army {
  const { name, level } = guild.state;
  const { players } = guild;
  const own = feats.of(guild);
  own.fighters = [...new Set([...own.fighters, ...players.map(({ id }) => id)])];
  const posts = players
    .toSorted((one, other) => powerOf(other) - powerOf(one))
    .map(({ id }) => ({ role: id, robot: 0, stars: 0 }));
  return { guild: guild.id, name, level, posts, hurt: 0 };
}

const averagePower = (world: World, { posts }: Army): number =>
  posts.reduce((sum, post) => sum + powerAt(world, post), 0) / posts.length;

/** A guild of another server with so many members. */
function summon({ tables }: World, rival: Row, count: number): Army {
  const [id, level] = [rival.number("编号"), rival.number("等级")];
  const posts = tables
    .get("mydb_guildWar_tbl_utf8")
    .rows.filter(row => Math.floor(row.number("主键") / 100) === id && row.number("位置编号") <= count)
    .map(row => ({ role: 0, robot: row.number("主键"), stars: 0 }));
  return { guild: -id, name: rival.text("名字"), level, posts, hurt: 0 };
}

function meet(world: World, ...armies: [Army, Army?]): void {
  const [{ guild: host }] = armies;
  matches.of(recordsOf(world, host)).armies = armies.filter(army => army !== undefined);
  for (const army of armies)
    if (army && army.guild > 0) Object.assign(fronts.of(recordsOf(world, army.guild)), { day: today(), host });
}

/**
 * Finds an opponent for each guild that has somebody who may fight. Those with players meet each other, the best first; all
 * others meet the guild of another server that suits them best, but never the same one twice in a row.
 */
export function makeMatches(world: World): void {
  const guilds = Guild.all(world)
    .map(({ guild }) => guild)
    .filter(guild => guild.players.some(player => isOpen(player, functions.CLAN_BATTLE)));
  const played = guilds
    .filter(guild => guild.players.some(player => !isUnplayed(player)))
    .toSorted((one, other) => scoreOf(world, other.id) - scoreOf(world, one.id));
  const pairs = pairNeighbours(played.map(({ id }) => id));
  const armyOf = (id: number): Army => muster(guilds.find(guild => guild.id === id)!);
  for (const [one, other] of pairs) meet(world, armyOf(one), armyOf(other));

  const paired = new Set(pairs.flat());
  const free = [...world.tables.get("mydb_server_rivals").rows];
  for (const guild of guilds.filter(({ id }) => !paired.has(id))) {
    const own = muster(guild);
    const { won, matches } = feats.seenOf(guild);
    const power = averagePower(world, own) * (1 + rise * Math.min(2 * won - matches, mostRises));
    const latest = latestFrontOf(guild)?.foe?.guild;
    const [nearest] = free
      .filter(rival => -rival.number("编号") !== latest)
      .map(rival => ({ rival, army: summon(world, rival, Math.max(own.posts.length, fewestPosts)) }))
      .map(one => ({ ...one, distance: Math.abs(averagePower(world, one.army) - power) }))
      .toSorted((one, other) => one.distance - other.distance);
    if (nearest) free.splice(free.indexOf(nearest.rival), 1);
    meet(world, own, nearest?.army);
  }
}

// ---- how it ends

export type Outcome = keyof typeof points;

/** The guild that has taken more stars wins; of two with as many, the one that had them first. Without any nobody does. */
export function outcomeOf({ own, foe }: Front): Outcome {
  if (!foe) return "bye";
  const [taken, lost] = [starsOf(foe), starsOf(own)];
  return taken > lost || (taken > 0 && taken === lost && foe.hurt < own.hurt) ? "victory" : "defeat";
}

/** Writes down what a match has brought a guild. */
export function score(guild: Guild, outcome: Outcome): void {
  const own = feats.of(guild);
  addScore(guild.world, guild.id, points[outcome]);
  if (outcome === "bye") return;
  own.matches++;
  if (outcome === "victory") Object.assign(own, { won: own.won + 1, streak: own.streak + 1, defeats: 0 });
  else Object.assign(own, { streak: 0, defeats: own.defeats + 1 });
}

/** Guilds of other servers fight too: those that were met here, and all others among themselves, the strong ones with more luck. */
export function scoreRivals(world: World, met: ReadonlyMap<Contender, Outcome>): void {
  for (const row of world.tables.get("mydb_server_rivals").rows) {
    const id = -row.number("编号");
    const luck = 0.35 + 0.03 * row.number("等级");
    addScore(world, id, points[met.get(id) ?? (happens(luck) ? "victory" : "defeat")]);
  }
}

/** A position has lost stars. */
export function takeStars(army: Army, post: Post, stars: number): void {
  post.stars += stars;
  if (stars) army.hurt = seconds();
}
