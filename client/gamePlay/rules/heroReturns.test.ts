/*
 * Checks what a hero gives back in each way of giving him up. One fully equipped hero and a
 * beginner with nothing go through the functions, and texts turns the lists into short strings
 * that keep their order. Order matters here, because it shows which things were merged into an
 * earlier entry and which were appended as their own.
 */
import { expect, test } from "vitest";
import {
  type Investment,
  type ItemsOf,
  type Return,
  returnsOfRebirth,
  returnsOfResolve,
  returnsOfRollBack,
  returnsOfSacrifice,
  returnsOfUsedUp,
} from "./heroReturns";
import type { HeroLevel, HeroRank, RollBack, Sacrifice, StarTask } from "./heroTables";

// items: 901 gold, 908 experience, 100 and 200 the cards of two families, 5xy the star card of camp x and star y
const itemsOf: ItemsOf = {
  coin: type => (type < 100 ? 900 + type : type),
  hero: template => Math.floor(template / 100) * 100,
  // The camp's digit is one higher than the camp: camp 1 with star 5 is 525, and cards of any camp
  // get the digit 0, as in 506.
  starCard: (camp, star) => (camp > 6 ? undefined : 500 + 10 * (camp + 1) + star),
};

const level = (id: number, totalCost: string) => ({ id, totalCost }) as HeroLevel;
const kept = level(50, "1_100|8_200");
const task = {
  cardCost1: "205_2",
  cardCost2: "1_5_2",
  itemCost1: "30_1",
  itemCost2: "0",
  rwd1: "700_3",
  rwd2: "1_5",
} as StarTask;
const one = (type: number) => ({ type, value: 1 });

/**
 * Nearly every source has an item number of its own, so an expected list shows where each entry
 * comes from. Currency 1 is shared on purpose, by level, rank and task reward.
 */
const hero: Investment = {
  level: level(60, "1_150|8_300"),
  rank: { totalCostWealth: "1_40", totalCostItem: "702_6" } as HeroRank,
  tasks: [task],
  seals: [{ type: 703, value: 4 }],
  skills: [{ itemRecovery: [{ type: 704, value: 2 }] }, { itemRecovery: [{ type: 704, value: 3 }] }],
  elixirs: [
    { type: 705, value: 2 },
    { type: 705, value: 5 },
  ],
  gear: [{ ...one(801), mark: 3 }, one(802)],
  treasure: [one(803)],
  divineGear: [one(804)],
  fates: [one(805)],
  runes: [one(806)],
  curios: [one(807)],
};
const beginner: Investment = {
  ...hero,
  level: level(1, "1_0|8_0"),
  rank: undefined,
  tasks: [],
  seals: [],
  skills: [],
  elixirs: [],
  gear: [],
  treasure: [],
  divineGear: [],
  fates: [],
  runes: [],
  curios: [],
};

const texts = (returns: readonly Return[]) =>
  returns.map(
    ({ type, value, mark, hero }) => `${type}x${value}${mark ? ` mark ${mark}` : ""}${hero ? ` ${hero}` : ""}`,
  );

test("a hero who is used up gives everything back, in the order of the items", () => {
  // Gold is 150 for levels and 40 for the rank. Seals (703) and divine gear (804) aren't counted,
  // and 801 loses its mark because merging keeps only type and value.
  expect(texts(returnsOfUsedUp(hero, itemsOf))).toEqual([
    ...["200x2", "525x2", "702x6", "704x5", "705x7", "801x1", "802x1", "803x1"],
    ...["805x1", "806x1", "807x1", "901x190", "908x300", "930x1"],
  ]);
  expect(returnsOfUsedUp(beginner, itemsOf)).toEqual([]);
});

test("rebirth and split give levels and ranks back", () => {
  // The rank's gold is merged first and holds the first place; the 150 of the levels are added
  // there later, after 702.
  expect(texts(returnsOfRebirth(hero, [one(806)], itemsOf))).toEqual(["901x190", "702x6", "908x300", "806x1"]);
  expect(texts(returnsOfResolve(hero, "660_30", itemsOf))).toEqual(["660x30", "901x190", "702x6", "908x300"]);
  expect(texts(returnsOfResolve(beginner, "660_30", itemsOf))).toEqual(["660x30"]);
});

test("a sacrifice gives what the star is worth, and levels above those that all heroes keep", () => {
  const row = { cost1: "700_10", cost2: "0" } as Sacrifice;
  const entry = { hero, row };
  // Each hero brings 10 + 3 of item 700, and 5 gold from his task plus 150 - 100 for levels.
  // Merging doubles these across both heroes, while the elixirs are appended and so stand there
  // twice.
  expect(texts(returnsOfSacrifice([entry, entry], kept, itemsOf))).toEqual([
    "700x26",
    "901x110",
    "705x7",
    "908x200",
    "705x7",
  ]);
  // Level 50 is itself the kept one, not above it, so no level costs come back.
  const low = { hero: { ...beginner, level: kept }, row };
  expect(texts(returnsOfSacrifice([low], kept, itemsOf))).toEqual(["700x10"]);
});

test("a hero who is turned back gives heroes, star cards, and all that he carried", () => {
  const row = {
    oneSelfCard: [{ type: 5, value: 2 }],
    zoneCard: [{ type: 5, value: 3 }],
    commonCard: [{ type: 6, value: 1 }],
    recoveryItem: [{ type: 702, value: 20 }],
  } as unknown as RollBack;
  const turnBack = (camp: number, who = hero) =>
    texts(returnsOfRollBack(who, { camp, formOf: star => 100 + star }, row, kept, itemsOf));
  // 525 holds 3 cards from the row and 2 that the task took. Gear is appended whole and keeps its
  // mark. The rank's cost isn't returned: 702 comes from the row alone.
  expect(turnBack(1)).toEqual([
    ...["100x1 105", "100x1 105", "525x5", "506x1", "200x1 205", "200x1 205"],
    ...["702x20", "703x4", "930x1", "801x1 mark 3", "802x1", "805x1", "803x1", "806x1"],
    ...["704x5", "901x50", "908x100", "705x7", "807x1", "804x1"],
  ]);
  // chaos heroes get star cards of any camp
  expect(turnBack(6, beginner).slice(2)).toEqual(["505x3", "506x1", "702x20"]);
});
