import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { daojugoumaiUI } from "#ui/daojugoumaiUI";
import { BuyDialog } from "./BuyDialog";
import { type Goods, goodsOf, isSoldOut, priceOf } from "./goods";

/** Asks how many of some goods of the mall the player wants. */
export class GoodTips extends BuyDialog<daojugoumaiUI, Goods> {
  /** What follows when they are his. */
  private _bought?: () => void;

  static readonly getMe = single(() => create(GoodTips, daojugoumaiUI, "daojugoumai", "", false));

  /**
   * Offers the goods that bring an item.
   * @param bought called once they are his
   * @param onlyUnlimited passes over those that can be bought only so often
   */
  openByID(itemId: number, bought?: () => void, onlyUnlimited = false): void {
    const row = TplTable.getTbl("mydb_ShopMall_tbl")
      .getTplUnits({ dwBaseId: itemId })
      .find(({ limit }) => !onlyUnlimited || !limit);
    if (!row) return SendMsgTools.message("找不到商品消息");
    const goods = goodsOf(row, SysRef.shopManager.timesOf(row.id));
    const price = priceOf(row);
    if (isSoldOut(goods)) return SendMsgTools.message("已没有购买次数");
    if (!price.times) return SendMsgTools.message(`${price.name}不足`);
    this.open(goods);
    this._bought = bought;
  }

  protected override get offer() {
    const { row, gotted } = this._info;
    const price = priceOf(row);
    const left = row.limit ? row.limit - gotted : row.singleBuyMax;
    return {
      price,
      most: Math.max(1, Math.min(left, row.singleBuyMax, price.times)),
      limit: row.limit ? `还可购买${left}次` : "",
      hasTag: row.count !== "0",
    };
  }

  override renderInfo(): void {
    this._ui.labCounts.text = this._info.row.count;
    super.renderInfo();
  }

  protected override buy(count: number): void {
    SysRef.shopManager.reqBuy(this._info.row, count, this._bought);
  }

  override afterClose(): void {
    this._bought = undefined;
  }
}
