/*
 * Draws one of the merchant's goods in the shop's list and asks before it is bought. The list
 * gives a MythGoods to render, which fills the parts from the table row and the server's record. A
 * click on btnBuy goes to ask, which names the item, tells how many the player has and passes the
 * goods to mythShopManager.buy once he agrees. The cell never marks itself as sold: that shows
 * when the server's next list is rendered.
 */
import { world } from "#client/game/acg/logic/world";
import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import type { KnownItem } from "../item/ItemTool";
import { ItemType } from "../item/ItemType";
import { QualityType } from "../item/QualityType";
import { MessageBox } from "../messageBox/MessageBox";
import { ListCell } from "../Others/ListCell";
import { CoinType } from "../shop/CoinType";
import type { MythGoods } from "./goods";

interface Parts {
  imgBg: Container;
  imgDiscount: Container;
  labDiscount: Label;
  btnBuy: Container;
  imgMoneyType: EditorImg;
  labCost: Label;
  imgSold: Container;
}

/** The number that stands for the experience of fates where an item's row names a currency. */
const FATE_EXPERIENCE = 998;

/** Something that the mysterious merchant offers. */
export class MythShopCell extends ListCell<MythGoods, Parts> {
  protected override prepare(): void {
    this.parts.btnBuy.on("click", this, this.ask);
  }

  protected override render({ insData, tpl, item }: MythGoods): void {
    const { imgBg, imgDiscount, labDiscount, imgMoneyType, labCost, imgSold } = this.parts;
    // The discount is text, so it is compared with "0" and not with a number; the label and its
    // background go together.
    imgDiscount.visible = labDiscount.visible = tpl.discount !== "0";
    labDiscount.text = tpl.discount;
    imgMoneyType.resID = CoinType.getCoinResId(tpl.costType) ?? "";
    labCost.text = StrTools.getCurrencyStr(tpl.costNum);
    imgSold.visible = imgBg.gray = insData.bBuy;
    UITools.showItem(imgBg, item);
  }

  private ask(): void {
    // Read at the time of the click, so that a cell which has been given other goods since asks
    // about those.
    const goods = this.dataSource!;
    // Sold goods keep their button, so a click on it has to end here, before the question.
    if (goods.insData.bBuy) return SendMsgTools.message("已售罄");
    const { baseInfo } = goods.item;
    const name = RTTool.cStr(baseInfo.name, QualityType.getColor(baseInfo.quality));
    const count = RTTool.cStr(StrTools.getCurrencyStr(heldOf(goods.item)), "#50bc83");
    MessageBox.showMsg(`是否购买${name}(拥有${count})?`, () => SysRef.mythShopManager.buy(goods));
  }
}

/** How much of it the player has, wherever that is kept. */
function heldOf(item: KnownItem): number {
  const { getResType: wealth, runeID: stone } = item.baseInfo;
  // This has to come before the next check: 998 is not zero either and would be looked up as
  // ordinary wealth, while this experience is kept by fateManager. A manager that isn't there
  // counts as 0.
  if (wealth === FATE_EXPERIENCE) return SysRef.fateManager?.FateExProp ?? 0;
  if (wealth) return world.data.wealth.getNumByType(wealth);
  // Fragments, and below them runes, are counted by their own managers; only what fits no case is
  // looked up in the bag by its base id.
  if (ItemType.isCardFragment(item)) return SysRef.bagManager.getFragNum(item.dwBaseId);
  if (stone) return SysRef.runeManager?.getCountById(stone) ?? 0;
  return world.data.bag.getItemCountByBaseId(item.dwBaseId);
}
