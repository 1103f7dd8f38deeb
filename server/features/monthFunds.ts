import { readPairs } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { type MonthFundDay, monthFund } from "#client/gamePlay/rules/monthFunds";
import { stMonthFundPrize } from "#messages/codes";
import {
  bulletin,
  countedStartOf,
  dayOf,
  feature,
  INGOT,
  type Player,
  type Row,
  record,
  refuseBy,
  sells,
  today,
  type World,
} from "#server/feature";
import { runsCard } from "./welfare/privilegeCards";

/** Who wants a fund has to have this card. */
const CARD = 2;
const FUNDS = [1, 2];

/** The funds that a player has bought, by their types: the first day of the period, and the claimed days, a bit for each. */
const kept = record("monthFunds", (): Record<number, { begin: number; claimed: number }> => ({}));

/** The period that runs for all players: how many there were before, and its first day. */
function periodOf(world: World): { past: number; begin: number } {
  const length = world.tables.constant(constants.MONTH_FUND_PERIOD);
  const opening = dayOf(world.openingTime);
  const past = Math.floor((today() - opening) / length);
  return { past, begin: opening + past * length };
}

function ownOf(player: Player, type: number) {
  const own = kept.of(player)[type];
  return own?.begin === periodOf(player.world).begin ? own : undefined;
}

const daysIn = ({ world }: Player): readonly MonthFundDay[] =>
  world.tables.get("mydb_zhizunyuekajijin_tbl").as(monthFund);

/** Of the rounds in the table the last one comes again and again. */
function roundOf(player: Player, fund: number): number {
  const last = Math.max(...daysIn(player).map(({ type, round }) => (type === fund ? round : 1)));
  return Math.min(periodOf(player.world).past + 1, last);
}

/** The day of the period, from 1. */
const dayIn = (world: World): number => today() - periodOf(world).begin + 1;

const news = bulletin("28.90", player => {
  const { world } = player;
  const ntime = countedStartOf(periodOf(world).begin);
  const durtime = world.tables.constant(constants.MONTH_FUND_PERIOD);
  return {
    ntime,
    infosver: FUNDS.map(type => ({ type, ver: roundOf(player, type) })),
    infos: FUNDS.flatMap(type => {
      const own = ownOf(player, type);
      if (!own) return [];
      return [
        { type, ver: roundOf(player, type), getdays: own.claimed, durtime, starttime: ntime, days: dayIn(world) },
      ];
    }),
  };
});

const asDay = (row: Row): MonthFundDay => row.as(monthFund);

/** What holds for both prices of a fund; its first row sells it. */
const fund = {
  table: "mydb_zhizunyuekajijin_tbl",
  things: (_: Player, row: Row) => [
    { type: INGOT, value: asDay(row).immediately },
    ...readPairs(asDay(row).chargeActive),
  ],
  name: () => "月基金",
  isSpare: (player: Player, row: Row) => ownOf(player, asDay(row).type) !== undefined,
  sold(player: Player, row: Row) {
    kept.of(player)[asDay(row).type] = { begin: periodOf(player.world).begin, claimed: 0 };
    news.tellNews(player);
  },
};

/** Funds that bring something on each day of a month, also on those before they were bought. */
export const monthFunds = feature({
  enter: news.tell,
  midnight: news.tellNews,

  shop: sells(
    { ...fund, goods: "常规充值档位", isOpen: player => runsCard(player, CARD) },
    {
      ...fund,
      goods: (_, row) => asDay(row).disStep || undefined,
      // for players the server's days begin at the hour of its opening
      isOpen: (player, row) => runsCard(player, CARD) && player.world.openDays <= asDay(row).disTime + 1,
    },
  ),

  "28.89"(player, { type, ver, order }) {
    const { ER_NONE, ER_BUY, ER_DAY, ER_GET, ER_BAG, ER_SUCC } = stMonthFundPrize;
    const refuse = (errcode: number) => refuseBy("28.89", { type, ver, order, errcode });
    const day =
      daysIn(player).find(day => day.type === type && day.round === roundOf(player, type) && day.sort === order) ??
      refuse(ER_NONE);
    const own = ownOf(player, type) ?? refuse(ER_BUY);
    if (order > dayIn(player.world)) refuse(ER_DAY);
    if (own.claimed & (1 << order)) refuse(ER_GET);
    const things = readPairs(day.reward);
    if (!player.fits(things)) refuse(ER_BAG);
    player.reward(things);
    own.claimed |= 1 << order;
    player.send("28.89", { type, ver, order, errcode: ER_SUCC });
    news.tellNews(player);
  },
});
