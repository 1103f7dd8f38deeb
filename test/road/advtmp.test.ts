/*
 * Walks from the town through the hunt into a boss battle and takes pictures on the way; its one
 * assertion is that the page met no errors.
 */
import { expect, test } from "vitest";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
let n = 0;
/**
 * The counter goes in front with two digits, so the files sort as they were taken: 00_town,
 * 01_hunt0, 02_hunt1.
 */
const shot = (name: string) => game.page.screenshot({ path: `/tmp/b/adv/${String(n++).padStart(2, "0")}_${name}.png` });

test("walk", async () => {
  await game.page.waitForTimeout(4000);
  await shot("town");
  await game.tap("btnAutoHuting");
  await game.page.waitForTimeout(1500);
  await shot("hunt0");
  for (let i = 1; i < 9; i++) {
    await game.page.waitForTimeout(700);
    await shot("hunt" + i);
  }
  await game.tap("btnChlg");
  await game.page.waitForTimeout(6000);
  await shot("boss");
  await game.tap("btnSkip");
  await game.page.waitForTimeout(2500);
  await shot("won");
  console.log(game.errors);
  expect(game.errors).toEqual([]);
}, 120000);
