/*
 * Wins one battle to its end and leaves a second by reloading, then checks that both count. The
 * player gets his level and heroes directly in the world, since a new one couldn't be relied on to
 * win.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { ADVENTURE, tellScores } from "#server/features/heroes/formations";
import { setLineUp } from "#test/kit/lineUps";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;

/** Goes through the town and the hub. */
async function enter(): Promise<void> {
  await game.drag("imgMythShop", "imgSummon");
  await game.press("imgIns", { in: "桃子熟了", name: "imgBg" });
}

test("peaches are won one after the other, and a reload in a battle loses none", async () => {
  world.change(() => {
    player.wallet.set(WealthType.LEVEL, 45);
    setLineUp(player, ADVENTURE, [10413, 20613, 30313], { lev: 300, insqua: 12 });
    tellScores(player);
  });
  await enter();
  await game.press("box10", "btnCha", "btnSkip", "btnDone");
  await game.press("box11", "btnCha");
  // The skip button shows that the battle is under way, so the reload falls into it and not before
  // it.
  await game.see("btnSkip");

  await game.page.reload();
  await game.press("btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame");
  await game.enter();
  // what the battle has brought waits for him
  await game.tap("btnConfirm");
  await enter();
  await game.tap("box12");
  // Standing at the third peach of the first tree means that the first two count as won.
  expect((await game.see("labFloor")).text).toBe("第1棵·第3颗");
  expect(game.errors).toEqual([]);
});
