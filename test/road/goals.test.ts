/*
 * Checks that the screen follows goals whose progress is made on the server: a quest, a daily
 * target and a place in the ranking. Each test changes the player or the clock directly instead of
 * playing for it, then waits for the page to show the new text. All share one player, so the level
 * set at the start holds throughout.
 */
import { expect, test } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { RankKind, rank, WealthType } from "#server/feature";
import { ADVENTURE, membersOf } from "#server/features/heroes/formations";
import { setForward } from "#server/world/clock";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;
world.change(() => player.wallet.set(WealthType.LEVEL, 14));
const { day } = inMs;

/** A text of the screen, as soon as it is as expected. */
const expectText = (name: string, text: string) => expect.poll(async () => (await game.see(name)).text).toBe(text);

test("the quest's task is handed in, and the next one stands on the home screen", async () => {
  await expectText("labDesc", "通关冒险第1关");
  // Records the first stage as passed without a battle; the page has to learn of it by itself.
  world.change(() => rank(player, RankKind.STAGE, 1));
  await expectText("labProTask", "1/1");
  await game.tap("task");
  await expectText("labDesc", "招募1次英雄");
});

test("a target of the day pays, and is there again after midnight", async () => {
  await game.tap("btnDailyTask");
  await game.tap({ in: "登录游戏", name: "btnGet" });
  await expectText("labProRwd", "10");
  // A whole day forward crosses midnight at whatever hour the test runs. The window stays open
  // meanwhile, so its 10 points must drop to 0 without a tap.
  setForward(day);
  await expectText("labProRwd", "0");
  await game.see({ in: "登录游戏", name: "btnGet" });
  await game.tap("btnClose");
});

test("whoever grows stronger rises in the ranking, and milestones that were reached pay everybody", async () => {
  await game.tap("btnRank");
  await game.tap("btnRank1");
  // He must not lead yet, or the "1" expected later would prove nothing.
  await expect.poll(async () => Number((await game.see("labRank")).text)).toBeGreaterThan(1);
  world.change(() => {
    for (const { hero } of membersOf(player, ADVENTURE)) {
      // The values are written straight into the hero, so tell has to come afterwards to pass on
      // the new ones.
      Object.assign(hero, { lev: 600, insqua: 6 });
      player.heroes.tell(hero);
    }
  });
  // Goes to another list and back, so that the ranking is shown anew with his new strength.
  await game.tap("item1");
  await game.tap("item0");
  await expectText("labRank", "1");
  await game.tap("btnReward");
  const before = player.wallet.get(WealthType.YB);
  await game.tap({ in: "1.5万", name: "rwds" });
  await expect.poll(() => player.wallet.get(WealthType.YB)).toBeGreaterThan(before);
});
