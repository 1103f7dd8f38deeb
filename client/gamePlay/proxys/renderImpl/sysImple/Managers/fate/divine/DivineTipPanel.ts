/*
 * Shows the price of a diviner and how many calls the player's privilege still allows, then waits
 * for a button. Cancelling closes the panel; confirming sends the id from the offer to the server
 * and doesn't close the panel here.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { tishi3UI } from "#ui/tishi3UI";
import { PrivilegeType } from "../../Others/PrivilegeType";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import { DivineAct } from "./DivineAct";
import { DivineCmd } from "./DivineCmd";

interface Offer {
  /** The diviner who would come. */
  id: number;
  price: number;
  /** How often diviners were called today. */
  cnt: number;
}

/** Asks whether a diviner shall be called, for ingots. */
export class DivineTipPanel extends TipsBase<tishi3UI, Offer> {
  static readonly getMe = single(() => create(DivineTipPanel, tishi3UI));

  override renderInfo(): void {
    const { labPrice, labCnt } = this._ui;
    const { price, cnt } = this._info;
    // A limit of 5 with 3 calls made leaves 2. Should the count exceed the limit, 0 is shown and
    // not a negative number, and 0 turns the text red.
    const left = Math.max(0, SysRef.othersManager.getVIPTimeByType(PrivilegeType.DIVINE) - cnt);
    labPrice.text = price;
    labCnt.text = left;
    labCnt.color = left ? "#3b9063" : "#bc3131";
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnCancle, btnConfirm } = this._ui;
    if (target === btnCancle) this.closeMe();
    else if (target === btnConfirm)
      this.sendRpcNotice(DivineCmd.REQ_DIVINATE, { opttype: DivineAct.GET_LUCK, param: this._info.id });
  }
}
