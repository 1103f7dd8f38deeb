import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { daojugoumai1UI } from "#ui/daojugoumai1UI";
import { BuyDialog } from "../../BuyDialog";
import { JingXuanShopCmd } from "./JingXuanShopCmd";
import type { SelectedGoods } from "./selectedGoods";

/** What can be bought at once of goods without a limit. */
const MANY = 99;

/** Asks how many of some selected goods the player wants. */
export class JingXuanShopTip extends BuyDialog<daojugoumai1UI, SelectedGoods> {
  static readonly getMe = single(() => create(JingXuanShopTip, daojugoumai1UI, "daojugoumai1", "", false));

  protected override get offer() {
    const { row, price, gotted } = this._info;
    const isLimited = row.limitCnt >= 0;
    const left = isLimited ? row.limitCnt - gotted : MANY;
    return { price, most: Math.max(1, Math.min(left, price.times)), limit: isLimited ? `限购${left}个` : "" };
  }

  protected override buy(times: number): void {
    this.sendRpcNotice(JingXuanShopCmd.REQ_JINGXUANSHOP_BUY, { index: this._info.row.index, times });
  }
}
