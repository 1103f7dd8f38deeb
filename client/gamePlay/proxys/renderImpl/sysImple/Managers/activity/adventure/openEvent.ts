/*
 * Chooses the window for the event under the figure and opens it. Both the page and the cells'
 * signs come through here.
 */
import { AdventureEvents } from "#client/gamePlay/rules/diceBoard";
import { AdventureChallengeManager } from "./AdventureChallengeManager";
import { AdventureRedPackManager } from "./AdventureRedPackManager";
import { AdventureShop } from "./AdventureShop";
import { AdventureTreasureBoxManager } from "./AdventureTreasureBoxManager";
import { board } from "./board";

const windows: { readonly [event: number]: () => { openMe(): boolean } } = {
  [AdventureEvents.SHOP]: AdventureShop.getMe,
  [AdventureEvents.FIGHT]: AdventureChallengeManager.getMe,
  [AdventureEvents.REDPACK]: AdventureRedPackManager.getMe,
  [AdventureEvents.BOX]: AdventureTreasureBoxManager.getMe,
};

/** Opens what waits on the cell where the figure stands. */
export function openEvent(): void {
  // Event types without a window, such as the dice cell, find no entry, so nothing opens.
  windows[board.here?.eventtype ?? AdventureEvents.NONE]?.().openMe();
}
