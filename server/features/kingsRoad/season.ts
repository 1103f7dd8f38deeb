import { inSeconds } from "#client/game/resource/format/times";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { stReturnDuanweiMainUIData, stSendDuanweiSeasonPrize } from "#messages/codes";
import {
  bulletin,
  clearRanking,
  type Player,
  RankKind,
  type Row,
  seconds,
  sendMail,
  tries,
  type World,
} from "#server/feature";
import { entryOf } from "../contests/entrants";
import { inWeek, type Phase, timetable } from "../contests/timetable";
import { isOpen } from "../functions";
import { giveFrame } from "../looks/frames";
import { giveTitle } from "../looks/titles";
import { LINE_UP, placeIn, placesIn, roadOf, roads, seasons, tiersOf } from "./roads";

const weeks = 2;
/** So many of each season are remembered, and bear a title in the next one. */
const honoured = 6;
/** Whoever ends at this tier or above it wears a frame in the next season. */
const framed = { tier: 13, frame: 3 };

// ---- matches of the day

const purchases = ({ tables }: World): readonly Row[] => tables.get("mydb_duanweixiaohao_tbl").rows;

/** Each VIP level has the purchases of its rows and of all before them; one without any has all. */
function mostPurchases(player: Player): number {
  const rows = purchases(player.world);
  const { vipLevel } = player;
  return (rows.findLast(row => row.number("需要vip等级") === vipLevel) ?? rows.at(-1))!.number("购买次数");
}

export const matches = tries("kingsRoad", {
  free: ({ world: { tables } }) => tables.constant(constants.KINGS_ROAD_MATCHES),
  buys: mostPurchases,
  price: ({ world }, bought) => purchases(world)[bought].pairs("消耗资源")[0].value,
});

/** Whether a higher VIP level would bring more. */
export const isLimitedByVip = (player: Player): boolean => mostPurchases(player) < purchases(player.world).length;

// ---- how the season stands

export const isAdmitted = (player: Player): boolean => isOpen(player, functions.KINGS_ROAD);

const summary = bulletin("31.72", player => {
  const { world, id } = player;
  const { from, to, season } = clock.now(world)!;
  const { standing, feats, claimed, lastBest } = roadOf(player);
  const { used, bought } = matches.today(player);
  const { EH_FIRST, EH_SECOND } = stReturnDuanweiMainUIData;
  return {
    seasonIndex: season + 1,
    ullOnlyId: id,
    seasonBeginTime: from,
    seasonEndTime: to,
    dwVal: standing.points,
    dwTmpVal: standing.buffer,
    dwIndex: standing.tier,
    nMatchVal: used,
    nBuyVal: bought,
    nMyRank: placeIn(world, id).place,
    firstPrize: claimed,
    nOldMaxId: lastBest,
    nHalfVal: 2 * seconds() < from + to ? EH_FIRST : EH_SECOND,
    nGradePlayNum: standing.fights,
    nGradeWins: standing.wins,
    bHadplay: feats.fights > 0,
  };
});

/** Tells a player how the season stands for him. */
export const tellSummary = summary.tell;

/** The same when he doesn't know it yet. */
export function tellChanges(player: Player): void {
  if (isAdmitted(player)) summary.tellNews(player);
}

// ---- its end

const titlesOf = ({ tables }: World): number[] =>
  tables.get("mydb_quanju_tbl").find(constants.KINGS_ROAD_TITLES)!.text("说明|des").split("|").map(Number);

/** Pays somebody who has taken part, and remembers what he has done. */
function conclude(player: Player, place: number, { season, to }: Phase): void {
  const { world, id } = player;
  const { standing, feats, past } = roads.of(player);
  const { tier, points } = standing;
  past.push({ ...feats, season, tier, points, place });
  const row = tiersOf(world)[tier - 1];
  const name = row.text("段位名称");
  sendMail(player, {
    title: "王者之路赛季奖励",
    text: `王者之路第${season + 1}赛季已结束，您的最终段位为{#3b9063 ${name}}，排名第${place}名，这是您的赛季奖励。`,
    things: row.pairs("赛季奖励"),
  });
  player.send("31.75", { half: stSendDuanweiSeasonPrize.EH_SECOND, prizes: [{ ullOnlyId: id, dwVal: tier }] });
  if (place <= honoured) giveTitle(player, titlesOf(world)[place - 1], to + weeks * inSeconds.week);
  if (tier >= framed.tier) giveFrame(player, framed.frame, 7 * weeks);
}

function end(world: World, last: Phase): void {
  const places = placesIn(world).filter(({ entrant }) => {
    const player = world.player(entrant);
    return !player || roads.seenOf(player).feats.fights > 0;
  });
  seasons.of(world).leaders[last.season] = places.slice(0, honoured).map(({ entrant }) => {
    const { name, bodyId, power } = entryOf(world, entrant, LINE_UP)!;
    return { szName: name, nBodyId: bodyId, nDwId: placeIn(world, entrant).tier, scoreVal: power };
  });
  places.forEach(({ entrant }, index) => {
    const player = world.player(entrant);
    if (player) conclude(player, index + 1, last);
  });
  clearRanking(world, RankKind.KINGS_ROAD);
}

function begin(world: World, { season, from }: Phase): void {
  Object.assign(seasons.of(world), { number: season, from });
  world.tellInTurn(tellChanges);
}

/** A season is a fortnight; the first one begins with the world. */
export const clock = timetable({
  name: "kingsRoad",
  startOf: (world, season) => inWeek(world, weeks * season),
  begins: begin,
  ends: end,
});
