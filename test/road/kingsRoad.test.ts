/*
 * Finds an opponent, reloads the page, wins against the same one and shares the promotion with a
 * second visitor. The player is placed one win below the next tier on the server, so a single
 * fight is enough. The second page joins late, after the reward has been claimed, and receives the
 * link in its chat.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { tellLineUps } from "#server/features/heroes/formations";
import { startAt } from "#server/features/kingsRoad/points";
import { LINE_UP, roadOf, setStanding, tiersOf } from "#server/features/kingsRoad/roads";
import type { GameAction } from "#sys/Managers/Others/GameAction";
import type { GamePage } from "#test/kit/game";
import { setLineUp } from "#test/kit/lineUps";
import { RoadWorld } from "#test/kit/road";

const KINGS_ROAD = 33;

const road = await RoadWorld.open({ days: 7 });
const { world } = await road.game;
const game = await road.visit();
await game.begin();
const [player] = world.online;

/**
 * The number of the action is handed over as an argument, because the function runs in the page
 * and can't see the constants of this test.
 */
const enterRoad = ({ page }: GamePage): Promise<void> =>
  page.evaluate(action => {
    const actions = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.Managers.Others.GameAction");
    (actions as unknown as typeof GameAction).doAction(action);
  }, KINGS_ROAD);

test("an opponent waits while the page loads anew, the promotion is won, and the record shared", {
  timeout: 180_000,
}, async () => {
  world.change(() => {
    player.wallet.set(WealthType.LEVEL, 40);
    setLineUp(player, LINE_UP, [10316, 10416, 10516, 10616, 20316, 20416], { lev: 300, insqua: 6 });
    tellLineUps(player);
    // one win is missing to the next tier
    setStanding(player, { ...startAt(tiersOf(world), 3), points: 300, fights: 1, wins: 1 });
    // Three rewards count as claimed, so the one for the new tier makes it 4.
    roadOf(player).claimed = 3;
  });
  await game.reachLevel(40);
  await enterRoad(game);
  await game.tap("btnFindTarget");
  await game.tap({ in: "跳过战前布阵", name: "btnFindTarget" });
  // Waits for the image of the opponent's level first and reads the name afterwards. The next line
  // makes sure that it is a real name and no longer the row of question marks.
  const foe = (await game.see("imgFoeKRLev")) && (await game.see("labFoeName")).text;
  expect(foe).not.toBe("????");

  await game.page.reload();
  for (const button of ["btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await game.enter();
  await enterRoad(game);
  await game.tap("btnFindTarget");
  // The page has forgotten everything by now, so the same name must come from the server.
  expect((await game.see("labFoeName")).text).toBe(foe);
  await game.tap({ in: foe, name: "btnFindTarget" });
  await game.endBattle();
  expect((await game.see("labNewLev")).text).toBe("侠士一阶");
  await game.tap("btnBack2Sys");
  await game.tap("btnGetLevRwd");
  // Looks the player up again by his id, since he has logged in anew after the constant was taken.
  await expect.poll(() => roadOf(world.player(player.id)!).claimed).toBe(4);
  await game.tap("btnConfirm");

  const friend = await road.visit();
  await friend.begin();
  // Two players are online now, and the friend is the one whose id is different.
  world.change(() => world.online.find(({ id }) => id !== player.id)!.wallet.set(WealthType.LEVEL, 40));
  // The friend has his chat open before the record is shared, so the link comes into a window that
  // is already there.
  await friend.tap("btnChat");
  await friend.see("inputWords");
  await game.tap("btnSeasonRst");
  await game.tap("btnShare");
  await game.tap("btnShare2");
  expect((await friend.tapLink("王者之路", "labLev")).text).toBe("侠士一阶");
  expect([game.errors, friend.errors]).toEqual([[], []]);
});
