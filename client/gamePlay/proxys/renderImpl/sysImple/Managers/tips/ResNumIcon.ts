import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import { CoinIcon, type CoinPicture } from "../shop/CoinIcon";

/** So much of a currency or of an item; with both, the currency counts. */
interface Amount {
  coin?: number;
  item?: number;
  num: number;
}

/** What is paid back: the picture of a currency or an item, and how much of it. */
export class ResNumIcon extends ListCell<Amount, { icon: CoinPicture; num: Label }> {
  protected override render({ coin, item = 0, num }: Amount): void {
    const icon = CoinIcon.of(this.parts.icon);
    if (coin) icon.coinType = coin;
    else icon.itemID = item;
    this.parts.num.text = num;
  }
}
