/*
 * Collects what the page writes to its console while the server enlists a player, then leaves the
 * log and a picture on disk. The listeners come before the game begins, so messages of its start
 * are kept too.
 */
import { writeFileSync } from "node:fs";
import { test } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { enlist } from "#test/kit/kingsContest";
import { RoadWorld } from "#test/kit/road";

const log: string[] = [];
const road = await RoadWorld.open();
const { world } = await road.game;
world.change(() => world.openingTime);
world.letPass(22 * inMs.day);
const game = await road.visit();
game.page.on("console", m => log.push(m.type() + " " + m.text().replace(/\s+/g, " ").slice(0, 600)));
game.page.on("pageerror", e => log.push("PAGEERROR " + e.stack));
await game.begin();
const [player] = world.online;
test("x", { timeout: 180_000 }, async () => {
  log.push("=== change");
  world.change(() => enlist(player, 9, false));
  // Eight pauses of 1.5 seconds give the page 12 seconds to react.
  for (let i = 0; i < 8; i++) await new Promise(r => setTimeout(r, 1500));
  writeFileSync("/tmp/kingsMatches/log.txt", log.join("\n"));
  await game.page.screenshot({ path: "/tmp/kingsMatches/r0.png" });
});
