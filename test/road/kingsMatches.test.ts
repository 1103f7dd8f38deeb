/*
 * Takes a player who already has his teams through skills, a match, a task, the ranking and a
 * replay. Server-side changes prepare what chance would otherwise decide: the player is enlisted
 * first, and his rival is set just before the match. From there on it is taps in one fixed order,
 * where each window is closed before the next button is used.
 */
import { expect, test } from "vitest";
import { standingOf, todayOf } from "#server/features/kingsContest/standing";
import type { SysRef } from "#sys/SysRef";
import { enlist } from "#test/kit/kingsContest";
import { RoadWorld } from "#test/kit/road";

// the first season has begun
const road = await RoadWorld.open({ days: 22 });
const { world } = await road.game;
const game = await road.visit();
await game.begin();
const [player] = world.online;

/** The robot of the lowest tier, whom everybody beats who stands much higher. */
const WEAKEST = -1;

test("a player chooses skills, wins a match, claims a task and watches a fight again", {
  timeout: 180_000,
}, async () => {
  // Waits until the town is on the screen before the server changes the player and the contest is
  // opened by code.
  await game.see("btnChat");
  world.change(() => enlist(player, 9, false));
  await game.page.evaluate(() => {
    const managers = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as typeof SysRef;
    managers.zhuwang.openMe();
  });
  // the teams are there, their skills are missing
  await game.tap("btnBattle");
  await game.tap({ in: "(神石1)", name: "btnChange" });
  await game.tap("boxCheck");
  // The test doesn't fix which skill is offered. It remembers the name and looks for the same one
  // beside the stone afterwards.
  const skill = (await game.see("labSkillName")).text;
  await game.tap({ in: "选择技能", name: "btnSave" });
  await game.see({ in: `${skill}(神石1)`, name: "labName" });
  await game.tap({ in: "技能选择", name: "btnSave" });
  await game.see("btnDo");
  world.change(() => {
    // Has to be there before btnDo is tapped, so that the match is against a rival who is sure to
    // lose.
    standingOf(player).match = { rival: WEAKEST };
  });
  await game.tap("btnDo");
  await game.endBattle();
  expect([(await game.see("labCurPoitns")).text, (await game.see("labAddPoints1")).text]).toEqual([
    ...["段位积分：990", "30"],
  ]);
  await game.tap("btnConfirm");

  await game.tap("btnSeasonTop");
  // A task at 1/1 is complete, and its button is found by that text.
  await game.tap({ in: "1/1", name: "btnOper" });
  await expect.poll(() => todayOf.of(player).claimed).toBeGreaterThan(0);
  await game.tapAway("imgBg");
  await game.tap({ in: "每日任务", name: "btnClose" });

  await game.tap("btnRank");
  await expect.poll(async () => (await game.see("labMyRank")).text).toMatch(/^\d+$/);
  await game.tap({ in: "争霸排行", name: "btnClose" });

  await game.tap("btnChlgRcd");
  await game.tap("btnStatistics");
  // The replay runs as a battle too, so it is ended in the same way as the match was.
  await game.tap("btnLook");
  await game.endBattle();
  await game.see("labMyRankName");
  expect(game.errors).toEqual([]);
});
