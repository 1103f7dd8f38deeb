import type { ItemInfo } from "#client/gamePlay/proxys/renderImpl/sysImple/Managers/item/ItemInfo";
import { Box } from "#engine/controls/Box";
import { UITools } from "../utils/UITools";

/** Shows the icon cell of an item; its data is the item's record. */
export class ItemBox extends Box<ItemInfo> {
  protected override showData(item: ItemInfo | undefined): void {
    super.showData(item);
    if (item) UITools.addDelIcon(this, undefined, false, item);
    else UITools.removeIcon(this)?.destroy();
  }
}
