/*
 * Fights for three events: a world boss, a mirage with a pack to buy, and a dice board. One strong
 * line-up serves both tests, and all events are started before the first. The fights are tapped on
 * the page, while cells, chance and payment are set on the server. The second test also reloads in
 * the middle of a move, to see that the board waits for the player.
 */
import { expect, test } from "vitest";
import { inSeconds } from "#client/game/resource/format/times";
import { AdventureEvents } from "#client/gamePlay/rules/diceBoard";
import { dayOf, lastOrderOf, payOrder, seconds, startOf, WealthType } from "#server/feature";
import { startActivity } from "#server/features/activities/activities";
import type { Board } from "#server/features/activities/diceBoard/board";
import { Part } from "#server/features/activities/Part";
import { setChance } from "#server/world/chance";
import { setLineUp } from "#test/kit/lineUps";
import { RoadWorld } from "#test/kit/road";

const [WORLD_BOSS, MIRAGES, POINTS, BOARD] = [18001, 25055, 25056, 253];
/** Foes on the board: everybody beats the first, and nobody yet the last. */
const [WEAKEST, STRONGEST] = [1, 32];
/**
 * An hour in seconds, like the times it is added to. Eight days on, 12 * 3600 = 43200 seconds
 * after midnight is noon; the difference from now is turned into milliseconds for letPass.
 */
const { hour } = inSeconds;

const road = await RoadWorld.open();
const { world } = await road.game;
// a day on which none of them ends
world.change(() => world.letPass((startOf(dayOf(seconds()) + 8) + 12 * hour - seconds()) * 1000));
/**
 * He comes after the leap in time, so his page knows no earlier day.
 */
const game = await road.visit();
await game.begin();
/**
 * Asked each time, because a reload puts another player in this place.
 */
const player = () => world.online[0];

world.change(() => {
  player().wallet.set(WealthType.LEVEL, 40);
  setLineUp(player(), 0, [10305, 20505, 30305, 40605, 50405, 60305], { lev: 240, insqua: 6 });
});
for (const event of [WORLD_BOSS, MIRAGES, POINTS, BOARD]) startActivity(world, event);

/**
 * A battle that is won closes with btnDone, and a lost one with btnConfirm.
 */
async function fight(ending = "btnDone"): Promise<void> {
  await game.tap("btnSave");
  await game.endBattle();
  await game.tap(ending);
}

test("the world boss is fought, and a mirage whose pack is bought", { timeout: 180_000 }, async () => {
  await game.tap("btnWorldBoss");
  await game.tap("btnChlg");
  await fight();
  expect((await game.see("labChance")).text).toBe("2");
  await game.tap("btnClose");

  await game.tap("btnFantasyBoss");
  await game.tap({ in: "【第1层】", name: "lalFloor" });
  await game.tap("btnFighting");
  await fight();
  await game.tap({ in: "【第1层】", name: "lalFloor" });
  await game.tap("btnFighting");
  // The second challenge leads to an order instead of a fight. It has to have reached the server
  // before it can be paid.
  await expect.poll(() => lastOrderOf(player())).toBeDefined();
  payOrder(world, lastOrderOf(player())!);
  for (const button of ["btnConfirm", "btnClose", "btnShop"]) await game.tap(button);
  expect((await game.see("labNum")).text).toBe("100");
  for (const button of ["btnClose", "btnClose"]) await game.tap(button);
  expect(game.errors).toEqual([]);
});

test("on the dice board a die, a merchant and a fight wait for who comes back", { timeout: 240_000 }, async () => {
  const board = () => Part.all(player()).find(({ run }) => run.row.mainID === BOARD)!.kept as Board;
  // Places count from 1 and cells from 0, so place 13 is cells[12]. An earlier mark of being done
  // is taken away as well.
  const put = (place: number, event: number, foe = 0) =>
    world.change(() => Object.assign(board().cells[place - 1], { event, foe, isDone: false }));
  // each throw takes the figure four cells on
  setChance(() => 0.5);
  // Throws of four lead from 1 to 5, 9 and 13, and so to the die, the merchant and the fight in
  // turn.
  put(5, AdventureEvents.DICE);
  put(9, AdventureEvents.SHOP);
  put(13, AdventureEvents.FIGHT, STRONGEST);

  await game.press("btnFest", "奇妙冒险");
  await game.tap("btnRoll");
  await expect.poll(() => board().place).toBe(5);
  // Left as soon as the figure stands on the die's cell, so that the free throw is still to come.
  await game.page.reload();
  for (const button of ["btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await game.enter();
  await game.press("btnFest", "奇妙冒险");
  // the die throws by itself, and leads to the merchant
  await game.see("listGoods");
  for (const button of ["btnBuy", "btnConfirm", "btnOper"]) await game.tap(button);
  expect(board().offers.filter(({ isBought }) => isBought)).toHaveLength(1);

  // The last throw goes from 9 to 13, where the foe is too strong, and the cell remains open.
  await game.tap("btnRoll");
  await game.see("btnChallenge");
  await game.tap("btnChallenge");
  await fight("btnConfirm");
  // he can try again until he goes on
  put(13, AdventureEvents.FIGHT, WEAKEST);
  // the figure stands on the cell, and never stands still
  const { x, y } = await game.see("img12");
  await game.page.touchscreen.tap(x, y);
  await game.tap("btnChallenge");
  await fight();
  await game.see("btnRoll");
  expect(board().cells[12].isDone).toBe(true);
  expect(game.errors).toEqual([]);
});
