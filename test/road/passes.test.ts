/*
 * Opens a lucky bag and collects a reward of a pass, while the world supplies the level, the
 * events and the points. The page is loaded anew in between, and the server's bag and wallet show
 * what the bag cost and brought.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { startActivity } from "#server/features/activities/activities";
import { setChance } from "#server/world/chance";
import { RoadWorld } from "#test/kit/road";

/** The lucky bags, and a pass that runs for two weeks. */
const [BAGS, PASS] = [17001, 8028];
const LUCKY_CARD = 702041;

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;

test("a lucky bag is opened and its prize taken; a task's points bring a reward of the pass", async () => {
  world.change(() => world.online[0].wallet.set(WealthType.LEVEL, 16));
  for (const event of [BAGS, PASS]) startActivity(world, event);
  // what opens by itself at a new level does that only once
  await game.page.waitForTimeout(1500);
  await game.page.reload();
  for (const button of ["btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await game.enter();
  const [player] = world.online;
  // With chance fixed at 0 the draw has the same outcome in each run, which is what allows the
  // check for exactly 20,000 gold.
  setChance(() => 0);
  const [cards, gold] = [player.bag.count(LUCKY_CARD), player.wallet.get(WealthType.GOLD)];
  await game.tap("btnLuckyWelfare");
  await game.tap({ in: "【第1层】", name: "imgBack" });
  await game.tap({ in: "【第1层】", name: "btnGetPrize" });
  await game.tap("btnSure");
  await game.tap("btnConfirm");
  expect([player.bag.count(LUCKY_CARD), player.wallet.get(WealthType.GOLD)]).toEqual([cards - 1, gold + 20_000]);
  await game.tap("btnClose");

  // The points are added while the page is open, so it must learn of them without a reload.
  world.change(() => player.wallet.add(WealthType.TIME_ZL_POINT, 100));
  await game.tap("btnOffer");
  await game.tap("item4");
  await game.tap({ in: "一键领取", name: "btnOper" });
  await game.tap("btnConfirm");
  await game.see({ in: "继续领取", name: "btnOper" });
  expect(game.errors).toEqual([]);
});
