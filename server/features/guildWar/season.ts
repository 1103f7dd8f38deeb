import type { Pair } from "#client/game/resource/format/lists";
import { dayOf, type Player, pick, startOf, today, type World } from "#server/feature";
import { type Phase, timetable } from "../contests/timetable";
import { Guild } from "../guild/Guild";
import { enrich } from "../guild/treasury";
import { emptyBox, fillBox, tellWaiting } from "./box";
import { endSeason } from "./champions";
import { type Contender, feats, placeInLeague, scoreOf } from "./league";
import {
  challenges,
  type Front,
  frontOf,
  hasJoinedToday,
  makeMatches,
  type Outcome,
  outcomeOf,
  score,
  scoreRivals,
} from "./match";
import { letOthersFight } from "./raids";

/** Seasons last four weeks, on all servers the same ones: the first of all began on this Monday. */
const seasonDays = 28;
const firstDay = Date.UTC(2026, 0, 5) / 86_400_000;
/** One season was over before anybody came into this world. */
const seasonsBefore = 2;

/** On most days guilds have a match, with the hours of its fights in the middle. */
const MATCH_DAY = 1;
const Part = { BEFORE: 0, FIGHTS: 1, AFTER: 2 } as const;

function beginOf({ openingTime }: World, season: number): number {
  const current = Math.floor((dayOf(openingTime) - firstDay) / seasonDays);
  return startOf(firstDay + (current + season) * seasonDays);
}

export const season = timetable({ name: "guildWar", startOf: beginOf, begins: beginPart, ends: endLast });

/** Whether guilds fight at this moment. */
export function isFighting(world: World): boolean {
  const phase = season.now(world);
  return phase?.stage === MATCH_DAY && phase.part === Part.FIGHTS;
}

function beginPart(world: World, { stage, part, from, to }: Phase): void {
  if (stage !== MATCH_DAY) return;
  if (part === Part.AFTER) endMatches(world, dayOf(from));
  // days that are over are never played
  if (dayOf(from) !== today()) return;
  if (part === Part.BEFORE) {
    for (const { guild } of Guild.all(world)) emptyBox(guild);
    makeMatches(world);
  }
  if (part === Part.FIGHTS) letOthersFight(world, to);
  tellAll(world);
}

function endLast(world: World, last: Phase): void {
  endSeason(world, last.season + seasonsBefore);
}

// ---- the end of a match

function endMatches(world: World, day: number): void {
  const met = new Map<Contender, Outcome>();
  for (const { guild } of Guild.all(world)) {
    const front = frontOf(guild, day);
    if (!front) continue;
    const outcome = outcomeOf(front);
    score(guild, outcome);
    if (front.foe) met.set(front.foe.guild, outcomeOf(mirrored(front)));
    if (outcome === "bye") continue;
    fillBox(guild, front.own, outcome);
    if (outcome === "victory") enrich(guild, trophiesOf(world));
    guild.report(`与【${front.foe!.name}】一战，${outcome === "victory" ? "大获全胜" : "惜败而归"}`);
    for (const player of guild.present()) tellWaiting(player);
  }
  scoreRivals(world, met);
}

const mirrored = ({ own, foe }: Front): Front => ({ own: foe!, foe: own });

/** What a victory brings the treasury: the older the server, the more. Of the rare things there is one. */
function trophiesOf({ tables, openDays }: World): Pair[] {
  const row = tables.get("mydb_guildWarWin_tbl").rows.findLast(one => one.number("开服天数") <= openDays);
  if (!row) return [];
  const rare = row.pairs("随机奖励");
  return [...row.pairs("固定奖励"), ...(rare.length ? [pick(rare)] : [])];
}

// ---- what players hear

/** How the season of his guild goes. Players without a guild hear nothing. */
export function tellSeason(player: Player): void {
  const guild = Guild.of(player);
  if (!guild) return;
  const { world } = player;
  const number = season.now(world)!.season;
  const front = frontOf(guild);
  const { matches, won, streak } = feats.of(guild);
  player.send("31.43", {
    dwVal: scoreOf(world, guild.id),
    nNum: matches,
    nWin: won,
    nWins: streak,
    nSeason: number + seasonsBefore,
    nSeasonBegin: beginOf(world, number),
    nSeasonEnd: beginOf(world, number + 1),
    szDstClanName: front?.foe?.name,
    onlyid: player.id,
    clanId: guild.id,
    rankId: placeInLeague(world, guild.id),
    bOpen: isFighting(world) && front?.foe !== undefined && !hasJoinedToday(player),
    bMatch: front !== undefined,
    battleVal: challenges.of(player).count,
  });
}

function tellAll(world: World): void {
  for (const player of world.online) tellSeason(player);
}
