import { inSeconds } from "#client/game/resource/format/times";
import {
  dayOf,
  findPlace,
  type Player,
  placeOf,
  RankKind,
  rank,
  ranking,
  record,
  sendMail,
  setPlace,
  startOf,
  type World,
} from "#server/feature";
import { type Entrant, playerOf } from "../contests/entrants";
import { bandOf } from "../contests/prizes";
import { strangersOf } from "../contests/strangers";
import { timetable } from "../contests/timetable";
import { giveTitle } from "../looks/titles";
import { isUnplayed } from "../social/unplayed";
import { powerOf, robotsOf } from "./rivals";

/** With so many points everybody begins. */
const FIRST_POINTS = 1000;
/** Of what somebody has above them, so much goes over into the next season. */
const kept = 0.5;
/** A robot takes part while he has less than this part of what the third of the strangers has: robots win no medals. */
const modesty = 0.95;
const medals = 3;

/** Each Tuesday, Thursday and Saturday is a season, as days behind a Monday. */
const openDays = [1, 3, 5];
const week = 7;

/** Titles of the first three stand under these keys. */
const firstTitle = 100;

const state = record("crossServerArena", () => ({
  /** Somebody has come; before that nobody takes part. */
  isUsed: false,
  /** The thumbs that each has got in this season. */
  thumbs: {} as Record<number, number>,
}));

const seasons = record("crossServerArenaSeason", () => ({ season: -1, fights: 0 }));
const bests = record("crossServerArenaBest", () => ({ rank: -1 }));

// ---- the ranking

/** All who take part, the first place first. */
export const standings = (world: World) => ranking(world, RankKind.CROSS_ARENA, -1);

/** From 1, and -1 for whoever takes no part yet. */
export const rankOf = (world: World, id: Entrant): number => placeOf({ world, id }, RankKind.CROSS_ARENA) || -1;

export const pointsOf = (world: World, id: Entrant): number =>
  findPlace({ world, id }, RankKind.CROSS_ARENA)?.value ?? FIRST_POINTS;

export function setPoints(world: World, id: Entrant, points: number): void {
  const player = playerOf(world, id);
  if (player) rank(player, RankKind.CROSS_ARENA, points);
  else setPlace({ world, id }, RankKind.CROSS_ARENA, points);
}

/** The best rank that a player ever had, -1 for none. */
export const bestOf = (player: Player): number => bests.seenOf(player).rank;

export function noteRank(player: Player): void {
  const now = rankOf(player.world, player.id);
  const own = bests.of(player);
  if (now > 0 && (own.rank < 0 || now < own.rank)) own.rank = now;
}

/** Robots and strangers stand where their strength puts them, and players go on with a part of what they had. */
function beginSeason(world: World): void {
  const all = state.of(world);
  if (!all.isUsed) return;
  all.thumbs = {};
  const strangers = strangersOf(world);
  const most = modesty * powerOf(world, strangers[medals - 1].id);
  const robots = robotsOf(world).map(row => ({
    id: row.number("机器人id"),
    power: row.number("总战力"),
    points: row.number("积分"),
  }));
  for (const { role, value } of standings(world))
    if (world.player(role)) setPoints(world, role, FIRST_POINTS + Math.floor(Math.max(value - FIRST_POINTS, 0) * kept));
  for (const { id, power, points } of robots) setPoints(world, id, power < most ? points : 0);
  for (const [index, { id }] of strangers.entries()) {
    const power = powerOf(world, id);
    const equal = robots.findLast(robot => robot.power <= power) ?? robots[0];
    // the strongest stands first also where no robot lies between them
    setPoints(world, id, equal.points + strangers.length - index);
  }
}

// ---- the calendar

const mondayOf = (day: number): number => day - ((day + 3) % week);

const startOfSeason = ({ openingTime }: World, season: number): number =>
  startOf(
    mondayOf(dayOf(openingTime)) + week * Math.floor(season / openDays.length) + openDays[season % openDays.length],
  );

/** Whoever has fought is paid by his place. */
function endSeason(world: World, { season }: { season: number }): void {
  // until others have won them
  const until = startOfSeason(world, season + 1) + inSeconds.day;
  standings(world).forEach(({ role }, index) => {
    const player = playerOf(world, role);
    const own = player && seasons.seenOf(player);
    if (!player || isUnplayed(player) || own!.season !== season || !own!.fights) return;
    const place = index + 1;
    noteRank(player);
    const title = world.tables.get("mydb_tiantititle_tbl").find(firstTitle + index);
    if (place <= medals && title) giveTitle(player, title.number("称号"), until);
    sendMail(player, {
      title: "跨服擂台赛季奖励",
      text: `本赛季跨服擂台已结束，您最终位列第{#3b9063 ${place}}名，这是您的奖励。`,
      things: bandOf(world, "mydb_kflt_jiangli_tbl", "排名索引", place)?.pairs("赛季奖励") ?? [],
    });
  });
}

export const season = timetable({
  name: "crossServerArena",
  startOf: startOfSeason,
  begins: beginSeason,
  ends: endSeason,
});

/** Brings in those who take part besides players; from the first player on they are there. */
export function open(world: World): void {
  season.advance(world);
  if (state.seenOf(world).isUsed) return;
  state.of(world).isUsed = true;
  beginSeason(world);
}

/** A player's fights of the season that runs. */
export function seasonOf(player: Player) {
  const own = seasons.of(player);
  const now = season.now(player.world)?.season;
  if (now !== undefined && own.season !== now) Object.assign(own, { season: now, fights: 0 });
  return own;
}

// ---- thumbs

export const thumbsOf = (world: World, id: Entrant): number => state.seenOf(world).thumbs[id] ?? 0;

/** Gives somebody a thumb; how many he has then. */
export function addThumb(world: World, id: Entrant): number {
  const { thumbs } = state.of(world);
  thumbs[id] = (thumbs[id] ?? 0) + 1;
  return thumbs[id];
}
