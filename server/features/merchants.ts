import type { Pair } from "#client/game/resource/format/lists";
import { emRsGoodsRet as codes } from "#messages/codes";
import { answeredAs, drawSeveral, feature, type Player, type Result, type Row, refuse } from "#server/feature";

/** Someone who offers goods in the way of "4.38". */
export interface Merchant {
  /** The player wants to see what he has. */
  show(player: Player, request: netData.stSyncRsGoods): void;
  buy(player: Player, request: netData.stBuyRsGoods): Result;
}

const merchants = new Map<number, Merchant>();

/** Declares who answers for a type of shop, the one that stands in 类型 of his goods. */
export function merchantOf(type: number, merchant: Merchant): void {
  merchants.set(type, merchant);
}

/** Goods that a player can buy once. */
export interface Offer {
  row: number;
  isBought: boolean;
}

const goodsTable = ({ world }: Player) => world.tables.get("mydb_shenmishangdian_tbl");

/** Draws what a merchant brings along, each of his goods once at most. */
export function drawOffers(player: Player, type: number, count: number): Offer[] {
  const rows = goodsTable(player).rows.filter(row => row.number("类型") === type);
  return drawSeveral(rows, count, () => 1).map(row => ({ row: row.number("索引ID"), isBought: false }));
}

/** Offers as messages list them. Their ids go on after so many that he has shown before. */
export const showOffers = (offers: readonly Offer[], before = 0): netData.Body<netData.stRsGoods>[] =>
  offers.map(({ row, isBought }, place) => ({ nIndex: row, i64Id: before + place + 1, bBuy: isBought }));

/**
 * Sells an offer, if it is one and `mayBuy` agrees, and gives what it is. `fail` is for those who tell in another way why
 * that can't be.
 */
export function sellOffer(
  player: Player,
  offer: Offer | undefined,
  mayBuy = (_row: Row): boolean => true,
  fail: (code: number) => never = refuse,
): Pair[] {
  const row = offer && goodsTable(player).find(offer.row);
  if (!row || !mayBuy(row)) fail(codes.EC_N_EXIST);
  if (offer.isBought) fail(codes.EC_HAD_BUY);
  const price = [{ type: row.number("货币类型"), value: row.number("货币数量") }];
  if (!player.has(price)) fail(codes.EC_RES);
  player.pay(price, codes.EC_RES);
  offer.isBought = true;
  return row.pairs("物品和数量");
}

/** The shops whose goods are drawn. */
export const merchantsShops = feature({
  "4.38": (player, request) => (merchants.get(request.nType) ?? refuse(codes.EC_N_EXIST)).show(player, request),
  "4.39": answeredAs("4.38", (player, request) =>
    (merchants.get(request.nType) ?? refuse(codes.EC_N_EXIST)).buy(player, request),
  ),
});
