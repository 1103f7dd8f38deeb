import { expect, test } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { WealthType } from "#server/feature";
import { setPoints } from "#server/features/arena/season";
import { ADVENTURE, lineUpsOf, tellScores } from "#server/features/heroes/formations";
import { placeOn } from "#server/features/ladder/places";
import { attack } from "#server/features/ladder/visitors";
import { enterHub } from "#test/kit/hub";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const { world } = await road.game;
world.change(() => world.openingTime);
world.letPass(15 * inMs.day);
const game = await road.visit();
await game.begin();
const [player] = world.online;
const press = async (...names: Parameters<typeof game.tap>[0][]): Promise<void> => {
  for (const name of names) await game.tap(name);
};
const place = () => placeOn(world, player.id);

world.change(() => {
  setPoints(world, player.id, 3000);
  player.wallet.set(WealthType.LEVEL, 45);
  const heroes = [10305, 20405, 30505, 40605, 50305, 60307].map(id => player.heroes.add(id, { lev: 160, insqua: 5 }));
  lineUpsOf(player)[ADVENTURE].heroes = heroes.map(({ cardonlyid: id }, pos) => ({ id, pos }));
  tellScores(player);
});

/** From the town through the hub. */
async function goThere(): Promise<void> {
  await game.drag("imgPractice", "imgPalace");
  await game.drag("imgClan", "imgPractice");
  await enterHub(game);
  await press("跨服天梯");
}

test("a player climbs the ladder, and buys one more challenge", { timeout: 150_000 }, async () => {
  // what the level brings is shown first
  await press("imgClose");
  await goThere();
  expect((await game.see("labMyRank")).text).toBe("暂未上榜");
  await press("box4", { in: "天梯阵容", name: "btnAdd" });
  await game.endBattle();
  await press("btnReturnArena");
  await expect.poll(async () => (await game.see("labMyRank")).text).toBe(String(place() + 1));
  expect(place()).toBeGreaterThan(0);
  await press("btnBuyTime", "btnConfirm");
  await expect.poll(async () => (await game.see("labFightTime")).text).toBe("5");
  expect(game.errors).toEqual([]);
});

test("he votes for the first, and finds an attack that came while he was away", { timeout: 200_000 }, async () => {
  await press("btnDazen", "btnWorship0");
  await expect.poll(async () => (await game.see("labWorship0")).text).toBe("1");
  await game.page.reload();
  await expect.poll(() => world.online.length).toBe(0);
  world.change(() => attack(world.player(player.id)!));
  await press("btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame");
  await game.enter();
  await goThere();
  await game.see("imgTipRecord");
  await press("btnReport", "btnLook");
  await game.endBattle();
  await game.see("labMyRank");
  expect(game.errors).toEqual([]);
});
