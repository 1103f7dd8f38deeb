/*
 * Lists the possible prizes of one floor at a time. The opener hands over the floors, which are
 * stored before the window opens, and the index of the chosen tab picks the floor to read.
 */
import { type LuckyFloor, readPrizes } from "#client/gamePlay/rules/luckyBags";
import { create } from "#engine/create";
import { fudai1UI } from "#ui/fudai1UI";
import { PageWindow } from "../../activity/PageWindow";
import { single } from "../../Others/single";

/** What the bags of each floor may hold. */
export class LuckyWelfareBagRwd extends PageWindow<fudai1UI> {
  private _floors: readonly LuckyFloor[] = [];

  static readonly getMe = single(() => create(LuckyWelfareBagRwd, fudai1UI));

  open(floors: readonly LuckyFloor[]): void {
    this._floors = floors;
    this.openMe();
  }

  override initPanel(): void {
    this._ui.tabWishType.selectHandler = () => this.showFloor();
  }

  /**
   * The first tab may still be selected from last time, so the list is drawn here without relying
   * on the select handler.
   */
  override afterOpen(): void {
    this._ui.tabWishType.selectedIndex = 0;
    this.showFloor();
  }

  private showFloor(): void {
    // A tab beyond the last floor empties the list.
    const floor = this._floors[this._ui.tabWishType.selectedIndex];
    this._ui.listRwd.array = floor ? readPrizes(floor) : [];
  }
}
