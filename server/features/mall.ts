/*
 * Sells goods from one table, for currencies or items, and resets the limits of a whole shop for a
 * price. A purchase finds its row, passes the checks, is paid and rewarded, and is then added to
 * the quotas in `bought`. The same quotas feed the limit check, the list sent to the client and
 * the reset.
 */
import type { Pair } from "#client/game/resource/format/lists";
import { pbMallBuyItemRet, pbResetMallLimitRet } from "#messages/codes";
import { answeredAs, feature, type Player, quotas, type Row, refuse, WealthType } from "#server/feature";
import { isOpen } from "./functions";

const codes = pbMallBuyItemRet;
const TABLE = "mydb_ShopMall_tbl";
const TYPE = "商店类型|btShopType";

const goodsOf = ({ world }: Player, goods: number): Row | undefined => world.tables.get(TABLE).find(goods);

/**
 * How often a count begins anew is read from the row of the goods themselves; unknown goods yield
 * undefined.
 */
const bought = quotas("mall", (player, goods) => goodsOf(player, goods)?.number("重置类型"));

/** What so many of some goods cost: a currency or an item. */
function priceOf(row: Row, count: number): Pair {
  // Pairs with type 0 count as no item, and the price then comes from the currency columns. Of
  // several items the first is used.
  const [item] = row.pairs("兑换所需道具及数量").filter(({ type }) => type);
  const { type, value } = item ?? { type: row.number("货币类型"), value: row.number("物品价格") };
  return { type, value: value * count };
}

/** What is said to those who can't pay. */
function shortage({ world }: Player, { type }: Pair): number {
  // A type that is no wealth has to be an item, which has its own code.
  const wealth = world.wealthOf(type);
  if (wealth === undefined) return codes.EC_ITEM;
  if (wealth === WealthType.YB) return codes.EC_NOYB;
  return wealth === WealthType.GOLD ? codes.EC_NOGOLD : codes.EC_NORES;
}

function check(player: Player, row: Row, count: number): void {
  if (count < 1 || count > row.number("单次购买最大数量")) refuse(codes.EC_SINGLENUM);
  if (!isOpen(player, row.number("功能id")) || row.number("开启等级") > player.level) refuse(codes.EC_FUNC);
  if (row.number("vip特权商品") > player.vipLevel) refuse(codes.EC_NOVIP);
  // the ladder has no tiers that goods could ask for
  if (row.number("天梯场次限定") >= 0) refuse(codes.EC_DWR);
  // A limit of 0 means none. With a limit of 5 and 3 already bought, 2 more pass and 3 are
  // refused.
  const limit = row.number("限购次数");
  if (limit && bought.of(player, row.number("索引")) + count > limit) refuse(codes.EC_MAXLIMIT);
}

function tell(player: Player): void {
  const info = bought.all(player).map(({ thing, count }) => ({ nGoodsID: thing, nGottedNum: count }));
  player.send("4.20", { info });
}

/** The mall and the shops for points: what they sell, how often, and the price for beginning anew. */
export const mall = feature({
  enter: tell,
  midnight: tell,

  "4.19": answeredAs("4.18", (player, { dwGoodsID, nCount }) => {
    const row = goodsOf(player, dwGoodsID) ?? refuse(codes.EC_NOITEM);
    check(player, row, nCount);
    const price = priceOf(row, nCount);
    player.pay([price], shortage(player, price));
    // The row says how many things one purchase holds: with 10 in it, a count of 3 gives 30.
    player.reward([{ type: row.number("物品"), value: row.number("单次购买获得物品数量") * nCount }], codes.EC_PACK);
    // Counted before the answer is built, so `parm2` already includes this purchase.
    bought.add(player, dwGoodsID, nCount);
    return { code: codes.EC_SUCC, parm1: dwGoodsID, parm2: bought.of(player, dwGoodsID) };
  }),

  "4.17"(player, { shoptype }) {
    const { EC_CANT, EC_NORES, EC_SUCC, EC_ETC } = pbResetMallLimitRet;
    const { rows } = player.world.tables.get(TABLE);
    const goods = rows.filter(row => row.number(TYPE) === shoptype && row.number("是否可手动重置"));
    if (!goods.length) refuse(EC_CANT);
    const erritems = goods.map(row => row.number("索引"));
    // If nothing of this shop has been bought, a reset would bring nothing, so it is refused
    // before payment.
    if (erritems.every(id => !bought.of(player, id))) refuse(EC_ETC);
    // The price is paid once for the whole shop and read from its first resettable row, however
    // many goods are reset.
    player.pay(goods[0].pairs("手动重置消耗"), EC_NORES);
    bought.reset(player, erritems);
    return { code: EC_SUCC, parm1: shoptype, erritems };
  },
});
