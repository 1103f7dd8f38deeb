/*
 * Shows the prizes of one pool, a class to each tab. `showPanel` has to store the pool before it
 * opens the window, because opening goes back to the first tab and fills the list from it.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { prizesOf, type RafflePool } from "#client/gamePlay/rules/raffle";
import { create } from "#engine/create";
import { huodongzi161UI } from "#ui/huodongzi161UI";
import { single } from "../../../Others/single";
import { PageWindow } from "../../PageWindow";

/** The prizes of a pool by their classes. */
export class QixiLootGift extends PageWindow<huodongzi161UI> {
  private _pool?: RafflePool;

  static readonly getMe = single(() => create(QixiLootGift, huodongzi161UI));

  showPanel(pool: RafflePool): void {
    this._pool = pool;
    this.openMe();
  }

  override initPanel(): void {
    this._ui.tabType.selectHandler = () => this.showClass();
    UITools.bindListScrollTip(this._ui.listCard, this._ui.imgArrow);
  }

  override afterOpen(): void {
    this._ui.tabType.selectedIndex = 0;
    // Called outright, so that a new pool appears even if the first tab was selected already.
    this.showClass();
  }

  private showClass(): void {
    const { tabType, listCard } = this._ui;
    // Without a pool, or for a class without prizes, the list is emptied.
    listCard.array = this._pool ? (prizesOf(this._pool)[tabType.selectedIndex] ?? []) : [];
  }
}
