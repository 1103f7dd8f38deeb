/*
 * Starts an expedition, fights on its first island, chooses a reward, and finds both the map and
 * the reward again after a reload. The server's run tells which way was taken, while the client is
 * used by taps. As islands move and windows open late, touching a stage is a search that repeats
 * itself until the expected button appears.
 */
import { expect, test } from "vitest";
import { isFoe } from "#client/gamePlay/rules/expedition";
import type { Container } from "#engine/Container";
import { WealthType } from "#server/feature";
import { runOf } from "#server/features/expedition/run";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;

/** Touches a stage of the next level; islands never stand still for long. */
async function touchStage(index: number, opens: string): Promise<void> {
  const place = await game.page.evaluate(index => {
    const { heroExpdManager: map } = globalThis.classes!(
      "gamePlay.proxys.renderImpl.sysImple.SysRef",
    ) as unknown as typeof SysRef;
    const { listStages } = map.view;
    // Cells are listed from the highest level down, so the index counts from the end: with 10
    // levels and the current one at 1, the next is cell 8.
    const level = listStages.cells[listStages.array.length - map.curLev - 1];
    const list = level.getChildByName("listStages") as typeof listStages;
    const island = list.cells[index].getChildByName("boxRoot")!;
    // A point inside the island's hit area is turned into stage coordinates, which follows the
    // island wherever it has drifted.
    const { x, y } = island.getChildByName("boxHitA")!.localToGlobal({ x: 92, y: 120 });
    let stage: Container = map.view;
    while (stage.parent) stage = stage.parent;
    // a busy page opens the window late: another tap would close it again
    const hit = stage.hitTest(x, y);
    // No tap is made if the point is off the map's own view, for example under a window, or while
    // the pointer is still waiting.
    if (!hit || !map.view.contains(hit) || globalThis.gamePointer!.waits) return undefined;
    // Width and height have scales of their own: the stage is 750 wide, but its height is read
    // from the root found above.
    return { x: (x * innerWidth) / 750, y: (y * innerHeight) / stage.height };
  }, index);
  // Without a place the tap is left out, and the wait of two seconds below leads to the next
  // attempt. The attempts have no limit of their own; the test's timeout ends them.
  if (place) await game.page.touchscreen.tap(place.x, place.y);
  // the map may still have been moving
  if (!(await game.see(opens, 2000).catch(() => undefined))) await touchStage(index, opens);
}

const reload = async (): Promise<void> => {
  await game.page.reload();
  for (const button of ["btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await game.enter();
};

/** From the town to the hub of the daily features, and there to the expedition. */
async function setOut(): Promise<void> {
  await game.drag("imgPractice", "imgPalace");
  await game.tap("imgIns");
  await game.tap({ in: "路上有敌人", name: "imgBg" });
}

test("from the town up to the first island, and on after a reload", { timeout: 120_000 }, async () => {
  world.change(() => {
    player.wallet.set(WealthType.LEVEL, 30);
    // Raises weak heroes to 100 and leaves stronger ones as they are: 40 becomes 100, 120 stays.
    for (const hero of player.heroes.all) hero.lev = Math.max(hero.lev, 100);
  });
  await setOut();
  await game.tap("img0");
  await game.tap("btnConfirm");
  await game.see("labFloor");
  // Finds the player again at each call, as the one taken at the top dates from before the reload.
  const run = () => runOf(world.online[0]);
  expect([run().difficulty, run().way]).toEqual([1, [0]]);
  expect(isFoe(run().levels[1][0])).toBe(true);

  await touchStage(0, "btnChallenge");
  await game.tap("btnFormat");
  await game.tap("btnAuto");
  await game.tap("btnSave");
  await game.see("btnSkip");
  await game.tap("btnSkip");
  await game.tap("btnDone");
  await game.tap({ in: "选择锦囊", name: "boxRoot" });
  await game.tap("btnSelect");
  // The way gains an entry for each stage taken: the start gave the first 0, this island the
  // second.
  await expect.poll(() => run().way).toEqual([0, 0]);

  await reload();
  await setOut();
  await game.see("labFloor");
  await game.tap("btnSkills");
  await game.see({ in: "我的锦囊", name: "boxRoot" });
  expect(game.errors).toEqual([]);
});
