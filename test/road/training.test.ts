/*
 * Takes one player through a daily instance, the endless trial and a boss, then reloads and looks
 * whether the instance is still offered for sweeping. The four tests share page, player and
 * windows and have to run in this order: the line-up and level from the first serve the later
 * ones, and the endless trial starts from the hub that the first leaves open.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { todayOf } from "#server/features/endless/run";
import { ADVENTURE, tellScores } from "#server/features/heroes/formations";
import { setLineUp } from "#test/kit/lineUps";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;

/** Goes through the town to the hub. */
async function openHub(): Promise<void> {
  // Has to start in the town, so the last test calls it only after it has entered again.
  await game.drag("imgMythShop", "imgSummon");
  await game.tap("imgIns");
}

test("a daily instance is fought once and then swept", async () => {
  world.change(() => {
    setLineUp(player, ADVENTURE, [10413, 20613, 30313], { lev: 280, insqua: 6 });
    tellScores(player);
    player.wallet.set(WealthType.LEVEL, 30);
  });
  await openHub();
  await game.press({ in: "六处秘境", name: "imgBg" }, { in: "初探", name: "btnChlg" }, "btnSkip", "btnDone");
  await game.press("btnFree", "btnConfirm");
  // The text holds markup, so the 0 is sought between the brackets of two tags.
  expect((await game.see("htmlTime")).text).toContain(">0<");
  await game.tap("btnClose");
});

test("the endless trial begins with a line-up and ends when its player leaves", async () => {
  await game.press({ in: "一关接着一关", name: "imgBg" }, "btnCha", "btnAuto", "btnSave", "btnChoose");
  await game.tap("btnSkip");
  await game.see({ in: "第2关", name: "btnRwd" });
  await game.press("btnBack", "btnConfirm", "btnConfirm", "btnConfirm");
  expect((await game.see("labTodayTopFloor")).text).toBe("1");
  expect(todayOf(player)).toMatchObject({ top: 1, paid: 1 });
  await game.tap("btnClose");
  // through the hub into the town
  await game.see({ in: "一关接着一关", name: "imgBg" });
  await game.tap("btnClose");
});

test("a boss of the challenge book falls", async () => {
  await game.tap("btnChlgBook1");
  // Read before the fight, so that the test only asks for a higher number afterwards and needn't
  // know where the player stood.
  const { text: boss } = await game.see("labCP");
  await game.press("btnChlg", "btnSkip", "btnDone");
  expect(Number((await game.see("labCP")).text)).toBeGreaterThan(Number(boss));
  expect(game.errors).toEqual([]);
});

test("all of it is there after a reload", async () => {
  await game.page.reload();
  await game.press("btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame");
  await game.enter();
  await openHub();
  await game.tap({ in: "六处秘境", name: "imgBg" });
  // Before the first fight this entry was found under 初探.
  await game.see({ in: "扫荡", name: "btnChlg" });
  expect(game.errors).toEqual([]);
});
