import { priceOf } from "../../recharge/price";
import { LotteGiftBox } from "../ybLottery/runtime/LotteGiftBox";

/** A pack in the window of the draws' packs. It tells its price also when none are left. */
export class CardTableGiftBox extends LotteGiftBox {
  protected override get soldOut(): string {
    return priceOf(this.dataSource!.tpl!.id);
  }
}
