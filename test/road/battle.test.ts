/*
 * Watches a long battle against a dummy and works everything a viewer can do with it. The server
 * starts the battle, the page plays it, and look takes a snapshot of the page's state that the
 * test compares from step to step. Much of this waits by polling, because the battle runs on while
 * the test is looking.
 */
import { expect, test } from "vitest";
import type { SimAPI } from "#client/simAPI/SimAPI";
import { training } from "#server/features/battles";
import { sideOf } from "#server/features/heroes/sides";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";

/** A dummy that takes long to beat, also for those who watch on a slow machine. */
const dummy = 90_001;

const world = await RoadWorld.open();
const game = await world.visit();
await game.begin();

/** How the battle stands: its round, everybody's life, its clock and speed, and whether it is seen. */
const look = () =>
  game.page.evaluate(() => {
    const { stageField } = globalThis.classes!(
      "gamePlay.proxys.renderImpl.sysImple.SysRef",
    ) as unknown as typeof SysRef;
    const { combatTimer } = globalThis.classes!("simAPI.SimAPI") as unknown as typeof SimAPI;
    // Fighters without a creature count as 0, so the sum can be taken at any moment, even before
    // the battle is set up.
    const lives = [...stageField.stageDic.values()].map(({ cret }) => cret?.curHP ?? 0);
    return {
      round: stageField.curRound,
      life: lives.reduce((sum, life) => sum + life, 0),
      now: combatTimer.now,
      speed: combatTimer.scale,
      isOpen: stageField.isOpen,
      combating: stageField.combating,
    };
  });

test("a battle is watched, held, hurried, left, found again and ended", async () => {
  const server = (await world.game).world;
  const [player] = server.online;
  server.change(() => void training.start(player, { insid: dummy, left: sideOf(player, 99), data: {} }));
  // Life is measured only from the first round on; before that the sum could still be 0 and never
  // fall.
  await expect.poll(async () => (await look()).round).toBe(1);
  const { life } = await look();
  await expect.poll(async () => (await look()).life).toBeLessThan(life);

  await game.tap("btnPause");
  await expect.poll(async () => (await look()).speed).toBe(0);
  const held = await look();
  await game.page.waitForTimeout(500);
  // The clock and everybody's life are part of the snapshot, so after half a second nothing at all
  // may have moved.
  expect(await look()).toEqual(held);
  await game.tap("btnPause");
  await game.tap("btnSpeed");

  await game.tap("btnClose");
  await game.see("imgSysMap");
  // Leaving closes the view and not the battle, which is why it can be opened again below.
  expect(await look()).toMatchObject({ isOpen: false, combating: true });
  await game.page.evaluate(() => {
    const { stageField } = globalThis.classes!(
      "gamePlay.proxys.renderImpl.sysImple.SysRef",
    ) as unknown as typeof SysRef;
    stageField.openByCombating();
  });
  await game.endBattle();
  await game.see("btnConfirm");
  expect(await look()).toMatchObject({ isOpen: true, combating: false });
  expect(game.errors).toEqual([]);
});
