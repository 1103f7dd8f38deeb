import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { shouq4UI } from "#ui/shouq4UI";
import { ManagerBase } from "../ManagerBase";
import { shareFestival } from "./festival";

/** What was paid out to the player. */
export class QQHBRmbGotTip extends ManagerBase<shouq4UI> {
  private static _me?: QQHBRmbGotTip;
  private _amount = 0;

  static getMe(): QQHBRmbGotTip {
    QQHBRmbGotTip._me ??= create(QQHBRmbGotTip);
    return QQHBRmbGotTip._me;
  }

  constructor() {
    super(shouq4UI, "shouq4", "shouq.json");
  }

  /** @param amount in fen */
  showRMB(amount: number): void {
    this._amount = amount;
    this.openMe();
  }

  override initPanel(): void {
    UIStage.getInstance().setFree(this);
  }

  override afterOpen(): void {
    this._ui.labRMB.text = String(this._amount / 100);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.labShare) shareFestival();
    else if (target === this._ui.btnClose) this.closeMe();
  }
}
