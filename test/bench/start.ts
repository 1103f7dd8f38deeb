/*
 * Times three page loads, one after another in one browser against a local world with a new data
 * folder, and gives the middle one in seconds beside its limit. Browser and world are shut down
 * even when a round fails.
 */
import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { startWorld } from "#server/start";
import { launchBrowser } from "#test/kit/browser";
import { GamePage } from "#test/kit/game";

/** How long a new player may wait, in seconds. */
const limit = 2.5;

/** From opening the page, with nothing cached, to choosing a server. */
export async function start() {
  const data = join(mkdtempSync(join(tmpdir(), "start-")), "world.db");
  // Port 0 lets the system choose a free one, so the address is read from the world.
  const [world, browser] = await Promise.all([startWorld({ port: 0, data }), launchBrowser()]);
  try {
    const times: number[] = [];
    for (let round = 0; round < 3; round++) {
      const begin = performance.now();
      const game = await GamePage.open(browser, `${world.address}?debug=1&log=OFF`);
      game.rest = 0;
      await game.see("btnEnterGame");
      times.push((performance.now() - begin) / 1000);
      await game.close();
    }
    // Index 1 of three sorted times is the median, so one slow load doesn't decide.
    const ours = times.sort((a, b) => a - b)[1];
    return [{ name: "page load to server choice, beside its limit", ours, plain: limit, unit: "s" }];
  } finally {
    await browser.close();
    await world.stop();
  }
}
