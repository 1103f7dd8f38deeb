import { int, ints, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** Goods of the mall. */
export class ShopTpl extends rowsOf({
  id: int("索引"),
  dwBaseId: int("物品"),
  name: text("物品名称"),
  /** One of `ShopType`. */
  type: int("商店类型|btShopType"),
  /** The currency, unless they cost an item. */
  moneyType: int("货币类型"),
  price: int("物品价格"),
  shopName: text("商城名称"),
  /** So many at once. */
  dwCount: int("单次购买获得物品数量"),
  singleBuyMax: int("单次购买最大数量"),
  /** 0 for as often as he likes. */
  limit: int("限购次数"),
  passReset: int("限购跨天是否重置"),
  /** The limit holds for 1 a day, 2 a week, 3 a month, else for ever. */
  resetType: int("重置类型"),
  typeName: text("类型名称"),
  /** The page of the shop; 0 for none, 10 for the exchange of heroes. */
  ptTab: int("积分子标签"),
  ptTabName: text("子标签名称"),
  /** What stands on a tag, "0" for none. */
  count: text("图片ID"),
  canReset: int("是否可手动重置"),
  /** A currency and an amount. */
  resetCost: ints("手动重置消耗"),
  /** From this VIP level on. */
  superItem: int("vip特权商品"),
  /** An item and an amount, when they cost no currency. */
  itemCost: ints("兑换所需道具及数量"),
  /** Which badge tells that it takes a place on the ladder; -1 for none. */
  reqLadder: int("天梯场次限定"),
  /** The function that must be open. */
  func: int("功能id"),
  openLev: int("开启等级"),
  /** Not 0: its page is only reached from its feature. */
  wxBlock: int("微信屏蔽"),
}) {}

export type ShopRow = RowOf<ShopTpl>;

declare global {
  interface TplRows {
    mydb_ShopMall_tbl: ShopRow;
  }
}
