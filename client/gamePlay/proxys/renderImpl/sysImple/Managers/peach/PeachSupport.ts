import { create } from "#engine/create";
import { fubenshilian3UI } from "#ui/fubenshilian3UI";
import { SupportFuncType } from "../EndlessPractice/SupportFuncType";
import { SupportPanel } from "../EndlessPractice/SupportPanel";
import { single } from "../Others/single";

/** Heroes whom friends lend each other for the garden. */
export class PeachSupport extends SupportPanel {
  static override readonly getMe = single(() =>
    create(PeachSupport, fubenshilian3UI, "fubenshilian3", "fuben.json", false),
  );

  override get type(): number {
    return SupportFuncType.PEACH;
  }

  override initPanel(): void {
    super.initPanel();
    // the red dot is the endless trial's
    this._ui.imgTipSupport.visible = false;
  }
}
