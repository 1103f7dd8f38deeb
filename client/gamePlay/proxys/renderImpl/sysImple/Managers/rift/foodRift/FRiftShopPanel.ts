/*
 * Lists the day's goods. `openWidthGoods` redraws an open panel, or opens a closed one, which then
 * draws in `afterOpen`.
 */
import { create } from "#engine/create";
import { dreamlandshop1UI } from "#ui/dreamlandshop1UI";
import { single } from "../../Others/single";
import { DreamPanel } from "./DreamPanel";
import type { DreamGoods } from "./dreamGoods";

/** The adventure shop: all that merchants have offered today. */
export class FRiftShopPanel extends DreamPanel<dreamlandshop1UI> {
  private _goods: readonly DreamGoods[] = [];

  static readonly getMe = single(() => create(FRiftShopPanel, dreamlandshop1UI, undefined, "dreamland.json"));

  openWidthGoods(goods: readonly DreamGoods[]): void {
    this._goods = goods;
    if (this.isOpen) this.renderGoods();
    else this.openMe();
  }

  /** What was bought lies at the end. */
  private renderGoods(): void {
    const { listGoods } = this._ui;
    // False counts as 0 and true as 1, so unbought goods come first. The sort works on a copy and
    // keeps the given order within both groups.
    listGoods.array = this._goods.toSorted((one, other) => Number(one.insData.bBuy) - Number(other.insData.bBuy));
  }

  override afterOpen(): void {
    this.renderGoods();
  }
}
