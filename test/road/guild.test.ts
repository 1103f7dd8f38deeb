/*
 * Takes two players through the start of a guild: one founds it, the other searches for it and
 * joins, and both talk in its chat. Each test needs what the one before has done, both on the
 * server and on the screens left open. The pages are compared with each other by the names that
 * begin returned.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import type { GamePage } from "#test/kit/game";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const [first, second] = await Promise.all([road.visit(), road.visit()]);
/**
 * The names stand in the order of the pages, so names[0] is the founder's.
 */
const names = await Promise.all([first.begin(), second.begin()]);
const { world } = await road.game;
world.change(() => {
  for (const player of world.online) player.wallet.set(WealthType.LEVEL, 20);
});
const GUILD = "长风阁";

/** The guild's house stands further down the street. */
async function visit(game: GamePage): Promise<void> {
  await game.drag("imgPractice", "imgPalace");
  await game.tap("imgClan");
}

test("one founds a guild", async () => {
  await visit(first);
  await first.tap("btnCreate");
  await first.type("iName", GUILD);
  // More than one button has this name, so the text beside it picks the one in the founding
  // window.
  await first.tap({ in: "创建需要", name: "btnCreate" });
  expect((await first.see("labMaster")).text).toBe(names[0]);
});

test("the other finds it by its name, and comes to the hall", async () => {
  // lists are gathered anew from time to time
  world.letPass(60_000);
  await visit(second);
  await second.type("iSearch", GUILD);
  await second.tap("btnSearch");
  // Waits until the result of the search is shown, so that the next tap goes to the guild that was
  // found and not into the earlier list.
  await second.see("btnReturn");
  await second.tap({ in: GUILD, name: "btnApply" });
  await second.tap("btnMember");
  await second.see({ in: names[0], name: "labState" });
  await second.tap({ in: "家族成员", name: "btnClose" });
});

test("they talk among themselves, also after a reload", async () => {
  for (const game of [first, second]) {
    await game.tap("btnClose");
    await game.tap("btnChat");
    await game.tap({ in: "世界", name: "item4" });
  }
  await first.type("inputWords", "欢迎来到长风阁");
  await second.see({ in: "欢迎来到长风阁", name: "head" });
  await second.type("inputWords", "多谢族长");
  await first.see({ in: "多谢族长", name: "head" });
  // A reload empties the page's memory, so the greeting can come back only from the server. The
  // player exists already; hence the login is tapped through and ends in enter instead of begin.
  await second.page.reload();
  await second.tap("btnLoginAsGuest");
  await second.tap("btnConfirmNotice");
  await second.tap("btnEnterGame");
  await second.enter();
  await second.tap("btnChat");
  await second.tap({ in: "世界", name: "item4" });
  // This was written by the other player before the reload.
  await second.see({ in: "欢迎来到长风阁", name: "head" });
  expect([first.errors, second.errors]).toEqual([[], []]);
});
