import { create } from "#engine/create";
import { ChlgSucPanel } from "../../combat/result/ChlgSucPanel";
import { single } from "../../Others/single";

/** A victory in a battle whose result came with its record. Both buttons lead back to where it was started. */
export class ChlgSucRetPanel extends ChlgSucPanel {
  static override readonly getMe = single(() => create(ChlgSucRetPanel));

  override initPanel(): void {
    super.initPanel();
    this._ui.btnBack.visible = true;
  }
}
