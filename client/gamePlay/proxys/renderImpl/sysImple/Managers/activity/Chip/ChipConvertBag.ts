/*
 * Lists the curios that the curio manager allows for the exchange and lets the player pick one. A
 * pick is written to ChipConvertId of that manager at once, without a confirmation; the page that
 * opened the window learns of it through the callback when the window closes.
 */
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { gudongxuanzeUI } from "#ui/gudongxuanzeUI";
import type { Chip } from "../../card/chip/chip";
import { hearing, ManagerBase } from "../../ManagerBase";
import { single } from "../../Others/single";

/** Chooses the curio that is put in. The manager of the curios knows it at once, so that nothing else is done with it. */
export class ChipConvertBag extends ManagerBase<gudongxuanzeUI> {
  protected override readonly keepsOthers = true;
  private _closed?: () => void;

  static readonly getMe = single(() => create(ChipConvertBag, gudongxuanzeUI));

  protected override readonly hears = hearing({ [DAY_CHANGED]: () => this.closeMe() });

  /** @param closed called when the player has chosen */
  open(closed: () => void): void {
    this._closed = closed;
    this.openMe();
  }

  override initPanel(): void {
    const { listBag, imgArrow } = this._ui;
    UITools.bindListScrollTip(listBag, imgArrow);
    listBag.selectHandler = index => this.onChipSelect(index);
  }

  override afterOpen(): void {
    this.renderBag();
  }

  override afterClose(): void {
    // Runs on every close, also at the change of day or when nothing was picked, so the callback
    // must read ChipConvertId itself.
    this._closed?.();
  }

  private renderBag(): void {
    const { listBag } = this._ui;
    const { ChipConvertId, canConvertBag } = SysRef.chipManager;
    // Taken out of its object the method has lost its this, so the manager is handed back in.
    const chips = canConvertBag.call(SysRef.chipManager);
    listBag.selectedIndex = -1;
    listBag.array = chips;
    // The earlier choice is found again by its onlyid, as its place in the new array may differ;
    // without one the index stays -1.
    listBag.selectedIndex = chips.findIndex(({ chipInfo }) => chipInfo.onlyid === ChipConvertId);
  }

  private onChipSelect(index: number): void {
    const chip = this._ui.listBag.array[index] as Chip | undefined;
    // Index -1 finds no curio, so clearing the selection in renderBag leaves ChipConvertId
    // untouched.
    if (chip) SysRef.chipManager.ChipConvertId = chip.chipInfo.onlyid;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnVis) this.closeMe();
  }
}
