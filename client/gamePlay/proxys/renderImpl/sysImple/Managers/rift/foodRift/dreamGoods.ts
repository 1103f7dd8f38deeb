/*
 * Joins goods from a message to their table rows by nIndex, keeping the order and dropping those
 * for which no row is found.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { GoodsRow } from "../../mythShop/MythShopTpl";

/** Something that a merchant of the dreamland offers. */
export interface DreamGoods {
  insData: netData.stRsGoods;
  tpl: GoodsRow;
}

export const readGoods = (goods: readonly netData.stRsGoods[]): DreamGoods[] =>
  goods.flatMap(insData => {
    const tpl = QueryTools.findTpl(insData.nIndex, "mydb_shenmishangdian_tbl");
    return tpl ? { insData, tpl } : [];
  });
