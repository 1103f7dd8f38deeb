import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UINotice } from "#client/game/acg/render/UINotice";
import { BagType } from "#client/gamePlay/proxys/logicImpl/containers/BagType";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import type { BagRefresh } from "#client/gamePlay/proxys/logicImpl/itemNotice/BagRefreshCus";
import { type BagChange, ItemCmd } from "../item/ItemCmd";

/** An item that is new or has changed, as the logic side tells it. */
interface Arrival {
  btPosition: number;
  item: Item;
  oldItem?: Item;
}

interface Removal {
  dwBaseId: number;
  item?: Item;
}

const { SUB_INIT, SUB_ADD_OR_UPDATE, SUB_DELETE, UPDATE_BAG_ITEM, UPDATE_EQUIP_ITEM } = ItemCmd;
/** Any kind of item. */
const ALL = -1;

/** Tells the screens of a change in the bag or in what is worn. Other places have screens of their own. */
function tell(position: number, change: BagChange): void {
  const { type, opItem } = change;
  if (position === BagType.BACKPACK) ACGRender.proxy?.commandHandler(UPDATE_BAG_ITEM, change);
  if (position === BagType.EQUIP) ACGRender.proxy?.commandHandler(UPDATE_EQUIP_ITEM, { type, opItem });
}

const tellRemoval = (position: number, { dwBaseId, item }: Removal): void =>
  tell(position, { type: SUB_DELETE, tplID: dwBaseId, opItem: item });

/** What the logic side tells of containers by its calls, and what the screens hear of it. */
export const itemRelay = {
  [UINotice.UI_INIT_EQUIPMENT]: () => tell(BagType.EQUIP, { type: SUB_INIT, tplID: ALL }),
  [UINotice.PROPS_INIT_BACK]: ({ btPosition }: BagRefresh) => tell(btPosition, { type: SUB_INIT, tplID: ALL }),
  [UINotice.PROPS_ADD_BACK]: ({ btPosition, item, oldItem }: Arrival) =>
    tell(btPosition, { type: SUB_ADD_OR_UPDATE, tplID: item.dwBaseId, opItem: item, oldItem }),
  [UINotice.PROPS_DELETE_BACK]: (removal: Removal & { dwPos: number }) => tellRemoval(removal.dwPos, removal),
  [UINotice.BAG_DELETE_ICON]: (removal: Removal) => tellRemoval(BagType.BACKPACK, removal),
};
