/*
 * Plays through a whole floor of the dream, with a question, a purchase and five foes, and arrives
 * on the second floor. In the middle the page is reloaded during a battle, to check that its
 * outcome is kept. Taps drive the client, while the round is read from the server.
 */
import { expect, test } from "vitest";
import { encounters } from "#client/gamePlay/rules/dreamland";
import { WealthType } from "#server/feature";
import { enterFloor, roundOf } from "#server/features/dreamland/round";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
/**
 * Asked for at each use, since the login after the reload may put another object in this place.
 */
const player = () => world.online[0];
const round = () => roundOf(player());

/** From the town through the hub of the rifts. */
async function fallAsleep(): Promise<void> {
  await game.drag("imgPractice", "imgPalace");
  await game.press("imgRift", { in: "每天做一个新的梦", name: "imgBg" });
}

test("from the town over a floor to the next one, with a reload in a battle", { timeout: 180_000 }, async () => {
  world.change(() => {
    player().wallet.set(WealthType.LEVEL, 45);
    enterFloor(player(), round());
    // Puts a question in the first district whatever was there, so that the tap on it below meets
    // a known encounter.
    round().areas[0][0] = { kind: encounters.QUESTION, about: 1 };
  });
  await fallAsleep();
  await game.press("btnQuickSetout", "btnConfirm");
  await game.press("btnSub1", "btnChlg", "btnConfirm");

  await game.press("boxDistrict1_1", { in: "脸", name: "labAnswer" });
  await expect.poll(() => round().areas[0][0].isTaken).toBe(true);
  await game.tap("btnClose");
  await game.press("btnMerchant", "btnBuy", "btnConfirm", "btnConfirm", "btnReturn");
  expect(round().offers.filter(({ isBought }) => isBought)).toHaveLength(1);

  await game.press("btnSub2", "btnChlg");
  await game.see("btnSpeed");
  await game.page.reload();
  await game.press("btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame");
  await game.enter();
  // what the battle has brought waits for him
  await game.tap("btnConfirm");
  await fallAsleep();
  // Zeros mark the beaten foes: the first fell before the reload, and the second counts too
  // although its battle was cut short on the screen. The three ones are the foes fought next.
  expect(round().foes).toEqual([0, 0, 1, 1, 1]);

  for (const foe of ["btnSub3", "btnSub4", "btnBoss"]) await game.press(foe, "btnChlg", "btnConfirm");
  await game.press("btnBoss", "btnConfirm", "btnConfirm");
  expect((await game.see("labFloor")).text).toBe("第2层");
  expect(game.errors).toEqual([]);
});
