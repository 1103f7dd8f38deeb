import { pbGetMonthCardPrize as codes } from "#messages/codes";
import {
  bulletin,
  feature,
  INGOT,
  type Player,
  type Row,
  record,
  refuse,
  seconds,
  sells,
  today,
} from "#server/feature";

/** How often a card was bought, the days that are still to be claimed, the day of the last claim and the last purchase. */
const kept = record(
  "monthCards",
  (): Record<number, { times: number; left: number; lastClaim: number; bought: number }> => ({}),
);

/** What a card brings when it is bought for the first time, the second and so on; from some time on always the same. */
const rowOf = ({ world }: Player, type: number, times: number): Row | undefined =>
  world.tables
    .get("mydb_yueka_tbl")
    .rows.findLast(row => row.number("类型") === type && row.number("累计激活次数") <= times);

const news = bulletin("13.21", player => ({
  info: Object.entries(kept.of(player)).map(([type, { times, left, lastClaim, bought }]) => ({
    monthcardtype: Number(type),
    times,
    left,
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
    isSpare: (player, row) => (kept.of(player)[row.number("类型")]?.left ?? 0) > 0,
    sold(player, row) {
      const type = row.number("类型");
      const { times, lastClaim } = kept.of(player)[type] ?? { times: 0, lastClaim: 0 };
      kept.of(player)[type] = { times: times + 1, left: row.number("持续天数"), lastClaim, bought: seconds() };
      news.tellNews(player);
    },
  }),

  "13.20"(player, { type }) {
    const card = kept.of(player)[type] ?? refuse(codes.EC_NO);
    if (card.lastClaim === today()) refuse(codes.EC_GET);
    if (!card.left) refuse(codes.EC_NO);
    const row = rowOf(player, type, card.times) ?? refuse(codes.EC_ERR);
    card.left--;
    card.lastClaim = today();
    player.reward([{ type: INGOT, value: row.number("实际领取元宝数量") }], codes.EC_BAG);
    news.tellNews(player);
    return codes.EC_SUCC;
  },
});
