import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { ACGRender } from "#client/game/acg/render/ACGRender";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import { type LocalWorld, startWorld } from "#server/start";
import { type Browser, launchBrowser } from "#test/kit/browser";
import { GamePage } from "#test/kit/game";
import { Line } from "./Line";

/** 1.6 Mbit in a second, as bytes. */
const rate = 200_000;
/** There and back, in milliseconds. */
const delay = 150;
const patience = 120_000;

/** How long a player may wait for each, in seconds. */
const limits = {
  "first login screen": 6,
  "first picture of the story": 12,
  "first town": 15,
  "login screen": 1.5,
  town: 4,
};

/** Whether all pictures that should be seen are there. */
function isWhole(): boolean {
  const render = globalThis.classes?.("game.acg.render.ACGRender") as unknown as typeof ACGRender | undefined;
  const open: Container[] = [render!.displayMaster!.getGameStage().getStage()];
  for (let node = open.pop(); node; node = open.pop()) {
    if (!node.visible) continue;
    if ("texture" in node && (node as Picture).skin && !node.texture) return false;
    open.push(...node.children);
  }
  return true;
}

async function see(game: GamePage, control: string): Promise<void> {
  await game.see(control, patience);
  while (!(await game.page.evaluate(isWhole))) await game.page.waitForTimeout(50);
}

/** Somebody is always the first after an update, and gets files that aren't yet as small as they can be. */
async function comeFirst(browser: Browser, world: LocalWorld): Promise<void> {
  const game = await GamePage.open(browser, `${world.address}?debug=1&log=OFF`);
  for (const button of ["btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await see(game, "img1");
  await game.close();
  await world.improve();
}

/** A phone on a slow line: how long it takes, and how many bytes, to the login screen, the opening story and the town, on the first visit and the second. */
export async function phone() {
  const data = join(mkdtempSync(join(tmpdir(), "phone-")), "world.db");
  const [world, browser] = await Promise.all([startWorld({ port: 0, data }), launchBrowser()]);
  await world.game;
  await comeFirst(browser, world);
  const line = await Line.open(Number(new URL(world.address).port), rate, delay);
  const figures: { name: string; ours: number; plain?: number; unit: string }[] = [];
  let begin = performance.now();
  let bytes = 0;
  const note = (name: keyof typeof limits): void => {
    const ours = (performance.now() - begin) / 1000;
    figures.push({ name: `${name} on a slow line, beside its limit`, ours, plain: limits[name], unit: "s" });
    figures.push({ name: `${name}, loaded until then`, ours: (line.bytes - bytes) / 1000, unit: "kB" });
  };
  try {
    const game = await GamePage.open(browser, `${line.address}?debug=1&log=OFF`);
    Object.assign(game, { pace: 20, rest: 0 });
    await see(game, "btnEnterGame");
    note("first login screen");
    for (const button of ["btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
    await see(game, "img1");
    note("first picture of the story");

    begin = performance.now();
    bytes = line.bytes;
    await game.skipStory();
    await game.tap("btnConfirm");
    await see(game, "btnChat");
    note("first town");
    await line.rest();

    begin = performance.now();
    bytes = line.bytes;
    await game.page.reload();
    await see(game, "btnLoginAsGuest");
    note("login screen");
    for (const button of ["btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
    await see(game, "btnChat");
    note("town");
    return figures;
  } finally {
    await browser.close();
    line.close();
    await world.stop();
  }
}
