import { ACGRender } from "#client/game/acg/render/ACGRender";
import type { OwnedItem } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { SysRef } from "#sys/SysRef";
import { AttrType } from "../attr/AttrType";
import { found } from "../found";
import { GameAction } from "../Others/GameAction";
import type { ItemInfo } from "./ItemInfo";
import { ItemType } from "./ItemType";

/** An item that the player owns, as screens know it. */
type Owned = ItemInfo & Pick<OwnedItem, "i64Id">;

/** From this action on, an item leads to a feature. */
const FIRST_JUMP = 2;

/** Uses items and takes equipment off. */
export class ItemOper {
  /** Opens the feature that the item is for, or asks the server to use it. */
  static useItem(item: Owned | undefined, option?: { index: number }): void {
    if (!item?.templateInfo) return;
    const { gameActionId } = item.templateInfo;
    if (gameActionId >= FIRST_JUMP) GameAction.doAction(gameActionId, item);
    else ItemOper.executeItemRequest(item, option);
  }

  /** Asks to use an item; the logic side refuses what has expired or is above the player's level. */
  static executeItemRequest(item: Owned, option?: { index: number }): void {
    const body = { i64Id: item.i64Id, opIndex: option?.index ?? 0 };
    const slot = ItemType.isEquip(item) ? { index: AttrType.get2EquipIndex(item) } : undefined;
    ACGRender.logicLeader?.handleUICommand("logicItemUseReq", { ...body, ...slot });
  }

  /** Takes a piece off the hero whom the hero screen shows. */
  static takeOffItem({ i64Id }: Owned): void {
    const cardonlyid = found("CardPanel")?.getMe().currID;
    SysRef.sendRpcNotice("3.7", { itemid: i64Id, cardonlyid });
  }
}
