/*
 * Shows the merchant's goods that the board holds, and lets the player leave with one button. The
 * same check decides whether the window opens and whether it stays open.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { yuanzheng5UI } from "#ui/yuanzheng5UI";
import type { ExpeditionGoods } from "../../heroExpd/HExpdGoodsCell";
import { single } from "../../Others/single";
import { BoardWindow } from "./BoardWindow";
import { board } from "./board";

/** A merchant by the way. He goes when he has sold all. */
export class AdventureShop extends BoardWindow<yuanzheng5UI> {
  static readonly getMe = single(() => create(AdventureShop, yuanzheng5UI, "yuanzheng5", "yuanzheng.json", false));

  private get goods(): readonly netData.stRsGoods[] {
    return board.goods?.goods ?? [];
  }

  override beforeOpen(): boolean {
    // Without goods, or with all of them bought, this is false and the window doesn't open.
    return this.goods.some(({ bBuy }) => !bBuy);
  }

  override preOpen(): void {
    this._ui.btnOper.label = "放弃";
  }

  override refreshPanel(): void {
    if (!this.beforeOpen()) return this.closeMe();
    // Each thing is copied, so the added mark doesn't get into the board's own goods.
    this._ui.listGoods.array = this.goods.map(goods => ({ ...goods, adventure: true }) satisfies ExpeditionGoods);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnOper) this.closeMe();
  }
}
