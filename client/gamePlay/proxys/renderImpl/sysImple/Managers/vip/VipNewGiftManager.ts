/*
 * Fills a window with the free rewards of the VIP levels, on opening and whenever reward info
 * comes. It keeps no data of its own: the levels come from VipManager.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { viptequan1UI } from "#ui/viptequan1UI";
import { hearing, ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { VipCmd } from "./VipCmd";

/** The free rewards of all VIP levels. */
export class VipNewGiftManager extends ManagerBase<viptequan1UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(VipNewGiftManager, viptequan1UI));

  /**
   * VipManager has to have taken in the same message before this runs, or the list shows the old
   * state.
   */
  protected override readonly hears = hearing({ [VipCmd.MSG_RWD_INFO]: () => this.render() });

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listRwds, this._ui.imgTipDown);
  }

  override afterOpen(): void {
    this.render();
  }

  private render(): void {
    if (this.isOpen) this._ui.listRwds.array = SysRef.vipManager.levels;
  }
}
