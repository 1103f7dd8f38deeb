/*
 * Plays the fights of a guild with a single member: first its boss, then a match against another
 * guild. The guild is founded on the server at the start and used by both tests. Between them the
 * world's clock is moved on until a match is being fought, and battles are awaited with endBattle
 * before the results are read from the screen and from the server.
 */
import { expect, test } from "vitest";
import { seconds, WealthType } from "#server/feature";
import { Guild } from "#server/features/guild/Guild";
import { settleIn } from "#server/features/guild/membership";
import { woundsOf } from "#server/features/guildBoss/chain";
import { frontOf, starsOf } from "#server/features/guildWar/match";
import { isFighting, season } from "#server/features/guildWar/season";
import { ADVENTURE, tellScores } from "#server/features/heroes/formations";
import { setLineUp } from "#test/kit/lineUps";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;
/**
 * What the callback returns comes back from change, so the guild can be kept for the checks.
 */
const guild = world.change(() => {
  player.wallet.set(WealthType.LEVEL, 30);
  const found = Guild.found(player, { name: "长风阁" });
  settleIn(player);
  return found;
});

test("a boss is wounded, and the best attempt repeated", async () => {
  await game.drag("imgPractice", "imgPalace");
  await game.press("imgClan", "btnBoss", "btnChlg");
  await game.endBattle();
  await game.press(
    "btnDone",
    "btnAuto",
    { in: "扫荡一次吗", name: "btnConfirm" },
    { in: "恭喜获得", name: "btnConfirm" },
  );
  expect((await game.see("labChlgTime")).text).toBe("0");
  const [{ damage, best }] = woundsOf(guild);
  // One attempt was fought and then repeated without a battle at its best value: a best of 1,000
  // makes 2,000 in total.
  expect(damage).toBe(2 * best);
  await game.tap("btnDetail");
  await game.see({ in: "伤害排行", name: "boxMy" });
  await game.press({ in: "伤害排行", name: "btnClose" }, "btnClose");
});

/** Lets time pass until guilds fight, at least a day later. */
async function waitForFights(): Promise<void> {
  do {
    // Jumps to one second after the end of the current period. Times are in seconds, while letPass
    // takes milliseconds: with 100 seconds left it gets 1000 * 101 = 101,000.
    world.letPass(1000 * (season.now(world)!.to - seconds() + 1));
    // The server must have moved on to the new period before the loop looks again; otherwise the
    // next jump would be reckoned from the old end.
    await expect.poll(() => season.now(world)!.from <= seconds()).toBe(true);
  } while (!isFighting(world) || !frontOf(guild));
}

test("a position is taken, its fight watched again, and the box opened after the match", async () => {
  // Must come before he is made stronger, as the comment below requires that the opponents are
  // settled.
  await waitForFights();
  // he grows when his opponents are found already
  world.change(() => {
    setLineUp(player, ADVENTURE, [10413, 20613, 30313], { lev: 300, insqua: 12 });
    tellScores(player);
  });
  await game.press("btnClanBattle", "btnEnterBF", "boxDock4", "btnChlgHard");
  await game.endBattle();
  await game.press({ in: "恭喜获得", name: "btnConfirm" }, { in: "统计", name: "btnConfirm" });
  expect((await game.see("labMyStar")).text).toBe("3");
  // The same three stars must count on the server against the guild that was met, not just on the
  // screen.
  expect(starsOf(frontOf(guild)!.foe)).toBe(3);
  await game.press("btnChlgRcd", "btnLook");
  await game.endBattle();
  // Read after the replay, which must not count as another fight.
  expect((await game.see("labChlgT")).text).toBe("1/2");
  await game.tap("btnClose");
  await game.see("btnEnterBF");
  // Ends the match by the same reckoning as in waitForFights.
  world.letPass(1000 * (season.now(world)!.to - seconds() + 1));
  await game.tap("imgBack");
  await game.see("labPlayerName");
  expect(game.errors).toEqual([]);
});
