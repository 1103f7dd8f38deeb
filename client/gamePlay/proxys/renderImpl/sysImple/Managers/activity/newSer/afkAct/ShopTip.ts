/*
 * Supplies the purchase dialog with the price and the remaining number for one good, and sends the
 * player's order to the server. The dialog closes when the day changes.
 */
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { create } from "#engine/create";
import { hearing } from "#sys/Managers/ManagerBase";
import { single } from "#sys/Managers/Others/single";
import { daojugoumai1UI } from "#ui/daojugoumai1UI";
import { BuyDialog } from "../../../shop/BuyDialog";
import { Price } from "../../../shop/Price";
import { ActivityCmd } from "../../cmd/ActivityCmd";
import type { ShopGoods } from "./AfkItemCell";

/** Asks how many of an activity's goods the player wants. */
export class ShopTip extends BuyDialog<daojugoumai1UI, ShopGoods> {
  static readonly getMe = single(() => create(ShopTip, daojugoumai1UI, "daojugoumai1", "", false));

  protected override readonly hears = hearing({
    // the shop closes at midnight
    [DAY_CHANGED]: () => this.closeMe(),
  });

  /**
   * With limit 5 and gotted 2, left is 3, which serves both as the most that can be ordered and as
   * the number in the text. A price in items passes 0 where the coin type would stand and gives
   * the item's id third.
   */
  protected override get offer() {
    const { price, cointype, isItem, limit, gotted, count } = this._info;
    const left = limit - gotted;
    return {
      price: isItem ? new Price(price, 0, cointype) : new Price(price, cointype),
      most: left,
      limit: `还可购买${left}次`,
      hasTag: count !== 0,
    };
  }

  protected override buy(num: number): void {
    const { mainID: mainid, subID: subid } = this._info.line;
    this.sendRpcNotice(ActivityCmd.REQ_GET_SUB_ACT_RWD, { mainid, subid, num });
  }
}
