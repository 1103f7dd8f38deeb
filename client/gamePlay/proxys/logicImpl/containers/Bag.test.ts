/*
 * Tests the item containers and the wallet on real `Data` objects. Items come from `make` with
 * just the fields that the containers read, and each test starts from an empty `world.data`. That
 * reset matters because the bag's check of usable items reads the player's level from the same
 * shared object.
 */
import { beforeEach, expect, test } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { Data } from "../Data";
import { WealthType } from "../types/WealthType";
import { CookerCtn } from "./CookerCtn";
import type { Item } from "./Item";

/**
 * Each item needs level 10 and names slot 2. The cast hides that `Location` is absent, so tests of
 * worn things set it themselves.
 */
const make = (i64Id: number, dwBaseId: number, dwCount: number, type = 4) =>
  ({ i64Id, dwBaseId, dwCount, baseInfo: { type, reqLev: 10 }, equipInfo: { index: 2 } }) as Item;

beforeEach(() => {
  world.data = new Data();
});

test("a bag finds its items by id, template and type, also after changes", () => {
  const { bag } = world.data;
  bag.sv("maxGrid", 3);
  for (const item of [make(1, 50, 5), make(2, 50, 7), make(3, 60, 1, 1)]) bag.put(item);
  // Two stacks of template 50 make 5 + 7 = 12. A count of nothing is 0, but a group of nothing is
  // undefined.
  expect([bag.getItemCountByBaseId(50), bag.getItemCountByBaseId(51), bag.getItemsByType(9)]).toEqual([
    12,
    0,
    undefined,
  ]);
  expect([bag.usedGrid, bag.leftGrid, bag.full, bag.gridEnough(0), bag.gridEnough(1)]).toEqual([
    3,
    0,
    true,
    true,
    false,
  ]);

  // The same id in a new object: it replaces the old stack, so the count is 2 + 7 = 9 and the
  // cells used stay 3.
  const changed = make(1, 50, 2);
  bag.put(changed);
  expect([bag.getItemByBaseId(50), bag.getItemCountByBaseId(50), bag.usedGrid]).toEqual([changed, 9, 3]);
  // a piece that became another one leaves its old template
  bag.put(make(3, 61, 1, 1));
  expect([bag.getItemsByBaseId(60), bag.getItemCountByBaseId(61)]).toEqual([undefined, 1]);

  // Ids match whether they come as text or as numbers.
  expect(bag.items.get("3")).toBe(bag.items.get(3));
  expect(bag.take("3")?.dwBaseId).toBe(61);
  // Taking an item twice must not lower `usedGrid` twice.
  expect([bag.take(3), bag.usedGrid, bag.getItemsByType(1)]).toEqual([undefined, 2, undefined]);
  // Removing an id that the groups don't know leaves them as they are.
  bag.delRef(make(99, 50, 1));
  expect(bag.getItemCountByBaseId(50)).toBe(9);
});

test("cookers are offered only when the player's level allows them", () => {
  const { bag, wealth } = world.data;
  bag.put(make(1, 70, 1, 9));
  // At level 0 the cooker is filtered out, which gives an empty list rather than undefined, as the
  // bag does hold cookers.
  expect([bag.getCookersOfIndex(2), bag.getCookersOfIndex(2, 0)?.length, bag.getCookersOfIndex(1, 0)]).toEqual([
    [],
    1,
    [],
  ]);
  wealth.sv(WealthType.LEVEL, 10);
  expect(bag.getCookersOfIndex(2)).toHaveLength(1);
});

test("worn things lie in their slots", () => {
  const item = make(1, 70, 1);
  const cookers = new CookerCtn();
  // Location 6 less `COOKER_SOR`, 4, is line-up type 2; with slot 2 the key is "2_2".
  item.Location = { btLocation: 6, btTableID: 0, btIndex: 0 };
  cookers.addCooker(item);
  expect([cookers.getKey(2, 2), cookers.getCooker(2, 2), cookers.getCookerByLoc(6, 2)]).toEqual(["2_2", item, item]);
  // The types run from 0 to 5: 3 gives -1, 9 gives 5, and 10 would give 6, so it is refused.
  expect([cookers.loc2FmtType(3), cookers.loc2FmtType(9), cookers.loc2FmtType(10)]).toEqual([-1, 5, -1]);
  cookers.delCooker(item);
  expect([cookers.getCooker(2, 2), cookers.items.size]).toEqual([undefined, 0]);

  const { equipment } = world.data.mainRole;
  equipment.put(item);
  // Equipment goes by `btIndex`, here 0, and not by the template's slot 2.
  expect([equipment.indexItems.get(0), equipment.usedGrid]).toEqual([item, 1]);
  equipment.take(1);
  expect(equipment.indexItems.size).toBe(0);
});

test("a new piece may come before the old one goes", () => {
  const [old, piece] = [make(1, 70, 1), make(2, 70, 1)];
  for (const item of [old, piece]) item.Location = { btLocation: 6, btTableID: 0, btIndex: 0 };
  const cookers = new CookerCtn();
  cookers.addCooker(old);
  cookers.addCooker(piece);
  // The old piece goes after its successor has taken the slot, which must keep the new one.
  cookers.delCooker(old);
  expect([cookers.getCooker(2, 2), cookers.items.size]).toEqual([piece, 1]);

  const { equipment } = world.data.mainRole;
  equipment.put(old);
  equipment.put(piece);
  equipment.take(1);
  expect([...equipment.indexItems]).toEqual([[0, piece]]);
  // The same id at another index: slot 0 has to be emptied, or the piece would be worn twice.
  equipment.put({ ...piece, Location: { ...piece.Location, btIndex: 3 } });
  expect([...equipment.indexItems.keys()]).toEqual([3]);
});

test("the wallet reads 0 for what it has never held", () => {
  const { wealth } = world.data;
  // `ladderScore` falls back to 0, while `thCredit` shows the raw undefined.
  expect([wealth.getNumByType(12), wealth.ladderScore, wealth.thCredit, wealth.maxExp]).toEqual([0, 0, undefined, 1]);
  wealth.sv(WealthType.YB, 30);
  expect([wealth.yb, wealth.getNumByResType(2), wealth.getNumByResType(4)]).toEqual([30, 30, 0]);
});
