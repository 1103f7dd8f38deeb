import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { ItemNotice } from "#client/gamePlay/proxys/logicImpl/itemNotice/ItemNotice";
import { provideManager } from "#sys/SysRef";
import { cangkuUI } from "#ui/cangkuUI";
import { by, propRank } from "../bags/itemOrders";
import { hearing, ManagerBase } from "../ManagerBase";
import { StringTpl } from "../Others/tpl/StringTpl";
import { VaultCmd } from "./VaultCmd";

/** An item that can be moved: `vaultType` tells that it lies in the warehouse, not in the bag. */
export type VaultItem = Item & { vaultType?: number };

const HELP_TEXT = 1189;

/** The warehouse, where players keep what would fill their bags. What lies there is part of the player's data. */
export class VaultManager extends ManagerBase<cangkuUI> {
  protected override readonly keepsOthers = true;

  constructor() {
    super(cangkuUI);
  }

  protected override readonly hears = hearing({
    [ItemNotice.BAG_REFRESH]: () => this.itemsChanged(),
    [ItemNotice.BAG_SLOTS_CHANGE]: () => this.itemsChanged(),
    [ItemNotice.ITEM_UPDATE]: () => this.itemsChanged(),
    [ItemNotice.ITEM_DELETE]: () => this.itemsChanged(),
    [VaultCmd.RET_CRET_STORAGE_ITEM]: ({ thecode }) => SendMsgTools.msgByOper("3.8", thecode),
    [VaultCmd.RET_CRET_GETBACK_ITEM]: ({ thecode }) => SendMsgTools.msgByOper("3.29", thecode),
  });

  private itemsChanged(): void {
    if (this.isOpen) this.showItems();
  }

  override initPanel(): void {
    this._ui.htmlStr.html = StringTpl.getTipStr(HELP_TEXT);
  }

  override afterOpen(): void {
    this.showItems();
  }

  private showItems(): void {
    const { listItems, labCount } = this._ui;
    const { items, maxGrid } = world.data.vault;
    listItems.array = [...items.values()].sort(by(propRank)).map((item): VaultItem => ({ ...item, vaultType: 1 }));
    labCount.text = `${items.size}/${maxGrid}`;
  }

  /** Asks the server to bring so many of a stack to the other place. */
  moveItem({ i64Id, vaultType }: VaultItem, count: number): void {
    const command = vaultType ? VaultCmd.REQ_CRET_GETBACK_ITEM : VaultCmd.REQ_CRET_STORAGE_ITEM;
    this.sendRpcNotice(command, { items: [{ i64id: i64Id, itemnum: count }] });
  }
}

provideManager("vault", VaultManager);
