/*
 * Checks the two bag orders of itemOrders through by, as the bag tabs use them. Each test writes
 * its items in the expected order, reverses them and sorts them back.
 */
import { expect, test } from "vitest";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { by, equipRank, propRank } from "./itemOrders";

/** A sword of the lowest kind, but for what is told. */
const equip = (dwBaseId: number, more: object = {}, equipInfo: object = {}, baseInfo: object = {}): Item =>
  ({
    ...{ dwBaseId, mark: -1, param1: 0, ...more },
    equipInfo: { type: 1, grade: 1, index: 0, ...equipInfo },
    baseInfo: { quality: 0, subType: 1, ...baseInfo },
  }) as Item;

test("equipment: treasures first, then what the player has worked on, then the better", () => {
  // Each row differs from its neighbours in what should decide there. With index 5, quality comes
  // before param1, and then the larger id wins, so 32 stands before 31; elsewhere the smaller id
  // does, so 24 stands before 25.
  const sorted = [
    equip(12, { param1: 9 }, {}, { subType: 2 }),
    equip(10, { param1: 5 }, {}, { subType: 2 }),
    equip(11, { param1: 5 }, {}, { subType: 2 }),
    equip(20, { gemTpl: {} }),
    equip(21, { mark: 0 }),
    equip(22, {}, { type: 2 }),
    equip(23, {}, { grade: 3 }),
    equip(24),
    equip(25),
    equip(30, {}, { index: 5 }, { quality: 4 }),
    equip(33, { param1: 2 }, { index: 5 }, { quality: 3 }),
    equip(32, {}, { index: 5 }, { quality: 3 }),
    equip(31, {}, { index: 5 }, { quality: 3 }),
  ];
  const ids = sorted.map(({ dwBaseId }) => dwBaseId);
  // Sorting is stable, so a difference that the rank overlooks would leave the items reversed and
  // fail here.
  expect(
    sorted
      .toReversed()
      .sort(by(equipRank))
      .map(({ dwBaseId }) => dwBaseId),
  ).toEqual(ids);
});

test("items: by the table's order, then the better, then the newer kind", () => {
  const item = (dwBaseId: number, order: number, quality: number) =>
    ({ dwBaseId, baseInfo: { order, quality } }) as Item;
  const sorted = [item(1, 1, 0), item(2, 2, 4), item(4, 2, 1), item(3, 2, 1)];
  expect(sorted.toReversed().sort(by(propRank))).toEqual(sorted);
});
