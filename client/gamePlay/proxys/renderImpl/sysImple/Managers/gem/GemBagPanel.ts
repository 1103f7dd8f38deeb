/*
 * Shows the gems it is given and hands back the ticked ones when it closes, whichever way that
 * happens. The ticks themselves are kept by GemBreakPanel, which this list asks at the end.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { baoshibeibaoUI } from "#ui/baoshibeibaoUI";
import { found } from "../found";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import type { Gem } from "./gem";

/** Chooses the gems that a breakthrough uses up. */
export class GemBagPanel extends ManagerBase<baoshibeibaoUI> {
  protected override readonly keepsOthers = true;

  private _gems: readonly Gem[] = [];
  private _callBack?: (chosen: readonly Gem[]) => void;

  static readonly getMe = single(() => create(GemBagPanel, baoshibeibaoUI));

  /** @param callBack gets what is ticked when the list closes */
  showMe(gems: readonly Gem[], callBack: (chosen: readonly Gem[]) => void): void {
    this._gems = gems;
    this._callBack = callBack;
    this.openMe();
  }

  override initPanel(): void {
    const { listBag, imgTipDown } = this._ui;
    UITools.bindListScrollTip(listBag, imgTipDown);
  }

  override afterOpen(): void {
    const { listBag } = this._ui;
    listBag.array = [...this._gems];
  }

  override afterClose(): void {
    const panel = found("GemBreakPanel")?.getMe();
    const callBack = this._callBack;
    // Forgotten before it is called, so it runs once for each opening, and a new one set during
    // the call would not be lost.
    this._callBack = undefined;
    // If the breakthrough panel has closed meanwhile, the choice is dropped. The result keeps the
    // order of the list, not that of the ticks.
    if (panel?.isOpen) callBack?.(this._gems.filter(gem => panel.isInUpArr(gem)));
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnOper) this.closeMe();
  }
}
