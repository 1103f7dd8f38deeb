/*
 * Shows one offer of a shop and asks the server for it when the button is tapped. The prepare
 * method gathers the nested parts that render then fills, partly from the table row of the goods
 * and partly from the flags that come with them. A purchase changes nothing in the cell itself: it
 * sends a request, and the look changes when the cell is rendered with new data. The adventure
 * flag decides which of two commands carries the purchase.
 */
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { ListCell, partsOf } from "../Others/ListCell";
import { CoinType } from "../shop/CoinType";
import { HeroExpdCmd } from "./HeroExpdCmd";

/** Goods as the server offers them. */
export interface ExpeditionGoods extends netData.stRsGoods {
  /** The goods are sold on the dice board of the event activities. */
  adventure?: boolean;
  /** The shop doesn't sell yet. */
  isClosed?: boolean;
}

interface Parts {
  imgBg: Container;
  imgDiscount: Container;
  btnBuy: Container;
  imgSold: Container;
}

interface Inner {
  /** Where the item's icon goes. */
  imgIcon: Container;
  labName: Label;
  labDiscount: Label;
  imgMoneyType: Image;
  labCost: Label;
}

const DICE_BOARD = "28.84";
const PROCESS_EVENT = 1;

/** Goods of a shop where each can be bought once. */
export class HExpdGoodsCell extends ListCell<ExpeditionGoods, Parts> {
  private _inner!: Inner;

  protected override prepare(): void {
    const { imgBg, imgDiscount, btnBuy } = this.parts;
    // The labels and images lie inside these three containers, so their parts are merged into one
    // object. If two containers had a part of the same name, the later container would win.
    this._inner = Object.assign({}, ...[imgBg, imgDiscount, btnBuy].map(partsOf));
    btnBuy.on("click", this, this.buy);
  }

  protected override render({ nIndex, bBuy, isClosed }: ExpeditionGoods): void {
    const { imgBg, imgDiscount, btnBuy, imgSold } = this.parts;
    const { imgIcon, labName, labDiscount, imgMoneyType, labCost } = this._inner;
    const row = QueryTools.getTpl(nIndex, "mydb_shenmishangdian_tbl")!;
    const item = ItemTool.splitAsItem(row.goodsInfo);
    UITools.showItem(imgIcon, item);
    labName.text = item.baseInfo.name;
    // The table holds the discount as text, so it is compared with "0" and not with the number.
    imgDiscount.visible = row.discount !== "0";
    labDiscount.text = row.discount;
    imgMoneyType.skin = CoinType.getCoinIcon(row.costType);
    labCost.text = StrTools.getCurrencyStr(row.costNum);
    imgBg.gray = bBuy;
    imgSold.visible = bBuy;
    // The flag is optional; comparing it with true makes goods without it count as open and keeps
    // undefined out of the property.
    btnBuy.disabled = bBuy || isClosed === true;
  }

  private buy(): void {
    const { adventure, i64Id } = this.dataSource!;
    // The dice board takes the id of the goods as a parameter of an event, the expedition as
    // goodsID.
    if (adventure) SysRef.sendRpcNotice(DICE_BOARD, { opttype: PROCESS_EVENT, param1: i64Id });
    else SysRef.sendRpcNotice(HeroExpdCmd.REQ_BUY_ITEM, { goodsID: i64Id });
  }
}
