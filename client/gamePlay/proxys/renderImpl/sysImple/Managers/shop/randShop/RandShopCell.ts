/*
 * Turns one drawn offer into what a shop cell shows. The terms go to the base class; render adds
 * the hero's head afterwards, and a press hands the same goods to the purchase dialog.
 */
import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { resets } from "#client/gamePlay/rules/randomShops";
import { CardTool } from "../../card/cardBase/CardTool";
import { found } from "../../found";
import { GoodsCell } from "../GoodsCell";
import { limitWords } from "../goods";
import { type DrawnGoods, discountWords } from "./drawnGoods";

/** The shop for skills. */
const SKILLS = 1;

/** Goods that were drawn for the player, with the hero of his line-up who has the skill that they teach. */
export class RandShopCell extends GoodsCell<DrawnGoods, { head: EditorImg }> {
  protected override termsOf({ price, limit, buyed, discount, resetType }: DrawnGoods) {
    const { DAY, WEEK, MONTH } = resets;
    // The shortest period wins: with the bits of day and week both set it is 1, with week alone 2,
    // and without any of the three findIndex gives -1, so 0.
    const period = [DAY, WEEK, MONTH].findIndex(bit => resetType & bit) + 1;
    return { price, limit, bought: buyed, words: limitWords(period), tag: discount ? discountWords(discount) : "" };
  }

  protected override render(goods: DrawnGoods): void {
    super.render(goods);
    const hero = goods.type === SKILLS ? CardTool.getCardIDBySkill(goods.dwBaseId) : 0;
    this.parts.head.resID = hero ? `${QueryTools.findTpl(hero, "mydb_cardobj_tbl")?.icon}.png` : "";
  }

  protected override offer(goods: DrawnGoods): void {
    found("RandShopTip")?.getMe().open(goods);
  }
}
