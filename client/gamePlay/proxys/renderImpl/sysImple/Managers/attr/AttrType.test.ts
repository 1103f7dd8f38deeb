/*
 * Pins down how AttrType formats, parses, merges and values attributes. Most expectations are
 * written as pairs of type and value, which the two helpers below convert to and from entries.
 */
import { expect, test } from "vitest";
import { type Attr, AttrType } from "./AttrType";

const attrs = (...pairs: [type: number, value: number][]): Attr[] => pairs.map(([type, value]) => ({ type, value }));
const pairsOf = (list: readonly Attr[]) => list.map(({ type, value }) => [type, value]);

test("names and values as players read them", () => {
  // Percentages are held in ten-thousandths: 1234 reads 12.3%. Halves round away from zero, as 115
  // and -115 show, and an unknown id prints its plain number.
  const values: [id: number, value: number, text: string][] = [
    [4, 1234, "12.3%"],
    [4, 115, "1.2%"],
    [4, -115, "-1.2%"],
    [4, 125, "1.3%"],
    [2, 10.5, "11"],
    [1004, 500, "5.0%"],
    [12007, 500, "5.0%"],
    [12345678, 7, "7"],
  ];
  for (const [id, value, text] of values) expect(AttrType.toStr(id, value)).toBe(text);
  // The third argument names a percentage by what it raises, so 4 gets the name of 2.
  expect([AttrType.toName(2), AttrType.toName(2, false), AttrType.toName(4, true, true)]).toEqual([
    "攻    击",
    "攻击",
    "攻    击",
  ]);
  expect([AttrType.toName(47), AttrType.toName(47, false), AttrType.toName(29)]).toEqual([
    "未知属性类型",
    "物理吸血",
    "格挡获免",
  ]);
  expect([AttrType.toDesc(2, 1.5, "+"), AttrType.toDescR(12, 250, "+")]).toEqual(["攻击+1.5", "+2.5%暴击"]);
});

test("elemental attributes serve their own camp, and all of them a hero of chaos", () => {
  const fits = (id: number, camp: number): boolean => AttrType.checkCampAttr(id, camp);
  expect([fits(85, 1), fits(85, 0), fits(85, 6), fits(91, 3), fits(106, 5), fits(2, 4)]).toEqual([
    false,
    true,
    true,
    true,
    true,
    true,
  ]);
});

test("texts of attributes", () => {
  // Splitting into pairs keeps repeated types apart, while splitAsArr below adds them up: 100 and
  // 50 become 150.
  expect(pairsOf(AttrType.splitAsPair("2_100|2_50.5"))).toEqual([
    [2, 100],
    [2, 50.5],
  ]);
  expect(pairsOf(AttrType.splitAsArr("3_1|2_100|2_50"))).toEqual([
    [2, 150],
    [3, 1],
  ]);
  // The last argument tells that the value stands before the type.
  expect(AttrType.splitAsObj("100,2;50,2", ";", ",", true)).toEqual({ 2: 150 });
  expect(AttrType.splitAsPair("0")).toEqual([]);
  // A fmtIndex of 1 turns type 2 into 11002.
  expect(AttrType.splitAsPair("2_5", "|", "_", { extra: { fmtIndex: 1 } })).toEqual([
    { layout: false, type: 11002, value: 5, fmtIndex: 1 },
  ]);
  // Sorting follows a ranking of the types, not their numbers.
  const ranked = AttrType.splitAsPair("11_1|9_1|1_1|3_1|2_1|10_1", "|", "_", { sorted: true });
  expect(ranked.map(({ type }) => type)).toEqual([2, 3, 1, 10, 11, 9]);
});

test("lists are added up without touching the rows that their entries come from", () => {
  const row = attrs([2, 10], [3, 5]);
  // The copy is shallow: both arrays hold the same entries, so a change made in place would show
  // up in row.
  const list = [...row];
  AttrType.addAttrs(list, attrs([2, 1], [7, 4]));
  AttrType.accumAttrs(list, "3_5|9_1|8_2", "|", "_", { noName: true });
  AttrType.makeUpgradeAttrArr(list, { 2: 20, 40: 3 });
  expect(list).toEqual([
    { type: 2, value: 11, nextValue: 20 },
    { type: 3, value: 10, noName: true },
    { type: 7, value: 4 },
    { type: 8, value: 2, noName: true },
    { type: 9, value: 1, noName: true },
    { type: 40, value: 0, nextValue: 3 },
  ]);
  expect(row).toEqual(attrs([2, 10], [3, 5]));
  // With true as the third argument the sum is a new list; row still holds 5 of type 3, or the
  // subtraction below would leave 5 instead of 4.
  expect(pairsOf(AttrType.addAttrs(row, attrs([3, 1], [4, 1]), true))).toEqual([
    [2, 10],
    [3, 6],
    [4, 1],
  ]);
  // Type 2 falls to 0 and drops out, and type 9, which row lacks, adds nothing.
  expect(pairsOf(AttrType.subAttr(row, attrs([2, 10], [3, 1], [9, 9])))).toEqual([[3, 4]]);
});

test("percentages go into what they raise", () => {
  // In each case the percentage is used up: -500 takes 5% off 100 and leaves 95, and 5000 lifts
  // 200 to 300. Alone it leaves nothing.
  const cases: [before: Attr[], after: [number, number][]][] = [
    [attrs([1, 1000], [6, 1]), [[1, 1001]]],
    [attrs([1, 1000], [6, 0]), [[1, 1001]]],
    [attrs([8, 100], [7, -500]), [[8, 95]]],
    [attrs([73, 200], [85, 5000]), [[73, 300]]],
    [attrs([4, 500]), []],
  ];
  for (const [before, after] of cases) {
    // A deep copy is needed, as comparing the list with itself could never reveal a change.
    const kept = structuredClone(before);
    expect(pairsOf(AttrType.getCurrAttr(before))).toEqual(after);
    expect(before).toEqual(kept);
  }
  // getCurrAttr2 raises 100 by 10% too, but keeps the percentage in the list.
  expect(pairsOf(AttrType.getCurrAttr2(attrs([2, 100], [4, 1000])))).toEqual([
    [2, 110],
    [4, 1000],
  ]);
});

test("combat power", () => {
  const list = attrs([2, 100], [1, 1000]);
  expect(AttrType.getCPByAttrs(list)).toBe(300);
  expect(AttrType.getCPByAttrs([...list, ...attrs([4, 5000], [999, 7])])).toBe(307);
  // half of the 100 that are left when the 100% already held are taken out
  expect(AttrType.toCP(4, 5000, { 2: 200, 4: 10_000 })).toBe(100);
  // The same attributes give 2 as a dictionary and 302 as a list, so the two methods can't stand
  // in for each other.
  expect(AttrType.getCPByAttrDic({ 2: 1.2, 23: 100 })).toBe(2);
  expect(AttrType.getCPByAttrs(attrs([2, 1.2], [23, 100]))).toBe(302);
});
