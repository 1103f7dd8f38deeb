import type { Pair } from "#client/game/resource/format/lists";
import {
  findPlace,
  type Player,
  placeOf,
  RankKind,
  type Row,
  rank,
  ranking,
  sendMail,
  setPlace,
  type World,
} from "#server/feature";
import { type Entrant, entryOf, isRobot, playerOf } from "../contests/entrants";
import { bandOf } from "../contests/prizes";
import { inWeek, type Phase, timetable } from "../contests/timetable";
import { isUnplayed } from "../social/unplayed";

/** With so many points everybody begins. */
const FIRST_POINTS = 1000;

/** The strongest robot has so many points more than the weakest, and most of them are near the beginning. */
const robotsLead = 1800;
const steepness = 3;

/** Of what somebody has above the first points, so much goes over into the next season. */
const kept = 0.5;

const rewardTable = "mydb_jingjichangjiangli_tbl";

/** All who stand in the arena, the first place first. */
export const standings = (world: World) => ranking(world, RankKind.ARENA, -1);

export const pointsOf = (world: World, entrant: Entrant): number =>
  findPlace({ world, id: entrant }, RankKind.ARENA)?.value ?? FIRST_POINTS;

export function setPoints(world: World, entrant: Entrant, points: number): void {
  const player = playerOf(world, entrant);
  if (player) rank(player, RankKind.ARENA, points);
  else setPlace({ world, id: entrant }, RankKind.ARENA, points);
}

/** The rewards of a place; those without one are paid like the last. */
export const rewardsAt = (world: World, place: number): Row =>
  bandOf(world, rewardTable, "ID", place) ?? world.tables.get(rewardTable).rows.at(-1)!;

// ---- who stands there besides players

interface Rung {
  power: number;
  points: number;
}

/** The robots of the arena, the weakest first, with the points that belong to their strength. */
const rungsOf = ({ tables }: World): (Rung & { id: number })[] => {
  const { rows } = tables.get("mydb_racebot_tbl_utf8");
  return rows.map((row, index) => ({
    id: row.number("排名"),
    power: row.number("战力"),
    points: FIRST_POINTS + Math.round(robotsLead * ((index + 1) / rows.length) ** steepness),
  }));
};

/** With so many points somebody of this combat power stands beside robots who are as strong. */
export const pointsFor = (world: World, power: number): number =>
  rungsOf(world).findLast(rung => rung.power <= power)?.points ?? FIRST_POINTS;

/** Puts the roles that nobody plays where they belong; they rise with their power. */
function raiseNeighbours(world: World): void {
  for (const { role } of ranking(world, RankKind.POWER, -1)) {
    const player = world.player(role)!;
    if (!isUnplayed(player)) continue;
    const points = pointsFor(world, entryOf(world, role)!.power);
    if (points > pointsOf(world, role) || !placeOf(player, RankKind.ARENA)) setPoints(world, role, points);
  }
}

// ---- the week

const mailTexts = {
  每日奖励: ["竞技场每日奖励", "昨日您在竞技场中位列第{place}名，这是您的奖励。"],
  赛季奖励: ["竞技场赛季奖励", "本赛季竞技场已结束，您最终位列第{place}名，这是您的奖励。"],
} as const;

/** Writes to all who have won a place that is paid; roles that nobody plays need nothing. */
function reward(world: World, kind: keyof typeof mailTexts): void {
  const [title, text] = mailTexts[kind];
  standings(world).forEach(({ role }, index) => {
    const place = index + 1;
    const player = playerOf(world, role);
    const things: readonly Pair[] = bandOf(world, rewardTable, "ID", place)?.pairs(kind) ?? [];
    if (player && !isUnplayed(player) && things.length)
      sendMail(player, { title, text: text.replace("{place}", String(place)), things });
  });
}

function beginDay(world: World, { round }: Phase): void {
  if (round) reward(world, "每日奖励");
  else for (const { id, points } of rungsOf(world)) setPoints(world, -id, points);
  raiseNeighbours(world);
}

function endSeason(world: World): void {
  reward(world, "每日奖励");
  reward(world, "赛季奖励");
  for (const { role, value } of standings(world))
    if (!isRobot(role)) setPoints(world, role, FIRST_POINTS + Math.floor(Math.max(value - FIRST_POINTS, 0) * kept));
}

/** A season is a week, and each of its rounds a day. */
export const season = timetable({ name: "arena", startOf: inWeek, begins: beginDay, ends: endSeason });

/** The second at which the season ends that runs now. */
export const endOfSeason = (world: World): number => inWeek(world, season.now(world)!.season + 1);

/** What a player has done in the season, by the season's number. */
export const numberOfSeason = (player: Player): number => season.now(player.world)!.season;
