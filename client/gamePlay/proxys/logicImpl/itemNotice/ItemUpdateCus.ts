import type { ICmdCustomizer } from "#client/game/acg/netconnection/business/ICmdCustomizer";
import type { OwnedItem } from "../containers/Item";
import { ItemCus } from "./ItemCus";

/** An item that is new or has changed. */
export interface ItemUpdate {
  btPosition: number;
  item?: OwnedItem;
  /** What the item was before, when it was in the bag. */
  oldItem?: OwnedItem;
}

export class ItemUpdateCus implements ICmdCustomizer {
  customizeBody({ btPosition, item }: netData.stCretUpdateItem): ItemUpdate {
    return { btPosition, item: item ? new ItemCus().customizeBody(item) : undefined };
  }
}
