import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { daojugoumaiUI } from "#ui/daojugoumaiUI";
import { BuyDialog } from "../BuyDialog";
import { type DrawnGoods, discountWords } from "./drawnGoods";
import { RandShopCmd } from "./RandShopCmd";

/** What can be bought at once of goods without a limit. */
const MANY = 99;

/** Asks how many of some drawn goods the player wants. */
export class RandShopTip extends BuyDialog<daojugoumaiUI, DrawnGoods> {
  static readonly getMe = single(() => create(RandShopTip, daojugoumaiUI, "daojugoumai", "", false));

  /** Goods are bought by their place: when others lie there, it closes. */
  checkGoods({ shoptype, items }: netData.pbSingleSpecialShop): void {
    if (this.isOpen && shoptype === this._info.type && items[this._info.id]?.itemid !== this._info.dwBaseId)
      this.closeMe();
  }

  protected override get offer() {
    const { price, limit, buyed, singleBuyMax, discount } = this._info;
    const left = limit ? limit - buyed : MANY;
    return {
      price,
      most: Math.min(left, singleBuyMax || left),
      limit: limit ? `限购${left}个` : "",
      hasTag: discount !== 0,
    };
  }

  override renderInfo(): void {
    this._ui.labCounts.text = discountWords(this._info.discount);
    super.renderInfo();
  }

  protected override buy(buynum: number): void {
    const { type: shoptype, id: itemindex } = this._info;
    this.sendRpcNotice(RandShopCmd.REQ_OPER, { querytype: RandShopCmd.OPER_BUY, shoptype, itemindex, buynum });
  }
}
