import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { gemsOf } from "#server/features/gems/gems";
import { RoadWorld } from "#test/kit/road";

const healer = 20605;

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;
const hero = () => player.heroes.all.find(({ cardid }) => cardid === healer)!;
const count = (gem: number): number => gemsOf(player).find(({ type }) => type === gem)?.value ?? 0;

test("gems are merged into a better one, and a hero gets one into his weapon", async () => {
  world.change(() => player.wallet.set(WealthType.LEVEL, 60));
  await game.tap("imgClose");
  await game.page.waitForTimeout(1500);
  await game.drag("imgPalace", "imgPractice");
  await game.tap("imgCombine");
  await game.tap("btnGem");
  await game.tap("btnUpAuto");
  await game.see({ in: "合 成", name: "btnUpAuto" });
  await game.tap("btnUpAuto");
  await expect.poll(() => [count(723101), count(723102)]).toEqual([4, 1]);
  await game.tap("btnClose");

  await game.tap("btnAibo");
  await game.tap(healer);
  await game.tap("btnEquip");
  await game.tap("_btnRot");
  await game.page.waitForTimeout(700);
  await game.tap("btnGem");
  await game.tap("boxGem0");
  await game.tap({ in: "紫晶石·七", name: "btnOper" });
  await expect.poll(() => hero().worn?.map(({ gemstoneID }) => gemstoneID)).toContain(723507);
  expect(game.errors).toEqual([]);
});
