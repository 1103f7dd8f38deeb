import type { ItemInfo } from "../item/ItemInfo";
import { TipsWrapper } from "./TipsWrapper";

/** What cells call when an item is clicked: the tip that fits the item opens. */
export class SItemTips {
  /** With `canOper` the tip has the buttons that change the item; `hide` hides more of what some tips offer. */
  static showTips(item: ItemInfo | undefined, canOper = false, hide = true): void {
    TipsWrapper.getMe().showTips(item, undefined, canOper, 0, hide);
  }
}
