import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { todayOf } from "#server/features/endless/run";
import { ADVENTURE, lineUpsOf, tellScores } from "#server/features/heroes/formations";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;
const press = async (...names: Parameters<typeof game.tap>[0][]) => {
  for (const name of names) await game.tap(name);
};

/** Goes through the town to the hub. */
async function openHub(): Promise<void> {
  await game.page.waitForTimeout(1500);
  await game.drag("imgMythShop", "imgSummon");
  await press("imgIns");
}

test("a daily instance is fought once and then swept", async () => {
  world.change(() => {
    lineUpsOf(player)[ADVENTURE].heroes = [10413, 20613, 30313].map((form, pos) => {
      const { cardonlyid: id } = player.heroes.add(form, { lev: 280, insqua: 6 });
      return { id, pos };
    });
    tellScores(player);
    player.wallet.set(WealthType.LEVEL, 30);
  });
  // what the level brings is shown first
  await press("imgClose");
  await openHub();
  await press({ in: "六处秘境", name: "imgBg" }, { in: "初探", name: "btnChlg" }, "btnSkip", "btnDone");
  await press("btnFree", "btnConfirm");
  expect((await game.see("htmlTime")).text).toContain(">0<");
  await press("btnClose");
});

test("the endless trial begins with a line-up and ends when its player leaves", async () => {
  await press("imgIns", { in: "一关接着一关", name: "imgBg" }, "btnCha", "btnAuto", "btnSave", "btnChoose");
  await press("btnSkip");
  await game.see({ in: "第2关", name: "btnRwd" });
  await press("btnBack", "btnConfirm", "btnBack2Sys", "btnConfirm");
  expect((await game.see("labTodayTopFloor")).text).toBe("1");
  expect(todayOf(player)).toMatchObject({ top: 1, paid: 1 });
  await press("btnClose");
});

test("a boss of the challenge book falls", async () => {
  await press("btnChlgBook1");
  const { text: boss } = await game.see("labCP");
  await press("btnChlg", "btnSkip", "btnDone");
  expect(Number((await game.see("labCP")).text)).toBeGreaterThan(Number(boss));
  expect(game.errors).toEqual([]);
});

test("all of it is there after a reload", async () => {
  await game.page.reload();
  await press("btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame");
  await game.enter();
  await openHub();
  await press({ in: "六处秘境", name: "imgBg" });
  await game.see({ in: "扫荡", name: "btnChlg" });
  expect(game.errors).toEqual([]);
});
