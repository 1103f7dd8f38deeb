import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { claim } from "#server/features/achievements";
import { training } from "#server/features/battles";
import { ADVENTURE, lineUpsOf } from "#server/features/heroes/formations";
import { sideOf } from "#server/features/heroes/sides";
import { firstLocked, growthOf, tasksOf } from "#server/features/relics/relicBook";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";

/** A dummy that takes long to beat. */
const dummy = 90_001;
/** The round in which a relic strikes first. */
const strike = 3;

const road = await RoadWorld.open({ beginners: true });
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;

/** Waits until the player's relic has used its energy in a round; from then on it has gathered one more with each. */
const seeStrike = (round: number) =>
  game.page.waitForFunction(
    wanted => {
      const { stageField } = globalThis.classes!(
        "gamePlay.proxys.renderImpl.sysImple.SysRef",
      ) as unknown as typeof SysRef;
      return stageField.curRound >= wanted && stageField.relicOf(false).energy === stageField.curRound - wanted;
    },
    round,
    { timeout: 30_000 },
  );

test("a relic is unlocked, and levels by itself", async () => {
  world.change(() => {
    for (const task of tasksOf(world, 1).slice(1)) claim(player, task);
    player.wallet.set(WealthType.LEVEL, 60);
  });
  await game.tap("btnRelic");
  await game.tap({ in: "27级", name: "done" });
  await expect.poll(() => firstLocked(player)).toBe(2);
  await game.tap("imgClose");

  await game.tap("btnPrev");
  await game.tap("btnLevUpAll");
  await expect.poll(() => growthOf(player, 1).lev).toBe(2);
  // what the level has brought closes with a tap beside it
  await game.see("labLev2");
  await game.page.touchscreen.tap(30, 600);
});

test("it goes into the line-up and strikes beside the heroes", async () => {
  await game.tap("btnChlg");
  await game.tap("btnRelic");
  await game.tap({ in: "昆仑镜", name: "act" });
  await game.tap("btnSave");
  await expect.poll(() => lineUpsOf(player)[ADVENTURE].relic).toBe(1);

  world.change(() => {
    const side = sideOf(player, 99);
    // one hero is soon done with his turns
    training.start(player, { insid: dummy, left: { ...side, units: side.units.slice(0, 1) }, data: {} });
  });
  await seeStrike(strike);
  expect(game.errors).toEqual([]);
});
