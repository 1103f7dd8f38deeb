import { pbGetMonthCardPrize as codes } from "#messages/codes";
import {
  appointment,
  bulletin,
  dayOf,
  feature,
  INGOT,
  type Player,
  type Row,
  record,
  refuse,
  seconds,
  sells,
  sendMail,
  startOf,
  today,
} from "#server/feature";

/** The card of the farm runs by the calendar: its days pass whether somebody claims them or not. */
export const FARM_CARD = 29;

/** How often a card was bought, the days that are still to be claimed, the day of the last claim and the last purchase. */
interface Card {
  times: number;
  left: number;
  lastClaim: number;
  bought: number;
}

const kept = record("monthCards", (): Record<number, Card> => ({}));

/** What a card brings when it is bought for the first time, the second and so on; from some time on always the same. */
const rowOf = ({ world }: Player, type: number, times: number): Row | undefined =>
  world.tables
    .get("mydb_yueka_tbl")
    .rows.findLast(row => row.number("类型") === type && row.number("累计激活次数") <= times);

/** The first day on which the farm's card doesn't run any more. */
const endOf = (player: Player, { times, bought }: Card): number =>
  dayOf(bought) + (rowOf(player, FARM_CARD, times)?.number("持续天数") ?? 0);

/** How many days are left of a card, today among them. */
export function daysLeft(player: Player, type: number): number {
  const card = kept.of(player)[type];
  if (!card) return 0;
  return type === FARM_CARD ? Math.max(endOf(player, card) - today(), 0) : card.left;
}

/** The days of the farm's card up to this one that nobody has claimed. */
const unclaimed = ({ lastClaim, bought }: Card, day: number): number => day - Math.max(lastClaim, dayOf(bought) - 1);

/** What was never claimed comes by mail. */
const farmCardEnds = appointment("farmCardEnds", (player: Player) => {
  const card = kept.of(player)[FARM_CARD];
  const row = rowOf(player, FARM_CARD, card.times)!;
  const lastDay = endOf(player, card) - 1;
  const value = unclaimed(card, lastDay) * row.number("实际领取元宝数量");
  card.lastClaim = lastDay;
  if (value)
    sendMail(player, {
      title: row.text("对应名称"),
      text: "农场月卡已到期，这是你还没有领取的奖励。",
      things: [{ type: INGOT, value }],
    });
  news.tellNews(player);
});

const news = bulletin("13.21", player => ({
  info: Object.entries(kept.of(player)).map(([type, { times, lastClaim, bought }]) => ({
    monthcardtype: Number(type),
    times,
    left: daysLeft(player, Number(type)),
    todayget: Number(lastClaim === today()),
    buytime: bought,
  })),
}));

/** Cards that bring ingots on so many days, each for a claim: whoever stays away loses none. */
export const monthCards = feature({
  enter: news.tell,
  midnight: news.tellNews,
  shop: sells({
    table: "mydb_yueka_tbl",
    goods(player, row) {
      const type = row.number("类型");
      const next = rowOf(player, type, (kept.of(player)[type]?.times ?? 0) + 1);
      return row === next ? row.number("充值档位id") : undefined;
    },
    things: "购买获得奖励",
    name: "对应名称",
    isSpare: (player, row) => daysLeft(player, row.number("类型")) > 0,
    sold(player, row) {
      const type = row.number("类型");
      const { times, lastClaim } = kept.of(player)[type] ?? { times: 0, lastClaim: 0 };
      const card = { times: times + 1, left: row.number("持续天数"), lastClaim, bought: seconds() };
      kept.of(player)[type] = card;
      if (type === FARM_CARD) farmCardEnds.set(player, startOf(endOf(player, card)), {});
      news.tellNews(player);
    },
  }),

  "13.20"(player, { type }) {
    const card = kept.of(player)[type] ?? refuse(codes.EC_NO);
    if (card.lastClaim === today()) refuse(codes.EC_GET);
    if (!daysLeft(player, type)) refuse(codes.EC_NO);
    const row = rowOf(player, type, card.times) ?? refuse(codes.EC_ERR);
    const days = type === FARM_CARD ? unclaimed(card, today()) : 1;
    card.left--;
    card.lastClaim = today();
    player.reward([{ type: INGOT, value: days * row.number("实际领取元宝数量") }], codes.EC_BAG);
    news.tellNews(player);
    return codes.EC_SUCC;
  },
});
