/*
 * Wins against the first boss of the book, lets the round run out before asking for the result,
 * and checks that the victory is paid for without counting in the round that follows.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { heroFeatures } from "#test/kit/heroes";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { battles } from "./battles";
import { challengeBook } from "./challengeBook";
import { ADVENTURE, lineUpsOf, tellScores } from "./heroes/formations";

startScreens();
const server = joinWorld(...heroFeatures, battles, challengeBook);

test("a victory is paid for when the round has ended during the fight", () => {
  const neighbour = server.join("晚霞");
  server.world.change(() => {
    const { player } = neighbour;
    player.wallet.set(WealthType.LEVEL, 5);
    const { cardonlyid: id } = player.heroes.add(10405, { lev: 200, insqua: 9 });
    lineUpsOf(player)[ADVENTURE].heroes = [{ id, pos: 0 }];
    tellScores(player);
  });
  neighbour.ask("9.37" as never);
  // The fight still carries the number of its old round and the prize fixed at its start. Settling
  // it now finds another round, so it hands out that prize and leaves the new progress alone.
  pass(3 * day + 2000);
  neighbour.hear();
  neighbour.ask("7.12", { fighttype: 15 });
  const result = neighbour.hear().find(([id]) => id === "7.13")![1] as netData.pbQueryFightResultRet;
  expect([result.win, result.items.length > 0]).toEqual([true, true]);
  neighbour.ask("9.37" as never);
  // the next round begins with its first boss
  expect(neighbour.hear().map(([id]) => id)).toEqual(["7.11"]);
});
