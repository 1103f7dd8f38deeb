import { create } from "#engine/create";
import { ChlgSucPanel } from "../../combat/result/ChlgSucPanel";
import { single } from "../../Others/single";

/** A victory in a battle whose result came with its record. It only leads back to where that was started. */
export class ChlgSucRetPanel extends ChlgSucPanel {
  static override readonly getMe = single(() => create(ChlgSucRetPanel));

  override initPanel(): void {
    super.initPanel();
    const { btnBack, btnClose, btnConfirm } = this._ui;
    btnBack.visible = true;
    btnClose.visible = false;
    btnConfirm.label = "确 定";
    btnConfirm.centerX = 0;
  }
}
