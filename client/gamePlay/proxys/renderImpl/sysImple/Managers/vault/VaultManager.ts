import { world } from "#client/game/acg/logic/world";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { ItemNotice } from "#client/gamePlay/proxys/logicImpl/itemNotice/ItemNotice";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager } from "#sys/SysRef";
import { cangkuUI } from "#ui/cangkuUI";
import { by, propRank } from "../bags/itemOrders";
import { ManagerBase } from "../ManagerBase";
import { StringTpl } from "../Others/tpl/StringTpl";
import { VaultCmd } from "./VaultCmd";

/** An item that can be moved: `vaultType` tells that it lies in the warehouse, not in the bag. */
export type VaultItem = Item & { vaultType?: number };

const HELP_TEXT = 1189;

/** The warehouse, where players keep what would fill their bags. What lies there is part of the player's data. */
export class VaultManager extends ManagerBase<cangkuUI> {
  constructor() {
    super(cangkuUI, "cangku");
  }

  override getNoticeList(): string[] {
    return [
      ItemNotice.BAG_REFRESH,
      ItemNotice.BAG_SLOTS_CHANGE,
      ItemNotice.ITEM_UPDATE,
      ItemNotice.ITEM_DELETE,
      VaultCmd.RET_CRET_STORAGE_ITEM,
      VaultCmd.RET_CRET_GETBACK_ITEM,
    ];
  }

  override exeNotice(notice: TotemNotice): void {
    switch (notice.getName()) {
      case VaultCmd.RET_CRET_STORAGE_ITEM:
      case VaultCmd.RET_CRET_GETBACK_ITEM:
        return SendMsgTools.msgByOper(notice.getName(), notice.getBody<{ thecode: number }>().thecode);
      default:
        // something has come, changed or gone
        if (this.isOpen) this.showItems();
    }
  }

  override initPanel(): void {
    UIStage.getInstance().setFree(this);
    this._ui.htmlStr.html = StringTpl.getTipStr(HELP_TEXT);
  }

  override afterOpen(): void {
    this.showItems();
  }

  private showItems(): void {
    const { listItems, labCount, imgNull } = this._ui;
    const { items, maxGrid } = world.data.vault;
    listItems.array = [...items.values()].sort(by(propRank)).map((item): VaultItem => ({ ...item, vaultType: 1 }));
    labCount.text = `${items.size}/${maxGrid}`;
    imgNull.visible = items.size === 0;
  }

  /** Asks the server to bring so many of a stack to the other place. */
  moveItem({ i64Id, vaultType }: VaultItem, count: number): void {
    const command = vaultType ? VaultCmd.REQ_CRET_GETBACK_ITEM : VaultCmd.REQ_CRET_STORAGE_ITEM;
    this.sendRpcNotice(command, { items: [{ i64id: i64Id, itemnum: count }] });
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnClose) this.closeMe();
  }
}

declare module "#client/game/acg/render/managers" {
  interface Managers {
    vault: VaultManager;
  }
}
provideManager("vault", VaultManager);
