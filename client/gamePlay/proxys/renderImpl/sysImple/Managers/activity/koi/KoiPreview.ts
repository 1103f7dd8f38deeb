/*
 * Shows a given list of items in a window. open keeps the list and asks the window to open;
 * afterOpen passes the kept list to the control.
 */
import { create } from "#engine/create";
import { jinlizi3UI } from "#ui/jinlizi3UI";
import type { ItemInfo } from "../../item/ItemInfo";
import { single } from "../../Others/single";
import { PageWindow } from "../PageWindow";

/** What is in a pack. */
export class KoiPreview extends PageWindow<jinlizi3UI> {
  private _items: readonly ItemInfo[] = [];

  static readonly getMe = single(() => create(KoiPreview, jinlizi3UI));

  open(items: readonly ItemInfo[]): void {
    // Set before openMe, because afterOpen fills the list from this field.
    this._items = items;
    this.openMe();
  }

  override afterOpen(): void {
    this._ui.listReward.array = this._items;
  }
}
