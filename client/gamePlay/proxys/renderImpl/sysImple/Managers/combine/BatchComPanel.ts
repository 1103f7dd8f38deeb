/*
 * Lets the player pick a number from 1 to a given maximum and asks the server to make that many
 * out of one kind of fragment.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { hecheng3UI } from "#ui/hecheng3UI";
import { BagCmd } from "../bags/BagCmd";
import { ManagerBase } from "../ManagerBase";
import { CountChooser } from "../tips/CountChooser";

/** Asks how many heroes are made of fragments. The bag closes it when they are made. */
export class BatchComPanel extends ManagerBase<hecheng3UI> {
  protected override readonly keepsOthers = true;

  private _max = 1;
  private _pieceId = 0;
  private _chooser!: CountChooser;

  static readonly getMe = single(() => create(BatchComPanel, hecheng3UI));

  showPanel(max: number, pieceId: number): void {
    this._max = max;
    this._pieceId = pieceId;
    this.openMe();
  }

  override initPanel(): void {
    const { inputCnt, sliderNum: slider, btnReduce: less, btnAdd: more, btnMin: least, btnMax: most } = this._ui;
    // The field only displays the number; it changes through the slider and the buttons, which
    // keeps it in step with `_chooser`.
    inputCnt.editable = false;
    this._chooser = new CountChooser({ slider, less, more, least, most }, count => {
      inputCnt.text = count;
    });
  }

  override afterOpen(): void {
    // The chooser is built once in `initPanel`, so each opening has to give it the range of the
    // current fragment.
    this._chooser.offer(1, this._max);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnCom } = this._ui;
    // Sends the number as it stands at the tap and leaves the panel open.
    if (target === btnCom)
      this.sendRpcNotice(BagCmd.REQ_FRAG_COMP, { pieceid: this._pieceId, count: this._chooser.count });
  }
}
