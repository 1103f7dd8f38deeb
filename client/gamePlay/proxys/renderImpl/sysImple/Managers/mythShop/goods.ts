import type { KnownItem } from "../item/ItemTool";
import type { GoodsRow } from "./MythShopTpl";

/** Something that the merchant offers. */
export interface MythGoods {
  readonly insData: netData.stRsGoods;
  readonly tpl: GoodsRow;
  readonly item: KnownItem;
}

/** The kinds of goods that can be bought all at once. */
const KINDS = 5;
const GOLD = 1;

/** What is bought for gold with all others, unless the filter leaves it out, and what that costs. */
export function selectGoods(goods: readonly MythGoods[], filter: number): { ids: number[]; cost: number } {
  const chosen = goods.filter(({ insData, tpl: { costType, goodsType } }) => {
    const isKind = goodsType >= 1 && goodsType <= KINDS;
    return costType === GOLD && !insData.bBuy && isKind && !(filter & (1 << (goodsType - 1)));
  });
  return {
    ids: chosen.map(({ insData }) => insData.i64Id),
    cost: chosen.reduce((sum, { tpl }) => sum + tpl.costNum, 0),
  };
}
