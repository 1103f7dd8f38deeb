import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { Logger } from "#client/vudra/tools/log/Logger";
import { ItemTool } from "#sys/Managers/item/ItemTool";
import { ItemType } from "#sys/Managers/item/ItemType";
import { SysRef } from "#sys/SysRef";
import { BagType } from "./containers/BagType";
import type { Container } from "./containers/Container";
import type { Item, OwnedItem } from "./containers/Item";
import type { Id } from "./IdMap";
import type { BagRefresh } from "./itemNotice/BagRefreshCus";
import type { ItemUpdate } from "./itemNotice/ItemUpdateCus";
import { QueryTools } from "./QueryTools";

/** Bag types of "3.14", which numbers containers in its own way. */
const BAG_CELLS = 1;
const VAULT_CELLS = 2;

/** Keeps the player's containers as the server says, and asks it to use items. */
export class ItemHandlers {
  /** "3.3": all items of a container. */
  handleBagInit(body: BagRefresh): void {
    if (body.btPosition === BagType.EQUIP) return;
    const arItems = body.arItems.map(readItem).filter(item => item !== undefined);
    this.containerOf(body.btPosition)?.refill(arItems);
    world.tellScreens("propsInitBack", { ...body, arItems });
  }

  /** "3.2": an item is new or has changed. */
  handleItemUpdate(update: ItemUpdate): void {
    const { btPosition } = update;
    const item = update.item && readItem(update.item);
    if (!item) return;
    const container =
      btPosition === BagType.EQUIP
        ? world.data.classes.get(item.equipInfo?.reqClass ?? -1)?.equipment
        : this.containerOf(btPosition);
    const oldItem = container?.items.get(item.i64Id);
    if (btPosition !== BagType.EQUIP && oldItem && item.dwCount <= 0) container?.take(item.i64Id);
    else {
      container?.put(item);
      if (btPosition === BagType.BACKPACK && oldItem) {
        update.oldItem = oldItem;
        if (oldItem.mark !== item.mark) world.tellScreens("updateMark", { onlyid: item.i64Id });
      }
    }
    world.tellScreens("propsAddBack", update);
  }

  /** "3.1": an item is gone. Whoever takes several out tells the screens itself, once, and sets `tell` off. */
  handleItemDel({ btPosition, i64Id }: { btPosition: number; i64Id: Id }, tell = true): void {
    const container = btPosition === BagType.EQUIP ? world.data.mainRole.equipment : this.containerOf(btPosition);
    const item = container?.take(i64Id);
    const dwBaseId = item && btPosition === BagType.BACKPACK ? item.dwBaseId : -1;
    if (tell) world.tellScreens("propsDeleteBack", { dwPos: btPosition, i64Id, dwBaseId, item });
  }

  /** "3.14": how many cells are open. */
  handleBagSlotsChange({ btBagType, btBagCount, buyCount, maxcount }: netData.stCretPackCellCountS): void {
    const { bag, vault } = world.data;
    if (btBagType === VAULT_CELLS) vault.sv("maxGrid", btBagCount);
    if (btBagType !== BAG_CELLS) return;
    bag.sv("maxGrid", btBagCount);
    bag.sv("ybGrid", buyCount);
    bag.sv("canMaxGrid", maxcount);
    world.tellScreens("bagSlotsChange");
  }

  private containerOf(position: number): Container | undefined {
    const { bag, vault, treasure } = world.data;
    if (position === BagType.BACKPACK) return bag;
    if (position === BagType.VAULT) return vault;
    return position === BagType.TREASURE ? treasure : undefined;
  }

  /** Asks the server to use an item of the bag; says why when the player can't. */
  useItem({ i64Id }: { i64Id: Id }): void {
    const item = world.data.bag.items.get(i64Id);
    if (!item) return;
    if (ItemTool.expired(item)) return SendMsgTools.message("物品已到使用期限");
    if (ItemType.isEquip(item)) return;
    const { reqLev } = item.baseInfo;
    if (world.data.wealth.level < reqLev)
      return SendMsgTools.message(`很抱歉，该物品需要人物达到${reqLev}级后才可使用`);
    SysRef.sendRpcNotice("2.21", { i64id: item.i64Id, dwCretTmpId: 0 });
  }
}

/** An item with its rows. One that the tables don't have is left out, so that it can't keep the others from the player. */
export function readItem(item: OwnedItem): Item | undefined {
  item.createTime = Date.now();
  try {
    return QueryTools.readItemTemplate(item);
  } catch (error) {
    Logger.getMe().error((error as Error).message);
    return undefined;
  }
}
