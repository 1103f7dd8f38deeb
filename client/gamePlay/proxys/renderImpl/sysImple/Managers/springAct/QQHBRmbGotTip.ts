/*
 * Shows a withdrawn sum in yuan and shares the event when its label is pressed. The sum is stored
 * before the panel opens, because the label is written from it after opening: 20000 fen reads 200.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { shouq4UI } from "#ui/shouq4UI";
import { ManagerBase } from "../ManagerBase";
import { shareFestival } from "./festival";

/** What was paid out to the player. */
export class QQHBRmbGotTip extends ManagerBase<shouq4UI> {
  protected override readonly keepsOthers = true;

  private _amount = 0;

  static readonly getMe = single(() => create(QQHBRmbGotTip));

  constructor() {
    super(shouq4UI, "shouq4", "shouq.json");
  }

  /** @param amount in fen */
  showRMB(amount: number): void {
    this._amount = amount;
    this.openMe();
  }

  override afterOpen(): void {
    this._ui.labRMB.text = String(this._amount / 100);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.labShare) shareFestival();
  }
}
