/*
 * Offers two ways to end a slot's rest early. open4Reset remembers the slot and opens the panel,
 * and the button pressed decides whether the request names items or the currency as payment.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { stAddCrystalSlotNum } from "#messages/codes";
import { yuanlishuijing4UI } from "#ui/yuanlishuijing4UI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { LevCrystalCmd } from "./LevCrystalCmd";

/** Wakes a slot of the crystal that rests, for items or for a currency. */
export class LCSlotCDPanel extends ManagerBase<yuanlishuijing4UI> {
  static readonly getMe = single(() => create(LCSlotCDPanel, yuanlishuijing4UI));

  protected override readonly keepsOthers = true;
  /**
   * The slot sent as index with the request; open4Reset sets it before the panel opens.
   */
  private _slot = 0;

  open4Reset(slot: number): void {
    this._slot = slot;
    this.openMe();
  }

  override initPanel(): void {
    // Both prices are constants, the same for each slot, so the labels are written once.
    this._ui.btnItemRefresh.label = `${QueryTools.getConstant(constants.CRYSTAL_RESET_ITEMS)}刷新`;
    this._ui.btnResRefresh.label = `${QueryTools.getConstant(constants.CRYSTAL_RESET_PRICE)}刷新`;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnCancel, btnItemRefresh, btnResRefresh } = this._ui;
    // Clicks beside the three buttons end here and leave the panel open.
    if (target !== btnItemRefresh && target !== btnResRefresh && target !== btnCancel) return;
    const { ET_ITEM, ET_RES } = stAddCrystalSlotNum;
    // For the cancel button this yields ET_RES, which goes unused, as the next line sends nothing
    // then.
    const fromType = target === btnItemRefresh ? ET_ITEM : ET_RES;
    if (target !== btnCancel) this.sendRpcNotice(LevCrystalCmd.REQ_RESET_SLOT_CD, { fromType, index: this._slot });
    this.closeMe();
  }
}
