/*
 * Asks the player to confirm buying one more time and sends the purchase. showPnael stores the
 * price together with the action that waits, afterOpen writes the texts, and a click on btnSure
 * copies the action to SysRef.practiceTower before the request goes out.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { tishi1UI } from "#ui/tishi1UI";
import { ManagerBase } from "../ManagerBase";
import { PracticeTowerCmd } from "./PracticeTowerCmd";
import { PracticeType } from "./PracticeType";

const SWEEP = 1;
const GAP = 5;

/** Sells one more time for today; what the player wanted to do follows by itself. */
export class PracticeTowerTimeBuyPanel extends ManagerBase<tishi1UI> {
  protected override readonly keepsOthers = true;

  private _price = 0;
  private _kind = 0;
  private _flag = 0;
  private _floor = 0;

  static readonly getMe = single(() => create(PracticeTowerTimeBuyPanel, tishi1UI));

  /** `kind`: 0 a challenge, 1 a sweep; `flag` and `floor` tell what waits for the purchase. */
  showPnael(price: number, kind = 0, flag = 0, floor = 0): void {
    Object.assign(this, { _price: price, _kind: kind, _flag: flag, _floor: floor });
    this.openMe();
  }

  override afterOpen(): void {
    const { labPrice, labDesc } = this._ui;
    labPrice.text = this._price;
    labDesc.text = this._kind === SWEEP ? "购买一次扫荡次数" : "购买一次挑战次数";
    // Must follow the setting of the price, whose textWidth it uses: a price at x 100 that is 40
    // wide puts the description at 145.
    labDesc.x = labPrice.x + labPrice.textWidth + GAP;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnSure, btnCancel } = this._ui;
    if (target === btnCancel) this.closeMe();
    if (target !== btnSure) return;
    // Set before the request is sent, so that the waiting action is already in place when the
    // answer arrives.
    Object.assign(SysRef.practiceTower, { flag: this._flag, index: this._floor });
    this.sendRpcNotice(PracticeTowerCmd.REQ_INFO, { querytype: PracticeType.RET_BUY_TIME });
  }
}
