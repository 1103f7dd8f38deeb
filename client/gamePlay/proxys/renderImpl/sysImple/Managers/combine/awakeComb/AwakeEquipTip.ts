import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { daojutips8UI } from "#ui/daojutips8UI";
import { EquipTip } from "../../tips/EquipTip";

/** The tip of a piece that was chosen as a material: another one can take its place. */
export class AwakeEquipTip extends EquipTip {
  private static _chosen?: AwakeEquipTip;

  static override getMe(): AwakeEquipTip {
    AwakeEquipTip._chosen ??= create(AwakeEquipTip, daojutips8UI, "daojutips8", "", false);
    return AwakeEquipTip._chosen;
  }

  override renderInfo(): void {
    super.renderInfo();
    this._ui.boxAwake.visible = true;
  }

  override mouse_click(event: ClickEvent): void {
    super.mouse_click(event);
    if (event.target !== this._ui.btnAwakeChange) return;
    SysRef.awakeCombMan.BagVis = true;
    this.closeMe();
  }
}
