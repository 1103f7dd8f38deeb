/*
 * Climbs one floor of the trial tower and one of a faction's tower, and checks the player's place,
 * on the server for the first and on the screen for the second. He is given a hero of a faction
 * whose tower is open now. The steps share one page, so each tap relies on the window that the one
 * before has left.
 */
import { expect, test } from "vitest";
import { isTowerOpen } from "#client/gamePlay/rules/towers";
import { placeOf, RankKind, seconds, WealthType } from "#server/feature";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;

/** The boxes of the factions on the screen, in their order. */
const factions = [1, 0, 2, 3, 4, 5];

/** A five-star hero of a faction. */
const formOf = (faction: number): number =>
  world.tables
    .get("mydb_cardobj_tbl")
    .rows.find(row => row.number("阵营") === faction && row.number("星级") === 5)!
    .number("英雄ID");

/**
 * Needs a battle on the screen; skips it and closes its result.
 */
async function win(): Promise<void> {
  await game.tap("btnSkip");
  await game.tap("btnDone");
}

test("from the town up the trial tower, and into the tower of a faction", { timeout: 120_000 }, async () => {
  const days = world.tables.get("mydb_zhongzutakaiqi_tbl");
  // This is a position on the screen and not a faction: at 1 the hero is of faction 0, but the box
  // tapped later is box1. One tower must be open, as findIndex gives -1 otherwise.
  const open = factions.findIndex(faction => isTowerOpen(days.find(faction)!.text("开放时间"), seconds()));
  world.change(() => {
    player.wallet.set(WealthType.LEVEL, 60);
    player.heroes.add(formOf(factions[open]), { lev: 100, insqua: 4 });
    // Raises weaker heroes to 100 and leaves higher ones as they are.
    for (const hero of player.heroes.all) hero.lev = Math.max(hero.lev, 100);
  });

  await game.tap("imgPractice");
  await game.tap("boxPractice");
  await game.tap({ in: "第1层", name: "btnCha" });
  await game.tap("btnCha");
  await win();
  await game.see({ in: "第2层", name: "btnCha" });
  // most who live here have come higher
  expect(placeOf(player, RankKind.TOWER)).toBeGreaterThan(10);

  await game.tap({ in: "第1层", name: "info" });
  await game.tap("btnView");
  await game.tap("btnLook");
  await game.tap("btnSkip");
  await game.see({ in: "第2层", name: "btnCha" });
  // the way back from a battle leads through the hall of all towers
  await game.tap("btnClose");

  await game.tap(`box${open}`);
  await game.tap({ in: "【第1关】", name: "btnChlg" });
  await game.tap("btnAuto");
  await game.tap("btnSave");
  await win();
  await game.see({ in: "【第2关】", name: "btnChlg" });
  await game.tap("btnRank");
  expect((await game.see("labRank")).text).toBe("1");
  expect(game.errors).toEqual([]);
});
