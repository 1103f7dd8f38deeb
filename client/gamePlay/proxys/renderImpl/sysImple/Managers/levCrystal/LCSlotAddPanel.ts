import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { pointer } from "#engine/Pointer";
import { stAddCrystalSlotNum } from "#messages/codes";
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
  /** Each slot costs more than the one before: until this one is there, nobody is asked for the next. */
  private _buy!: (fromType: number) => void;

  override initPanel(): void {
    const { levCrystalManager: crystal } = SysRef;
    CoinIcon.of(this._ui.imgItem).itemID = crystal.slotItem;
    CoinIcon.of(this._ui.imgRes).coinType = crystal.slotResType;
  }

  override afterOpen(): void {
    this._buy = pointer.agreed(fromType => this.sendRpcNotice(LevCrystalCmd.REQ_OPEN_SLOT, { fromType }));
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
    this._buy(target === btnByItem ? ET_ITEM : ET_RES);
    this.closeMe();
  }
}
