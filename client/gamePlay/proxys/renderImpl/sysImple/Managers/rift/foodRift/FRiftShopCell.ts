/*
 * Shows one of a merchant's goods and lets the player buy it. `render` fills the cell from the
 * template and the `bBuy` flag; a click on the button asks first and then sends the request. The
 * cell doesn't mark the goods as bought itself: that shows when it is rendered with new data.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../../item/ItemTool";
import { QualityType } from "../../item/QualityType";
import { MessageBox } from "../../messageBox/MessageBox";
import { MythShopCmd } from "../../mythShop/MythShopCmd";
import { ListCell, partsOf } from "../../Others/ListCell";
import { CoinType } from "../../shop/CoinType";
import type { DreamGoods } from "./dreamGoods";

interface Parts {
  /** Holds the item's icon. */
  imgBg: Container;
  imgDiscount: Container;
  labDiscount: Label;
  labName: Label;
  btnBuy: Container;
  /** Whether the goods were bought, in the adventure shop. */
  limit?: Label;
}

/** Something from a merchant's bag, which can be bought once. */
export class FRiftShopCell extends ListCell<DreamGoods, Parts> {
  protected override prepare(): void {
    this.parts.btnBuy.on("click", this, this.buyGoodsReq);
  }

  private get item() {
    // Splits the template's text anew at every read, so `render` keeps the result. It needs a cell
    // that has data.
    return ItemTool.splitAsItem(this.dataSource!.tpl.goodsInfo);
  }

  protected override render({ insData: { bBuy }, tpl }: DreamGoods): void {
    const { imgBg, imgDiscount, labDiscount, labName, btnBuy, limit } = this.parts;
    // Price and coin icon lie inside the button, so they are looked up there and not among the
    // cell's own parts.
    const { labCost, imgMoneyType } = partsOf<{ labCost: Label; imgMoneyType: Picture }>(btnBuy);
    const { item } = this;
    UITools.showItem(imgBg, item);
    // A discount of `0` means none, and hides both the badge and its text.
    imgDiscount.visible = labDiscount.visible = tpl.discount !== "0";
    labDiscount.text = tpl.discount;
    labName.text = item.baseInfo.name;
    labCost.text = StrTools.getCurrencyStr(tpl.costNum);
    imgMoneyType.skin = CoinType.getCoinIcon(tpl.costType);
    // Bought goods stay visible but grey, and their button is disabled.
    btnBuy.disabled = imgBg.gray = bBuy;
    if (!limit) return;
    limit.text = bBuy ? "1/1" : "0/1";
    limit.color = bBuy ? "#bc3131" : "#493333";
  }

  buyGoodsReq(): void {
    const { insData, tpl } = this.dataSource!;
    const { name, quality } = this.item.baseInfo;
    const question = `是否购买${RTTool.cStr(name, QualityType.getColor(quality))}?`;
    // Put together before the question is shown, so the answer concerns the goods that were asked
    // about even if the cell has been given others meanwhile.
    const request = { nType: tpl.type, i64Id: insData.i64Id };
    MessageBox.showMsg(question, () => SysRef.sendRpcNotice(MythShopCmd.REQ_BUY_GOODS, request));
  }
}
