/*
 * Plays the adventure through client messages, from the first boss to the last stage. Each test
 * gets its own player and an overwhelming team, so a refusal comes from the rules and not from a
 * lost battle. Challenging and settling are separate requests: a challenge names the battle that
 * began or the reason for refusal, and settling brings progress and rewards.
 */
import { beforeEach, expect, test } from "vitest";
import { pbAdventureOptRet } from "#messages/codes";
import { type Player, RankKind, ranking, WealthType } from "#server/feature";
import { heroFeatures } from "#test/kit/heroes";
import { startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { adventure } from "./adventure";
import { battles } from "./battles";
import { ADVENTURE, lineUpsOf } from "./heroes/formations";

const { EC_LEVEL, EC_FORMATION, EC_PASSED, EC_ETC } = pbAdventureOptRet;
const bossOfStage = 2;
const stageBattles = 1;

startScreens();
const server = joinWorld(...heroFeatures, battles, adventure);
let neighbour: Neighbour;
let player: Player;
/**
 * Makes every name new, so no test inherits the progress of another's player.
 */
let count = 0;

beforeEach(() => {
  neighbour = server.join(`路人${count++}`);
  ({ player } = neighbour);
  // Drops the messages of joining, which would otherwise mix with the first answers.
  neighbour.hear();
});

/** A team that beats everybody. */
const gather = (): void =>
  server.world.change(() => {
    const heroes = [10413, 20613, 30313, 40313, 10413, 20613];
    lineUpsOf(player)[ADVENTURE].heroes = heroes.map((template, pos) => {
      const { cardonlyid: id } = player.heroes.add(template, { lev: 280, insqua: 6 });
      return { id, pos };
    });
  });

function challenge(): unknown {
  neighbour.ask("7.14", { opttype: bossOfStage });
  // Either the battle's report or a refusal must come; with neither, the destructuring throws and
  // the test fails.
  const [[id, body]] = neighbour.hear().filter(([id]) => id === "7.11" || id === "7.15");
  return id === "7.15" ? (body as netData.pbAdventureOptRet).thecode : (body as netData.pbFightResult).insid;
}

/** What the server says about a battle that is over, without the changes of the purse. */
function settle(): object[] {
  neighbour.ask("7.12", { fighttype: stageBattles });
  // Keeps the order in which the messages came, which the first test relies on to see progress
  // before the result.
  return neighbour.hear().flatMap(([id, body]) => (id === "7.16" || id === "7.13" ? [body] : []));
}

test("a boss is beaten once, and the next stage opens before the result is told", () => {
  expect(challenge()).toBe(EC_FORMATION);
  gather();
  // Both battles begin before either is settled, so both are for stage 1. Only the first may pay
  // and advance the player.
  expect([challenge(), challenge()]).toEqual([10_001, 10_001]);
  const gold = player.wallet.get(WealthType.GOLD);
  const [progress, result] = settle();
  expect(progress).toMatchObject({ curroundindex: 2, finishedroundindex: 1 });
  expect(result).toMatchObject({ thecode: 0, win: true, insid: 10_001, expdetail: { oldlevel: 1, addexp: 55 } });
  expect(player.wallet.get(WealthType.GOLD)).toBe(gold + 660);
  // the second battle was for the same stage
  expect(settle()).toMatchObject([{ win: true, items: [] }]);
  expect(player.wallet.get(WealthType.GOLD)).toBe(gold + 660);
  // The ranking holds the number of finished stages, still 1 after two wins.
  expect(ranking(server.world, RankKind.STAGE, 1)).toMatchObject([{ role: player.id, value: 1 }]);
});

test("the way leads through all stages, for those whose level is high enough, and ends at the last", () => {
  gather();
  for (let stage = 1; stage <= 4; stage++) {
    expect(challenge()).toBe(10_000 + stage);
    settle();
  }
  // Set by hand, since the experience from four wins may have changed the level.
  server.world.change(() => player.wallet.set(WealthType.LEVEL, 2));
  expect(challenge()).toBe(EC_LEVEL);
  server.world.change(() => player.wallet.set(WealthType.LEVEL, 60));
  // Answers aren't checked in this loop, but a stage that failed would leave the player behind and
  // show in the number expected after it.
  for (let stage = 5; stage < 60; stage++) {
    challenge();
    settle();
  }
  expect(challenge()).toBe(10_060);
  // After the last stage the current index stays at 60 instead of moving to 61, and a further
  // challenge is refused as passed.
  expect(settle()[0]).toMatchObject({ curroundindex: 60, finishedroundindex: 60 });
  expect(challenge()).toBe(EC_PASSED);
  // An unknown operation is answered too, with its own number sent back.
  neighbour.ask("7.14", { opttype: 99 });
  expect(neighbour.hear()).toEqual([["7.15", expect.objectContaining({ thecode: EC_ETC, opttype: 99 })]]);
});
