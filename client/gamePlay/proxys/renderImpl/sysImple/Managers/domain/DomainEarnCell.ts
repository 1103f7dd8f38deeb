/*
 * Fills one row of a list of earnings: the icon follows from the item's base id, and a count of 40
 * is written as "40/分", the amount for a minute.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Label } from "#engine/text/Label";
import type { ItemInfo } from "../item/ItemInfo";
import { ListCell } from "../Others/ListCell";
import { CoinType } from "../shop/CoinType";

/** What a territory earns of something in a minute. */
export class DomainEarnCell extends ListCell<ItemInfo, { icon: IconApe; desc: Label }> {
  protected override render({ dwBaseId, dwCount }: ItemInfo): void {
    this.parts.icon.resID = CoinType.getItemIcon(dwBaseId);
    this.parts.desc.text = `${dwCount}/分`;
  }
}
