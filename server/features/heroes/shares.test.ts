/*
 * Adds a made-up feature to the usual hero features and checks that its hooks reach battles,
 * strength, what others see, and the returns of a rebirth. The feature keeps its things in the
 * array `stones`, outside the player, so the tests fill and empty it themselves. A new neighbour
 * with one hero joins before each test, which keeps daily counts and belongings apart.
 */
import { beforeEach, expect, test } from "vitest";
import { attributeIds } from "#client/gamePlay/rules/attributes";
import { pbRebornHero } from "#messages/codes";
import { feature, type Hero, type Player } from "#server/feature";
import { showAlone } from "#server/features/social/shownHero";
import { heroFeatures } from "#test/kit/heroes";
import { startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { sideOf } from "./sides";
import { strengthOf } from "./strength";

// What a feature can have to do with heroes, tried with one that has a bag with a single cell.

const { ATK } = attributeIds;
const [duel, adventure] = [23, 1];
const amulet = { onlyid: 1, baseid: 800001 };
const stones: object[] = [];

/**
 * With one cell, an empty array leaves room for 1, one thing leaves 0, and a second makes it -1,
 * which counts as overfull.
 */
const wearing = feature({
  rooms: { stones: () => 1 - stones.length },
  shows: () => ({ simpleinfo: { crystalattrlev: 3 }, fstIds: [10305] }),
  heroes: {
    // The attack depends on the kind of battle, while skill and skin are given for any kind.
    inBattle: (_player, _hero, kind) => ({
      attributes: kind === duel ? [{ type: ATK, value: 1000 }] : [],
      skills: [{ id: 101031, level: 2 }],
      skin: 7,
    }),
    shows: (_player, { cardonlyid }) => ({ collections: [{ baseid: cardonlyid, level: 1 }] }),
    undress: takeOff,
    weakened: takeOff,
  },
});

function takeOff(_player: Player, hero: Hero): void {
  // Clearing the amulets afterwards keeps a second call from handing out the same ones again.
  stones.push(...(hero.amulets ?? []));
  hero.amulets = undefined;
}

startScreens();
const server = joinWorld(...heroFeatures, wearing);

let neighbour: Neighbour;
let player: Player;
let hero: Hero;
let count = 0;

beforeEach(() => {
  stones.length = 0;
  neighbour = server.join(`路人${count++}`);
  ({ player } = neighbour);
  server.world.change(() => player.heroes.add(10305, { lev: 30, amulets: [amulet] }));
  [hero] = player.heroes.all;
  // He is the one hero set up, so the first unit of a side is his.
  neighbour.ask("7.2", { ftype: 0, cardids: [{ cardonlyid: hero.cardonlyid, postype: 0 }] });
});

test("what counts in some battles only is worth nothing elsewhere", () => {
  const attackIn = (kind: number) => sideOf(player, kind).units[0].attrs.find(({ type }) => type === ATK)!.value;
  expect(attackIn(duel) - attackIn(adventure)).toBe(1000);
  const [unit] = sideOf(player, adventure).units;
  expect(unit).toMatchObject({ skin: 7, skills: expect.arrayContaining([{ id: 101031, level: 2 }]) });
  // Strength outside battle has to agree with the adventure, where the extra 1000 is missing.
  expect(strengthOf(player, hero).attributes.find(({ type }) => type === ATK)!.value).toBe(attackIn(adventure));
  expect(strengthOf(player, hero).skillPower, "no skill of a battle adds power").toBe(0);
});

test("others see what each feature tells of a hero and of his player", () => {
  const collections = [{ baseid: hero.cardonlyid, level: 1 }];
  const owner = { simpleinfo: { crystalattrlev: 3 }, fstIds: [10305] };
  expect(showAlone(player, hero)).toMatchObject({ cardid: 10305, collections, owner });
});

test("what a hero wore comes back, unless its bag is full", () => {
  const codeOf = () => neighbour.hear().find(([id]) => id === "2.6")![1];
  // Takes away what was heard so far, so that `codeOf` meets the answer to the next request first.
  neighbour.hear();
  // Fills the only cell. The amulet would be the second thing, so the rebirth must be refused and
  // the hero left as he was.
  stones.push({});
  neighbour.ask("3.129", { cardonlyid: hero.cardonlyid });
  expect(codeOf()).toMatchObject({ code: pbRebornHero.EC_AMULETFULL });
  expect(player.heroes.find(hero.cardonlyid)).toMatchObject({ lev: 30, amulets: [amulet] });
  // The refusal doesn't restore this array: the amulet had already been put in when the room was
  // checked.
  stones.length = 0;
  neighbour.ask("3.129", { cardonlyid: hero.cardonlyid });
  expect([codeOf(), stones]).toMatchObject([{ code: pbRebornHero.EC_SUCC }, [amulet]]);
});
