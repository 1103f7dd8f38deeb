import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { stAddCrystalSlotNum } from "#messages/codes";
import { isUnderWay } from "#sys/requests";
import { SysRef } from "#sys/SysRef";
import { kaiqitishiUI } from "#ui/kaiqitishiUI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { CoinIcon } from "../shop/CoinIcon";
import { LevCrystalCmd } from "./LevCrystalCmd";

/** Opens the next slot of the crystal, for items or for a currency. */
export class LCSlotAddPanel extends ManagerBase<kaiqitishiUI> {
  static readonly getMe = single(() => create(LCSlotAddPanel, kaiqitishiUI));

  protected override readonly keepsOthers = true;

  /** Each slot costs more than the one before: until that one is there, nobody is asked for the next. */
  override beforeOpen(): boolean {
    return !isUnderWay(LevCrystalCmd.REQ_OPEN_SLOT);
  }

  override initPanel(): void {
    const { levCrystalManager: crystal } = SysRef;
    CoinIcon.of(this._ui.imgItem).itemID = crystal.slotItem;
    CoinIcon.of(this._ui.imgRes).coinType = crystal.slotResType;
  }

  override afterOpen(): void {
    this.recount();
  }

  protected override recount(): void {
    const { levCrystalManager: crystal } = SysRef;
    this._ui.labItemNum.text = crystal.getSlotItemReqNum();
    this._ui.labResNum.text = crystal.getSlotResReqNum();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnByItem, btnByRes } = this._ui;
    if (target !== btnByItem && target !== btnByRes) return;
    const { ET_ITEM, ET_RES } = stAddCrystalSlotNum;
    this.sendRpcNotice(LevCrystalCmd.REQ_OPEN_SLOT, { fromType: target === btnByItem ? ET_ITEM : ET_RES });
    this.closeMe();
  }
}
