import type { Item, OwnedItem } from "#client/gamePlay/proxys/logicImpl/containers/Item";

/** The calls that tell screens of changes in bag, equipment and wallet. */
export class ItemCmd {
  /** With a `BagChange`. */
  static readonly UPDATE_BAG_ITEM = "itemCmdUpdateBagItem";
  /** With an `EquipChange`. */
  static readonly UPDATE_EQUIP_ITEM = "itemCmdUpdateEquipItem";
  /** With `type`: the wallet's type that has changed, 0 for all. */
  static readonly UPDATE_WEALTH = "itemCmdUpdateBagWealth";

  // what has happened, as `type` tells it
  static readonly SUB_INIT = "itemCmdSubInit";
  static readonly SUB_ADD_OR_UPDATE = "itemCmdSubAddOrUpdate";
  static readonly SUB_DELETE = "itemCmdSubDelete";
  static readonly SUB_TAKE_ON = "itemCmdSubTakeOn";
  static readonly SUB_TAKE_OFF = "itemCmdSubTakeOff";
}

export interface EquipChange {
  /** One of the `SUB_` names. */
  type: string;
  opItem?: Item;
}

export interface BagChange extends EquipChange {
  /** The template of the item that has changed; -1 when the whole bag came anew. */
  tplID: number;
  /** What the item was before. */
  oldItem?: OwnedItem;
}
