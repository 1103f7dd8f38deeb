import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, test } from "vitest";
import { type LocalWorld, startWorld } from "#server/start";
import { type Browser, launchBrowser } from "#test/kit/browser";
import { GamePage } from "#test/kit/game";

const data = join(mkdtempSync(join(tmpdir(), "home-")), "world.db");
let world: LocalWorld;
let browser: Browser;
let game: GamePage;

beforeAll(async () => {
  [world, browser] = await Promise.all([startWorld({ port: 0, data }), launchBrowser()]);
  game = await GamePage.open(browser, world.address);
  await game.tap("btnConfirmNotice");
  await game.tap("btnEnterGame");
  await game.type("inputName", "晨星");
  await game.tap("btnConfirm");
  await game.enter();
});
afterAll(async () => {
  await browser.close();
  await world.stop();
});

/** Closes what has just opened; while it still moves it takes no clicks. */
async function close(): Promise<void> {
  await game.page.waitForTimeout(1500);
  await game.tap("btnClose");
}

test("from the town a player reaches his bag, his settings and the forge, and comes back", async () => {
  await game.tap("btnBag");
  expect((await game.see("labCount")).text).toMatch(/^\d+\/\d+$/);
  await close();
  await game.tap("head");
  await close();
  await game.tap("labMelt");
  await close();
  await game.see("imgSysMap");
});
