import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { ADVENTURE, lineUpsOf, tellScores } from "#server/features/heroes/formations";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;
const press = async (...names: Parameters<typeof game.tap>[0][]) => {
  for (const name of names) await game.tap(name);
};

/** Goes through the town and the hub. */
async function enter(): Promise<void> {
  await game.page.waitForTimeout(1500);
  await game.drag("imgMythShop", "imgSummon");
  await press("imgIns", { in: "桃子熟了", name: "imgBg" });
}

test("peaches are won one after the other, and a reload in a battle loses none", async () => {
  world.change(() => {
    player.wallet.set(WealthType.LEVEL, 45);
    lineUpsOf(player)[ADVENTURE].heroes = [10413, 20613, 30313].map((form, pos) => {
      const { cardonlyid: id } = player.heroes.add(form, { lev: 300, insqua: 12 });
      return { id, pos };
    });
    tellScores(player);
  });
  await press("imgClose");
  await enter();
  await press("box10", "btnCha", "btnSkip", "btnDone");
  await press("box11", "btnCha");
  await game.see("btnSkip");

  await game.page.reload();
  await press("btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame");
  await game.enter();
  // what the battle has brought waits for him
  await press("btnConfirm");
  await enter();
  await press("box12");
  expect((await game.see("labFloor")).text).toBe("第1棵·第3颗");
  expect(game.errors).toEqual([]);
});
