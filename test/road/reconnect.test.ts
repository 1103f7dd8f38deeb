import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, test } from "vitest";
import { type LocalWorld, startWorld } from "#server/start";
import { type Browser, launchBrowser } from "#test/kit/browser";
import { GamePage } from "#test/kit/game";

const data = join(mkdtempSync(join(tmpdir(), "road-")), "world.db");
let world: LocalWorld;
let browser: Browser;
let game: GamePage;
/** Of the player's role. */
let name: string;

beforeAll(async () => {
  [world, browser] = await Promise.all([startWorld({ port: 0, data }), launchBrowser()]);
  game = await GamePage.open(browser, world.address);
  await game.tap("btnConfirmNotice");
  await game.tap("btnEnterGame");
  await game.tap("btnConfirm");
  name = await game.enter();
});
afterAll(async () => {
  await browser.close();
  await world.stop();
});

test("a player who has lost the connection comes back with one tap", async () => {
  const port = Number(new URL(world.address).port);
  await world.stop();
  await game.see("sureBtn");
  // as long as there is no world, the notice stays
  await game.tap("sureBtn");
  await game.see("sureBtn");
  world = await startWorld({ port, data });
  await game.tap("sureBtn");
  expect(await game.enter()).toBe(name);
  await expect.poll(() => game.see("sureBtn", 500).catch(() => "gone"), { timeout: 10_000 }).toBe("gone");
});
