/*
 * Sends challenges and sweeps of the daily instances and checks refusals, prices and the return of
 * the free ones with a new day. Each test starts with a new player of level 14 who has no line-up;
 * gather gives him one that is strong enough. A difficulty has to be won in a fight before the
 * same request sweeps it.
 */
import { beforeEach, expect, test } from "vitest";
import { emDailyInsQueryInRet as codes } from "#messages/codes";
import { WealthType } from "#server/feature";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { battles } from "./battles";
import { dailyInstances } from "./dailyInstances";
import { ADVENTURE, tellScores } from "./heroes/formations";

startScreens();
const server = joinWorld(...heroFeatures, battles, dailyInstances);
let neighbour: Neighbour;
let count = 0;

beforeEach(() => {
  neighbour = server.join(`路人${count++}`);
  setLevel(14);
});

function setLevel(level: number): void {
  server.world.change(() => neighbour.player.wallet.set(WealthType.LEVEL, level));
}

const gather = (): void =>
  server.world.change(() => {
    const { player } = neighbour;
    setLineUp(player, ADVENTURE, [10413, 20613, 30313], { lev: 280, insqua: 6 });
    tellScores(player);
  });

/** What is said to a request: the code of a refusal, and otherwise which messages come. */
function ask(nType: number, nLevel: number, num = 0): unknown {
  neighbour.hear();
  neighbour.ask("7.18", { nType, nLevel, num });
  const said = neighbour.hear();
  const result = said.find(([id]) => id === "2.6")?.[1] as netData.stNoticeCode | undefined;
  // A code of 0 counts as no refusal, so a success shows as the list of message ids.
  return result?.code || said.map(([id]) => id).filter(id => id.startsWith("7."));
}

test("whoever lacks something is told what", () => {
  expect(ask(1, 1)).toBe(codes.EC_SCORE);
  gather();
  // In turn: a kind that doesn't exist, a difficulty above the next one, a sweep of one not yet
  // cleared, and a kind that needs a higher level than 14.
  expect([ask(7, 1), ask(1, 2), ask(1, 1, 2), ask(6, 1)]).toEqual([
    codes.EC_ERROR,
    codes.EC_ERROR,
    codes.EC_ERROR,
    codes.EC_LEVEL,
  ]);
  setLevel(13);
  expect(ask(1, 1)).toBe(codes.EC_FUNC);
  setLevel(14);
  // The first fight has started and still waits for its end, which blocks the second.
  expect([ask(1, 1), ask(2, 1)]).toEqual([["7.11"], codes.EC_FIGHT]);
});

test("free sweeps go first, the others cost ingots, and all come back with the day", () => {
  gather();
  ask(1, 1);
  neighbour.ask("7.12", { fighttype: 2 });
  const { player } = neighbour;
  server.world.change(() => {
    player.vipLevel = 3;
    player.wallet.set(WealthType.YB, 30);
  });
  // one is left for nothing
  expect(ask(1, 1, 3)).toBe(codes.EC_YB);
  expect(ask(1, 1, 2)).toEqual(["7.17", "7.13"]);
  // Two sweeps used the free one and bought another for 20 ingots. Three would have needed two
  // bought ones, 40 with only 30 at hand.
  expect(player.wallet.get(WealthType.YB)).toBe(10);
  server.world.change(() => player.wallet.set(WealthType.YB, 100));
  // One was bought above, and only one more may be: two are refused in spite of enough ingots, and
  // a single one passes.
  expect([ask(1, 1, 2), ask(1, 1)]).toEqual([codes.EC_TIMES, ["7.17", "7.13"]]);
  pass(day);
  expect(ask(1, 1, 2)).toEqual(["7.17", "7.13"]);
});
