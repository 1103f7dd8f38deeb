import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { hecheng3UI } from "#ui/hecheng3UI";
import { BagCmd } from "../bags/BagCmd";
import { ManagerBase } from "../ManagerBase";

/** Asks how many heroes are made of fragments. The bag closes it when they are made. */
export class BatchComPanel extends ManagerBase<hecheng3UI> {
  private static _me?: BatchComPanel;

  private _max = 1;
  private _pieceId = 0;

  static getMe(): BatchComPanel {
    BatchComPanel._me ??= create(BatchComPanel, hecheng3UI, "hecheng3");
    return BatchComPanel._me;
  }

  showPanel(max: number, pieceId: number): void {
    this._max = max;
    this._pieceId = pieceId;
    this.openMe();
  }

  override initPanel(): void {
    const { inputCnt, sliderNum } = this._ui;
    UIStage.getInstance().setFree(this);
    inputCnt.editable = false;
    sliderNum.min = 1;
    sliderNum.changeHandler = () => this.showCount();
  }

  override afterOpen(): void {
    const { sliderNum } = this._ui;
    sliderNum.max = this._max;
    sliderNum.value = this._max;
    this.showCount();
  }

  private showCount(): void {
    this._ui.inputCnt.text = this._ui.sliderNum.value;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { sliderNum, btnAdd, btnReduce, btnMin, btnMax, btnCom, btnClose } = this._ui;
    if (target === btnAdd) sliderNum.value += 1;
    else if (target === btnReduce) sliderNum.value -= 1;
    else if (target === btnMin) sliderNum.value = 1;
    else if (target === btnMax) sliderNum.value = this._max;
    else if (target === btnCom)
      this.sendRpcNotice(BagCmd.REQ_FRAG_COMP, { pieceid: this._pieceId, count: sliderNum.value });
    else if (target === btnClose) this.closeMe();
  }
}
