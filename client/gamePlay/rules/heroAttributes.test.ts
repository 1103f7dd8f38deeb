/*
 * Checks the attributes that a hero has by himself, and the combat power counted from such lists.
 * Made-up constants, one family and a plain form go through baseAttributes, and grow turns the
 * pairs into an object, so their order doesn't matter to the tests.
 */
import { expect, test } from "vitest";
import { attributeIds } from "./attributes";
import { heroPower, powerInLineUp, strongestSkills } from "./combatPower";
import { baseAttributes, readGrowthConstants, taskAttributes } from "./heroAttributes";

const { ATK, SPEED, XS_ATK, DAM_UP } = attributeIds;

const pairs = (...list: [type: number, value: number][]) => list.map(([type, value]) => ({ type, value }));

/** A factor of 2 a rank for attack, and 10 attack for each rank and star-up. */
const constants = readGrowthConstants(row => ({ 120: 200_000, 124: 1_000_000, 128: 1_000_000 })[row] ?? 0);
const family = { growth: pairs([ATK, 3], [SPEED, 1], [XS_ATK, 5]) };
const plain = { attrs2: pairs([ATK, 100]), starFactors: [], starUp: 0 };
const noTasks = taskAttributes([]);

type Grade = Parameters<typeof baseAttributes>[0];
type Form = Parameters<typeof baseAttributes>[1];

/**
 * Only attack keeps its rank factor. The made-up table yields 0 for the other rows, so at rank 2
 * speed would be multiplied by 0 ** 2 and drop out of the list; without an entry its factor falls
 * back to 1.
 */
const grow = (grade: Grade, form: Form = plain, tasks = noTasks) =>
  Object.fromEntries(
    baseAttributes(grade, form, family, tasks, { ...constants, quaScale: { [ATK]: constants.quaScale[ATK] } }).map(
      ({ type, value }) => [type, value],
    ),
  );

test("a hero grows with level, rank, star and star tasks", () => {
  expect(grow({ lev: 10, insqua: 0 })).toEqual({ [ATK]: 130, [SPEED]: 10 });
  // 100 + 3 a level, doubled by each rank, and 10 a rank
  expect(grow({ lev: 10, insqua: 2 })).toEqual({ [ATK]: 100 + 120 + 20, [SPEED]: 10 });
  // speed stops at level 450
  expect(grow({ lev: 500, insqua: 0 })).toEqual({ [ATK]: 1600, [SPEED]: 450 });
  // the immortal arts need a factor, others don't
  const great = { ...plain, starFactors: pairs([ATK, 150_000], [XS_ATK, 100_000]), starUp: 3 };
  expect(grow({ lev: 10, insqua: 0 }, great)).toEqual({ [ATK]: 100 + 45 + 30, [SPEED]: 10, [XS_ATK]: 50 });
  // Factors add up before they multiply: 1.5 of the form and 0.5 of the task make 2, so growth is
  // 3 * 10 * 2 = 60.
  const tasks = taskAttributes([
    { attr: `${ATK}_50000`, fixAttr: "0" },
    { attr: "0", fixAttr: `${ATK}_7` },
  ]);
  expect(grow({ lev: 10, insqua: 0 }, great, tasks)[ATK]).toBe(100 + 7 + 60 + 30);
});

test("combat power counts what serves the hero, and each skill once", () => {
  const waterAttack = attributeIds.ATAT_WATER_ATTACK;
  const attributes = pairs([ATK, 100], [attributeIds.ATK_P, 1000], [waterAttack, 100]);
  const hero = { attributes, skillPower: 50 };
  // Only the camp differs between the two calls, and the same list is worth 150 more in camp 1.
  expect([heroPower({ ...hero, camp: 0 }), heroPower({ ...hero, camp: 1 })]).toEqual([270, 420]);
  expect(powerInLineUp({ ...hero, attributes: pairs([ATK, 100]), camp: 0 }, pairs([DAM_UP, 10]))).toBe(280);
  // Id 0 drops out in spite of its level, and the strongest entry of id 7 is neither its first nor
  // its last.
  expect(
    strongestSkills([
      { id: 7, level: 2 },
      { id: 0, level: 9 },
      { id: 7, level: 3 },
      { id: 7, level: 1 },
    ]),
  ).toEqual([{ id: 7, level: 3 }]);
});
