/*
 * Climbs the ladder by a fight, buys a challenge, votes, and then looks at an attack that happened
 * during an absence. Points, level and line-up are set once, before both tests, and the second
 * test goes on from the ladder screen that the first leaves open. After the reload the way from
 * the town has to be gone again, which is why it is a function.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { setPoints } from "#server/features/arena/season";
import { ADVENTURE, tellScores } from "#server/features/heroes/formations";
import { climb, placeOn, standings } from "#server/features/ladder/places";
import { attack } from "#server/features/ladder/visitors";
import { enterHub } from "#test/kit/hub";
import { setLineUp } from "#test/kit/lineUps";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open({ days: 15 });
const { world } = await road.game;
const game = await road.visit();
await game.begin();
const [player] = world.online;
/**
 * Places count from zero, while the screen counts from one: place 99 is shown as 100.
 */
const place = () => placeOn(world, player.id);

world.change(() => {
  setPoints(world, player.id, 3000);
  player.wallet.set(WealthType.LEVEL, 45);
  setLineUp(player, ADVENTURE, [10305, 20405, 30505, 40605, 50305, 60307], { lev: 300, insqua: 12 });
  tellScores(player);
});

/** From the town through the hub. */
async function goThere(): Promise<void> {
  await game.drag("imgPractice", "imgPalace");
  await game.drag("imgClan", "imgPractice");
  await enterHub(game);
  await game.tap("跨服天梯");
}

test("a player climbs the ladder, and buys one more challenge", { timeout: 150_000 }, async () => {
  await goThere();
  expect((await game.see("labMyRank")).text).toBe("暂未上榜");
  await game.press("box4", { in: "天梯阵容", name: "btnAdd" });
  await game.endBattle();
  await game.tap("btnReturnArena");
  // The server's place is read once here, after the return from the battle, and the label is
  // polled until it matches.
  await expect.poll(async () => (await game.see("labMyRank")).text).toBe(String(place() + 1));
  // Place 0 would be the very first; he is on the ladder, but below the top.
  expect(place()).toBeGreaterThan(0);
  await game.press("btnBuyTime", "btnConfirm");
  await expect.poll(async () => (await game.see("labFightTime")).text).toBe("5");
  expect(game.errors).toEqual([]);
});

test("he votes for the first, and finds an attack that came while he was away", { timeout: 200_000 }, async () => {
  await game.press("btnDazen", "btnWorship0");
  await expect.poll(async () => (await game.see("labWorship0")).text).toBe("1");
  await game.page.reload();
  // The reload cuts the connection, and the page doesn't log in again by itself. The attack may
  // come when the server has noticed that nobody is online.
  await expect.poll(() => world.online.length).toBe(0);
  world.change(() => {
    // nobody comes from behind the last one
    climb(world, player.id, standings(world)[100]);
    // The player is fetched by his id, because he isn't among those online at this moment.
    attack(world.player(player.id)!);
  });
  await game.press("btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame");
  await game.enter();
  await goThere();
  // The hint on the button must be there before the report is opened.
  await game.see("imgTipRecord");
  await game.press("btnReport", "btnLook");
  await game.endBattle();
  await game.see("labMyRank");
  expect(game.errors).toEqual([]);
});
