/*
 * Checks a purchase against its table row, the limit and the player's coins before taking payment,
 * then hands over the goods and counts them. The same counts enforce the limits and go to the
 * client on entering, at midnight and after a purchase.
 */
import { constants } from "#client/gamePlay/rules/constants";
import { stQueryBuyJingXuanShop as codes } from "#messages/codes";
import { feature, type Player, quotas, type Row, refuseBy } from "#server/feature";

const TABLE = "mydb_meirijingxuanshop_tbl";
/** So many can be bought at once. */
const MOST = 99;

const rowOf = ({ world }: Player, goods: number): Row | undefined => world.tables.get(TABLE).find(goods);

const bought = quotas("selectedShop", (player, goods) => rowOf(player, goods)?.number("重置类型"));

const tell = (player: Player): void =>
  player.send("28.145", { infos: bought.all(player).map(({ thing, count }) => ({ itemid: thing, itemcount: count })) });

/** The shop that takes the coins from the packs of the daily selection. */
export const selectedShop = feature({
  enter: tell,
  midnight: tell,

  "28.144"(player, { index, times }) {
    const refuse = (errcode: number) => refuseBy("28.144", { index, times, errcode });
    const row = rowOf(player, index) ?? refuse(codes.ER_FIND);
    const limit = row.number("限购数量");
    // A negative limit means none, while 0 blocks every purchase. With a limit of 5 and 3 already
    // bought, asking for 3 more makes 6 and is refused.
    if (times < 1 || times > MOST || (limit >= 0 && bought.of(player, index) + times > limit)) refuse(codes.ER_TIMES);
    const [{ value }] = row.pairs("兑换所需道具及数量");
    const price = [{ type: player.world.tables.constant(constants.SELECTED_SHOP_COIN), value: value * times }];
    if (!player.has(price)) refuse(codes.ER_ITEM);
    player.pay(price, codes.ER_ITEM);
    const things = [{ type: row.number("商品道具id"), value: row.number("商品数量") * times }];
    // what finds no room comes by mail
    player.reward(things);
    bought.add(player, index, times);
    player.send("28.144", { index, times, errcode: codes.ER_SUCC });
    // Must follow the counting above, or the client would get the old count.
    tell(player);
  },
});
