import { readPairs } from "#client/game/resource/format/lists";
import { inSeconds } from "#client/game/resource/format/times";
import { functions } from "#client/gamePlay/rules/functions";
import { clearRanking, happens, type Player, RankKind, seconds, sendMail, series, type World } from "#server/feature";
import { pairNeighbours } from "../contests/knockout";
import { bandOf } from "../contests/prizes";
import { strangersOf } from "../contests/strangers";
import { inWeek, type Phase, timetable } from "../contests/timetable";
import { isOpen } from "../functions";
import { shareOf } from "../teamArena/points";
import { usableMembers } from "./contestants";
import { playMatch, settleStrangers, showStrangers } from "./matches";
import { freeFamilies, templateOf } from "./pool";
import { bestMatches } from "./records";
import { challenges, current, ownTier, setPoints, standingOf, standings, todayOf } from "./standing";
import { carriedOver } from "./tiers";

/** A season takes two weeks; the first one begins when the world has been open for three. */
const firstWeek = 3;
const weeks = 2;
const lastDay = 14;
const lastHour = 22;
/** What each percent of skill brings a player of another server above the weakest one. */
const weakest = 70;
const pointsOfSkill = 10;
/** With a lead of half of this nobody loses. */
const skillForSure = 400;
/** So many of their matches can be watched each time. */
const shown = 2;

/** When a season begins, or an hour of one of its days. */
function seasonStart(world: World, season: number, day?: number, hour?: number): number {
  return inWeek(world, firstWeek + weeks * season, day, hour);
}

// ---- what players hear

/** Players who know of the contest. */
const told = new WeakSet<Player>();

/** Tells somebody of the contest as soon as it is open for him; later it would drop what he hasn't saved. */
export function welcome(player: Player): void {
  if (!told.has(player)) tellStanding(player);
}

/** How a player stands, with the teams of those heroes whom he can use now. */
export function tellStanding(player: Player): void {
  const { world, id } = player;
  if (!isOpen(player, functions.ZHUWANG)) return;
  told.add(player);
  const { points, top, firsts, teams } = standingOf(player);
  const tier = ownTier(player);
  const { matches, wins, claimed } = todayOf.of(player);
  const free = new Set(freeFamilies(world, tier));
  player.send("31.129", {
    playtimes: matches,
    buytimes: challenges.today(player).bought,
    leftsec: clock.now(world) ? nextTurn(world) - seconds() : 0,
    val: points,
    groups: usableMembers(player).map((members, index) => {
      const { relic, array } = teams[index];
      const heroes = members.map(({ form, pos }) => ({
        playeronlyid: free.has(form.sign) ? 0 : id,
        cardonlyid: form.id,
        cardpos: pos,
      }));
      const own = relic ? [{ playeronlyid: id, cardonlyid: relic, cardpos: -1 }] : [];
      return { setinfos: [...own, ...heroes], zhenfatype: array };
    }),
    topIndex: top,
    indexLog: firsts,
    dailyWin: wins,
    dailyLog: claimed,
    dailylimit: challenges.left(player),
  });
}

/** The heroes whom everybody can use this week, as they are in the player's tier. */
export function tellFreeHeroes(player: Player): void {
  const { world } = player;
  const tier = ownTier(player);
  const baseIds = freeFamilies(world, tier).map(family => templateOf(world, family, tier));
  player.send("31.130", { myIndex: tier.rankId, baseIds });
}

// ---- the season

/** How good a player of another server is, in percent of what players are. */
const skillOf = ({ tables }: World, id: number): number => tables.get("mydb_server_strangers").find(id)!.number("强度");

/** Players of other servers begin anew as all do, but the good ones not at the bottom. */
function beginSeason(world: World, { season }: Phase): void {
  const before = new Map(standings(world).map(({ id, points }) => [id, points]));
  current.of(world).number = season;
  clearRanking(world, RankKind.KINGS_CONTEST);
  for (const { id } of strangersOf(world)) {
    const least = (skillOf(world, id) - weakest) * pointsOfSkill;
    setPoints(world, id, Math.max(least, carriedOver(world.tables, before.get(id) ?? 0)));
  }
  world.tellInTurn(tellStanding);
}

/**
 * Neighbours in the ranking meet. The first ones really fight, so that everybody can watch them, unless nobody has ever looked
 * at the contest or it is long ago; of the others mostly the better one wins.
 */
function letStrangersPlay(world: World, { to }: Phase): void {
  const isSeen = current.seenOf(world).isWatched && seconds() < to + inSeconds.day;
  const strangers = new Set(strangersOf(world).map(({ id }) => id));
  const ids = standings(world).flatMap(({ id }) => (strangers.has(id) ? id : []));
  current.of(world).left = pairNeighbours(ids).map((pair, place) => ({ pair, isShown: isSeen && place < shown }));
  matches.begin(world);
}

const matches = series("kingsContestStrangers", world => {
  const next = current.of(world).left.shift();
  if (!next) return false;
  const { pair, isShown } = next;
  const [one, other] = pair.map(id => skillOf(world, id));
  if (isShown) showStrangers(world, pair);
  else settleStrangers(world, pair, happens(0.5 + (one - other) / skillForSure) ? 0 : 1);
  return true;
});

/** Writes to all players who have fought. Bands are percentages of all who stand in the ranking. */
function endSeason(world: World): void {
  matches.finish(world);
  for (const { id } of standings(world)) {
    const player = world.player(id);
    if (player) playMatch(player);
  }
  const all = standings(world);
  all.forEach(({ id }, index) => {
    const player = world.player(id);
    const band = bandOf(world, "mydb_zhuwangjiangli_tbl_utf8", "排名", shareOf(index + 1, all.length));
    if (!player || !band) return;
    sendMail(player, {
      title: "诸王争霸赛季奖励",
      text: `本赛季诸王争霸已结束，您以{#3b9063 ${ownTier(player).rankName}}位列第${index + 1}名（${band.text("奖励描述")}），这是您的奖励。`,
      things: readPairs(band.text("奖励内容"), ";", ","),
    });
  });
  world.tellInTurn(tellStanding);
}

export const clock = timetable({
  name: "kingsContest",
  startOf: seasonStart,
  begins(world, phase) {
    matches.finish(world);
    if (!phase.stage && !phase.round) beginSeason(world, phase);
    else letStrangersPlay(world, phase);
  },
  ends: endSeason,
});

/** When the season ends that runs, or else when the next one begins. */
export function nextTurn(world: World): number {
  const phase = clock.now(world);
  return phase ? seasonStart(world, phase.season, lastDay, lastHour) : clock.nextStart(world);
}

/** From now on there are matches of the best. */
export function watch(world: World): void {
  current.of(world).isWatched = true;
  const phase = clock.now(world);
  if (phase && !bestMatches(world).length) letStrangersPlay(world, phase);
}
