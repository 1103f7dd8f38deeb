/*
 * Checks the planning of curios for a hero's grid and cabinet, and the rule that opens cabinet
 * places, on made-up curios without any interface. The helper builds just the fields that the
 * planners read, and ids come from one running counter, so the tests compare ids or cells rather
 * than whole objects.
 */
import { expect, test } from "vitest";
import { isSlotOpen } from "#client/gamePlay/rules/curios";
import { planCabinet } from "./cabinet";
import type { Chip } from "./chip";
import { hasMore, planPlaces } from "./placement";

/**
 * The curios below have attrJob "0", so the camp alone decides whether one fits him.
 */
const hero = { Camp: 1, job: 2 };
/**
 * Width and height, indexed by ChipType: small, tall, wide, large.
 */
const sizes = [
  [1, 1],
  [1, 2],
  [2, 1],
  [2, 2],
];
/**
 * Shared by all tests and never reset, so curios differ in id, and in kind too unless a kind is
 * given.
 */
let lastId = 0;

/** A curio for the hero, in the bag unless told. */
function curio(
  shape: number,
  { kind = ++lastId, most = 2, camp = hero.Camp, suit = 0, level = 0, at = [-1, -1] } = {},
) {
  // A negative x means the bag, with cardonlyid 0; otherwise hero 7 carries the curio.
  const [posx, posy] = at;
  const [row, col] = sizes[shape];
  return {
    dwBaseId: kind,
    baseInfo: { quality: 4 },
    chipInfo: { onlyid: ++lastId, level, posx, posy, cardonlyid: posx < 0 ? 0 : 7 },
    chipTpl: { gridType: shape, row, col, equipMax: most, suitID: suit },
    chipTpl2: { camp, job: -1, attrJob: "0", rank: 0 },
  } as unknown as Chip;
}

/**
 * Calls make anew for each entry, so the copies have ids of their own.
 */
const several = (count: number, make: () => Chip): Chip[] => Array.from({ length: count }, make);
const cellsOf = (places: readonly { posx: number; posy: number }[]) => places.map(({ posx, posy }) => [posx, posy]);

// Three large ones take columns 0 to 5. One column is left at x 6, so the tall one goes there, and
// the fourth large one starts at row 2. Thirty small ones stop at 20, the limit for one plan.
test("free cells are filled from the top with the largest that fits", () => {
  const large = several(4, () => curio(3));
  expect(cellsOf(planPlaces(hero, [], [...large, curio(1)]))).toEqual([
    [0, 0],
    [2, 0],
    [4, 0],
    [6, 0],
    [0, 2],
  ]);
  expect(
    planPlaces(
      hero,
      [],
      several(30, () => curio(0)),
    ),
  ).toHaveLength(20);
  expect(planPlaces(hero, [], [curio(0, { camp: 3 })])).toEqual([]);
});

// The first brings its kind to the limit of 1, so the copy is skipped and the other kind takes the
// next cell.
test("a curio of which the hero carries enough makes way for the next", () => {
  const [first, copy, other] = [curio(0, { kind: 1, most: 1 }), curio(0, { kind: 1, most: 1 }), curio(0, { kind: 2 })];
  const places = planPlaces(hero, [], [first, copy, other]);
  expect(places.map(({ collectiononlyid }) => collectiononlyid)).toEqual([first, other].map(c => c.chipInfo.onlyid));
});

test.each([
  ["nothing fits him", [curio(0, { camp: 3 })], false],
  ["only a wide gap for a tall one", [curio(1)], false],
  ["a wide one for the gap", [curio(2)], true],
])("the dot of a nearly full grid: %s", (_, offered, dot) => {
  // Together the three groups cover 33 of 35 cells and leave (0,4) and (1,4): room for a wide one,
  // but not for a tall one.
  const top = [0, 2, 4].flatMap(x => [0, 2].map(y => curio(3, { at: [x, y] })));
  const side = [0, 2].map(y => curio(1, { at: [6, y] }));
  const last = [2, 3, 4, 5, 6].map(x => curio(0, { at: [x, 4] }));
  expect(hasMore(hero, [...top, ...side, ...last], offered)).toBe(dot);
});

test("the cabinet completes suits first, the highest tier before the others", () => {
  // Three counted members and three free places can just reach the tier of six.
  const counted = several(3, () => curio(0, { suit: 1, at: [0, 0] }));
  const members = [3, 4, 5].map(level => curio(0, { suit: 1, level }));
  const others = [1, 2].map(level => curio(0, { level }));
  const idsOf = (offered: Chip[]) => planCabinet([0, 2, 3], counted, offered).map(one => one.collectiononlyid);
  const ids = (chips: Chip[]) => chips.map(({ chipInfo }) => chipInfo.onlyid);
  expect(idsOf([...others, ...members])).toEqual(ids(members));
  // With two members left, tier 6 lacks one. Tier 4 needs one more and takes the lower level, 4;
  // the places that remain go to the others by level.
  expect(idsOf([...others, ...members.slice(1)])).toEqual(ids([members[1], ...others]));
  expect(planCabinet([], counted, members)).toEqual([]);
});

test("the places of a cabinet open with the levels that a hero carries", () => {
  const slot = (param1: number, param2: number) => ({ param1, param2 }) as Parameters<typeof isSlotOpen>[0];
  const red = (type: number, level: number) => ({ type, level, quality: 4 });
  // The levels add up to 53, just enough for the slot with -1. The type 3 curio has quality 3, so
  // it doesn't open the slot that asks for type 3.
  const carried = [red(1, 6), red(1, 5), red(2, 12), { type: 3, level: 30, quality: 3 }];
  expect([slot(0, 99), slot(2, 10), slot(3, 1), slot(-1, 53)].map(one => isSlotOpen(one, carried))).toEqual([
    ...[true, true, false, true],
  ]);
  expect(isSlotOpen(slot(2, 10), carried.slice(0, 2))).toBe(false);
});
