import type { GamePage } from "./game";

/**
 * Enters the fortress in the town behind which players of all servers meet, as soon as it is in view. The entrances of events
 * hang before its middle.
 */
export async function enterHub(game: GamePage): Promise<void> {
  const { x, y } = await game.see("imgCrossServer");
  const scale = game.page.viewportSize()!.width / 750;
  await game.page.waitForTimeout(1000);
  await game.page.touchscreen.tap(x - 80 * scale, y - 40 * scale);
}
