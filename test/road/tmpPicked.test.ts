/*
 * Plays two events, one with a prize hidden among cards and one that promises a chosen hero, and
 * compares the items spent and the heroes won. Both tests share one page and one player: the top
 * level gives him his level and items, starts the events and reloads before either runs. Chance is
 * pinned at the draws, so that their outcome doesn't vary.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { startActivity } from "#server/features/activities/activities";
import { setChance } from "#server/world/chance";
import { RoadWorld } from "#test/kit/road";

const [FEATHER, LETTER] = [702232, 702233];
/** The heroes for whom players wait are found with five stars. */
const GREAT = 5;
const WANTED = 10405;

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
world.change(() => {
  const [player] = world.online;
  player.wallet.set(WealthType.LEVEL, 30);
  player.bag.add(FEATHER, 10);
  player.bag.add(LETTER, 60);
});
for (const event of [37089, 12042]) startActivity(world, event);
// whoever comes back hears no more of the new level
await game.page.reload();
for (const button of ["btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
await game.enter();
const [player] = world.online;

test("the prize that was hidden among the cards is found, and the next round begins", async () => {
  const feathers = player.bag.count(FEATHER);
  await game.see("btnOptionFanPai"); await game.page.screenshot({ path: "/tmp/picked/r0.png" });
  for (const button of ["btnOptionFanPai", "boxBigPrize", "check"]) await game.tap(button);
  await game.page.waitForTimeout(500); await game.page.screenshot({ path: "/tmp/picked/r1.png" });
  await game.tap("btnSure");
  for (let i=0;i<8;i++) { await game.page.waitForTimeout(300); await game.page.screenshot({ path: `/tmp/picked/m${i}.png` }); }
  await game.see("btnChange");
  // The card opened at 0 is not to end the round, the one opened at 0.9999 is: after card17 the
  // window has to tell of the second round.
  setChance(() => 0);
  for (const button of ["card3", "checkTips", "btnConfirm"]) await game.tap(button);
  await game.page.setViewportSize({ width: 400, height: 866 });
  await game.page.waitForTimeout(1500); await game.page.screenshot({ path: "/tmp/picked/r2.png" });
  setChance(() => 0.9999);
  await game.tap("card17");
  await game.tap("btnConfirm");
  await game.see({ in: "第二轮", name: "boxBigPrize" });
  setChance();
  // Two cards cost two feathers, so 10 become 8.
  expect(player.bag.count(FEATHER)).toBe(feathers - 2);
  await game.tap("btnClose");
});

test("the hero whom the player has chosen comes when he was promised", async () => {
  const greatOnes = () => player.heroes.all.filter(hero => player.heroes.formOf(hero).star === GREAT).length;
  const before = greatOnes();
  const letters = player.bag.count(LETTER);
  for (const wanted of ["btnOption", "btnAdd", WANTED, "btnSure"]) await game.tap(wanted);
  await game.page.waitForTimeout(1000); await game.page.screenshot({ path: "/tmp/picked/r3.png" });
  // never anybody great by chance
  setChance(() => 0.999999);
  await game.tap("btnTen");
  // One tap on btnTen and five on btnAgain make six rounds of ten, which use up 60 letters.
  for (let round = 0; round < 5; round++) await game.tap({ in: "恭喜获得", name: "btnAgain" });
  // The last tap can return before the letters are taken, so the count is polled.
  await expect.poll(() => player.bag.count(LETTER)).toBe(letters - 60);
  expect(greatOnes()).toBe(before);
  await game.tap({ in: "恭喜获得", name: "btnConfirm" });
  // the first of the day is free
  await game.tap("btnOne");
  await game.tapAway("labSuperName");
  setChance();
  // Chance was still pinned high for this draw, so the one great hero more is owed to the promise.
  expect(greatOnes()).toBe(before + 1);
  expect(player.heroes.all.at(-1)).toMatchObject({ cardid: WANTED });
  expect(game.errors).toEqual([]);
});
