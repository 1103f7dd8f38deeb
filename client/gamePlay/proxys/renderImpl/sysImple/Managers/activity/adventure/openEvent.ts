import { cellEvents } from "#client/gamePlay/rules/diceBoard";
import { AdventureChallengeManager } from "./AdventureChallengeManager";
import { AdventureRedPackManager } from "./AdventureRedPackManager";
import { AdventureShop } from "./AdventureShop";
import { AdventureTreasureBoxManager } from "./AdventureTreasureBoxManager";
import { board } from "./board";

const windows: { readonly [event: number]: () => { openMe(): boolean } } = {
  [cellEvents.SHOP]: AdventureShop.getMe,
  [cellEvents.FIGHT]: AdventureChallengeManager.getMe,
  [cellEvents.PACKET]: AdventureRedPackManager.getMe,
  [cellEvents.BOX]: AdventureTreasureBoxManager.getMe,
};

/** Opens what waits on the cell where the figure stands. */
export function openEvent(): void {
  windows[board.here?.eventtype ?? cellEvents.NONE]?.().openMe();
}
