import { UINotice } from "#client/game/acg/render/UINotice";
import { ItemCmd } from "../item/ItemCmd";

/**
 * For `hearing`: does something whenever the player has more or less of anything. A screen that shows costs needs it, since
 * the answer to a request may come before what it has used up is gone:
 *
 *     protected override readonly hears = hearing(ownedChanges(() => this.isOpen && this.showCosts()));
 */
export const ownedChanges = (act: () => unknown) => ({
  [ItemCmd.UPDATE_BAG_ITEM]: () => void act(),
  [UINotice.UPDATE_WEALTH]: () => void act(),
});
