/*
 * Sells packs that `giftsOf` picks for the server's current day, up to a limit per player. A sale
 * raises the count in `bought`, which both closes a pack at its limit and fills the bulletin told
 * on entering and after a sale.
 */
import { type ChannelGift, channelGift, giftsOf } from "#client/gamePlay/rules/channelGifts";
import { functions } from "#client/gamePlay/rules/functions";
import { bulletin, feature, type Player, type Row, record, sells } from "#server/feature";
import { isOpen } from "./functions";

/** How often a player has bought each pack. */
const bought = record("channelGifts", () => ({}) as Record<number, number>);

/**
 * Object keys are strings, hence `Number(pack)`; packs without a purchase are absent rather than
 * listed with 0.
 */
const news = bulletin("28.134", player => ({
  zsgift: Object.entries(bought.of(player)).map(([pack, itemcount]) => ({ itemid: Number(pack), itemcount })),
}));

function isOffered(player: Player, { index, limitCnt }: ChannelGift): boolean {
  const all = player.world.tables.get("mydb_zhuanshulibao_tbl").as(channelGift);
  const today = giftsOf(all, player.world.openDays);
  // With a `limitCnt` of 2, counts 0 and 1 pass and 2 fails.
  return today.some(gift => gift.index === index) && (bought.of(player)[index] ?? 0) < limitCnt;
}

/** Packs that only some platforms sell; each day of the server has its own. */
export const channelGifts = feature({
  enter: news.tell,
  shop: sells({
    table: "mydb_zhuanshulibao_tbl",
    goods: "充值档位",
    things: "奖励",
    name: "名称",
    isOpen: (player: Player, row: Row) =>
      isOpen(player, functions.QQ_EXCLUSIVE_GIFT) && isOffered(player, row.as(channelGift)),
    sold(player, row) {
      const { index } = row.as(channelGift);
      bought.of(player)[index] = (bought.of(player)[index] ?? 0) + 1;
      // Must follow the increment, since the bulletin reads `bought`.
      news.tell(player);
    },
  }),
});
