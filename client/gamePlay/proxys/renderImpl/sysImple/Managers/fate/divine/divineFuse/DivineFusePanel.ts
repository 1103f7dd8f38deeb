/*
 * Shows a fusion's result with the inherited display of GotFates and hides the cost box each time
 * that display has been filled.
 */
import { create } from "#engine/create";
import { gongxihuode1UI } from "#ui/gongxihuode1UI";
import { single } from "../../../Others/single";
import { GotFates } from "../GotFates";

/** The fate that a fusion has made. */
export class DivineFusePanel extends GotFates {
  static readonly getMe = single(() => create(DivineFusePanel, gongxihuode1UI, "gongxihuode1", "", false));

  override renderInfo(): void {
    super.renderInfo();
    this._ui.boxCost.visible = false;
  }
}
