/*
 * Shows the cash of a claimed task in yuan and closes on its confirm button. The sum is stored
 * before opening, since the label is filled from it afterwards.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { shouq1UI } from "#ui/shouq1UI";
import { ManagerBase } from "../ManagerBase";

/** The red packet that a task has filled. */
export class QQHBRwdGotTip extends ManagerBase<shouq1UI> {
  protected override readonly keepsOthers = true;

  private _amount = 0;

  static readonly getMe = single(() => create(QQHBRwdGotTip));

  constructor() {
    super(shouq1UI, "shouq1", "shouq.json", false);
  }

  /** @param amount in fen */
  showRWD(amount: number): void {
    this._amount = amount;
    this.openMe();
  }

  /**
   * QQHBWelcome uses the same layout, so each class shows its own box and hides the other's.
   */
  override initPanel(): void {
    this._ui.boxHongbao.visible = true;
    this._ui.boxWelcome.visible = false;
  }

  override afterOpen(): void {
    this._ui.labTaskRMB.text = `${this._amount / 100}元`;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnConfirm) this.closeMe();
  }
}
