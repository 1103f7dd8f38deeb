/*
 * Gold is handed out by two handlers with separate counters: uses of the table's options, which
 * start anew at each reset, and watched adverts, kept in a daily record. Uses are reached through
 * usesOf, which drops outdated counts before anyone reads or raises them. Both handlers check
 * first, then count, pay out through goldOf and send the new count.
 */
import { constants } from "#client/gamePlay/rules/constants";
import { RESETS, resetsOf, touchedGold, touchPrice } from "#client/gamePlay/rules/goldenTouch";
import { stMidasTouch as codes } from "#messages/codes";
import {
  bulletin,
  dailyRecord,
  feature,
  type Player,
  type Row,
  record,
  refuse,
  seconds,
  startOf,
  today,
  WealthType,
} from "#server/feature";
import { runsEvent } from "../activities/loops";
import { stageRow } from "../adventure/progress";

const NONE_LEFT = 1;
const GOLD = 701_001;

/** How often a player has used each option since the last reset, which was then. */
const kept = record("goldenTouch", () => ({ since: 0, uses: {} as Record<number, number> }));
const adverts = dailyRecord("goldAdverts", () => ({ watched: 0 }));

const optionsOf = ({ world }: Player): readonly Row[] => world.tables.get("mydb_dianjin_tbl").rows;

/**
 * Nothing runs at a reset; the counts are cleared at the first call after it. The result is the
 * record's own object, so writing to it is what stores a use.
 */
function usesOf(player: Player): Record<number, number> {
  const own = kept.of(player);
  const resets = resetsOf(
    seconds(),
    RESETS.map(id => player.world.tables.constant(id)),
  );
  // The latest reset that has passed counts: with times 100 and 200, at 150 it is 100. Before the
  // first one it is the start of the day, so a new day clears the counts too.
  const since = resets.findLast(time => time <= seconds()) ?? startOf(today());
  if (own.since !== since) Object.assign(own, { since, uses: {} });
  return own.uses;
}

/**
 * The data must stay before timesec, since usesOf may move the reset time that timesec reads.
 */
const news = bulletin("28.42", player => ({
  data: Object.entries(usesOf(player)).map(([type, times]) => ({ type: Number(type), times })),
  timesec: kept.of(player).since,
}));
const watched = bulletin("28.113", player => ({ nVal: adverts.of(player).watched }));

/** What an option brings at his stage of the adventure. */
const goldOf = (player: Player, option: Row): number =>
  touchedGold(stageRow(player)?.number("挂机金币结算") ?? 0, option.number("挂机时间"));

function tellAll(player: Player): void {
  news.tell(player);
  watched.tell(player);
}

/** Turns ingots into gold. One option is free, and an advert brings as much as that one. */
export const goldenTouch = feature({
  enter: tellAll,
  midnight: tellAll,

  "28.41"(player, { index }) {
    const option = optionsOf(player).find(row => row.number("类型") === index) ?? refuse(codes.EC_ETC);
    const uses = usesOf(player);
    const used = uses[index] ?? 0;
    const more = runsEvent(player, "goldenTouch") ? option.number("活动额外次数") : 0;
    // With 10 purchases, 2 extra and 3 used, 9 are left. This can fall below zero when the event
    // ends after its extra uses were taken.
    const left = option.number("购买次数") + more - used;
    if (left <= 0) refuse(codes.EC_NOTIMES);
    const prices = option.pairs("消耗资源").map(({ value }) => value);
    // Spending comes as the last check because it already takes the ingots; the price depends on
    // the uses left before this one.
    if (!player.wallet.spend(WealthType.YB, touchPrice(prices, left))) refuse(codes.EC_NOMONEY);
    uses[index] = used + 1;
    player.gain([{ type: GOLD, value: goldOf(player, option) }]);
    player.did("goldenTouch");
    news.tellNews(player);
    return codes.EC_SUCC;
  },

  "28.112"(player) {
    const own = adverts.of(player);
    if (own.watched >= player.world.tables.constant(constants.GOLD_ADVERTS)) refuse(NONE_LEFT);
    own.watched++;
    // The free option is the one with an empty cost list. Its own uses stay as they are.
    const free = optionsOf(player).find(row => !row.pairs("消耗资源").length);
    if (free) player.gain([{ type: GOLD, value: goldOf(player, free) }]);
    watched.tellNews(player);
  },
});
