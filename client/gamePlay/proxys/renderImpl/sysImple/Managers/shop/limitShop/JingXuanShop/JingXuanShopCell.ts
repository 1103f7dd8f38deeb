/*
 * Adapts the selected goods to the common goods cell: it supplies price, limit, purchases and
 * wording, and opens the dialog that asks how many to buy.
 */
import { found } from "../../../found";
import { GoodsCell } from "../../GoodsCell";
import { limitWords } from "../../goods";
import type { SelectedGoods } from "./selectedGoods";

/** Goods of the shop beside the daily selection. */
export class JingXuanShopCell extends GoodsCell<SelectedGoods> {
  protected override readonly soldOutWords = "购买次数已达上限";
  protected override readonly showsWays = false;

  protected override termsOf({ row, price, gotted }: SelectedGoods) {
    // A limitCnt of -1, for goods without a limit, becomes 0.
    return { price, limit: Math.max(0, row.limitCnt), bought: gotted, words: limitWords(row.type), tag: "" };
  }

  protected override offer(goods: SelectedGoods): void {
    found("JingXuanShopTip")?.getMe().open(goods);
  }
}
