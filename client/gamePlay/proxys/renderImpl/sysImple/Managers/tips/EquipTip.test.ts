import { beforeEach, expect, test, vi } from "vitest";
import type { EquipRow, RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { registerClass } from "#client/vudra/tools/classes";
import { pass, standIn, startScreens, takeRequests, tap } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import type { daojutips8UI } from "#ui/daojutips8UI";
import { CardTool } from "../card/cardBase/CardTool";
import { ItemTool, type KnownItem } from "../item/ItemTool";
import { EquipTip } from "./EquipTip";
import { baseAttrs, gemAttrs, specialGem } from "./equipBonus";

const bamboo = 710001;
const flameSword = 713001;
const awakened = 715001;
const FIRE = 0;
const WIND = 2;

const hero = 31;
let worn: KnownItem[] = [];
const viewer = { isOpen: false };
const openList = vi.fn();

/** Stands for a feature's class. */
function stand(name: string, members: object): void {
  // The members go onto the class itself, not its instances, since getMe is called on the class.
  registerClass(name, Object.assign(class {}, members));
}

startScreens();
giveGameTables();
stand("CardPanel", { getMe: () => ({ currID: hero, isGem: false }) });
vi.spyOn(CardTool, "getEquip").mockImplementation((_hero, slot) => worn[slot]);
stand("PartnerPanel", { getMe: () => viewer });
stand("EquiplistPanel", { getMe: () => ({ open: openList }) });
// Only the flame sword can be awakened here, which is why it alone gets that button below.
standIn({ equipAwakeMan: { canAwake: (id: number) => id === flameSword, checkTipEquip: () => true } });

beforeEach(() => {
  worn = [];
});

/**
 * `more` comes last and wins even with undefined: a test can take away the id 5 by naming i64Id
 * without a value.
 */
const piece = (id: number, more: object = {}): KnownItem => ({ ...ItemTool.splitAsItem(`${id}`), i64Id: 5, ...more });

function show(item: KnownItem, showBtn = true, inBag = true): daojutips8UI {
  EquipTip.getMe().openTips(item, showBtn, inBag);
  pass(600);
  return EquipTip.getMe().uiLoader!.view as daojutips8UI;
}

test("a piece in the bag has other buttons than a worn one", () => {
  // A hidden box gives "-", which tells it apart from a visible box whose buttons are all hidden;
  // that would give an empty text.
  const labels = ({ boxBtn }: daojutips8UI): string =>
    boxBtn.visible
      ? boxBtn.children.map(button => (button.visible ? (button as { label?: string }).label : "")).join("")
      : "-";
  // Worn pieces have take off and change in place of sell. An awakened piece offers engraving
  // while its mark is -1 and recasting once it has one. The buttons are gone altogether when they
  // aren't asked for or the piece has the id 0.
  expect([
    labels(show(piece(bamboo))),
    labels(show(piece(flameSword))),
    labels(show(piece(flameSword), true, false)),
    labels(show(piece(awakened, { mark: -1 }))),
    labels(show(piece(awakened, { mark: WIND }))),
    labels(show(piece(bamboo), false, false)),
    labels(show(piece(bamboo, { i64Id: 0 }))),
  ]).toEqual(["出 售", "出 售镶 嵌觉 醒", "卸 下更 换镶 嵌觉 醒", "出 售镶 嵌铭 刻", "出 售镶 嵌重 铸", "-", "-"]);
});

test("a worn piece is changed or taken off", () => {
  // This piece has its id in i64ItemID alone, and the request below must carry that 8 as itemid.
  const equip = piece(flameSword, { i64Id: undefined, i64ItemID: 8 });
  tap(show(equip, true, false).btnChange);
  expect(openList).toHaveBeenCalledWith({ index: 0, equip, cardid: 0 });
  pass(200);
  tap(show(equip, true, false).btnOff);
  expect([takeRequests(), EquipTip.getMe().isOpen]).toEqual([[["3.7", { itemid: 8, cardonlyid: hero }]], false]);
});

test("the stages of a suit are white as far as the hero wears its pieces", () => {
  worn = [piece(flameSword), piece(713002), piece(710004), piece(713003)];
  const colors = ({ listSuitAttr }: daojutips8UI): string[] =>
    listSuitAttr.array.map(line => (line as { labName: { color: string } }).labName.color);
  const grey = Array(3).fill("#a1a1a1");
  // Four slots are filled, yet only two of the three stages are reached, so the last stays grey.
  expect(colors(show(piece(flameSword), true, false))).toEqual(["#ffffff", "#ffffff", "#a1a1a1"]);
  // The same pieces are still worn, but a tip for the bag, or one without buttons, leaves all
  // stages grey.
  expect([colors(show(piece(flameSword))), colors(show(piece(flameSword), false, false))]).toEqual([grey, grey]);
  expect(show(piece(bamboo)).boxSuit.visible).toBe(false);
});

test("a mark adds to the attributes of its camp's heroes", () => {
  const row = piece(awakened).equipInfo as EquipRow;
  const notes = (mark: number, camp?: number): unknown[] => baseAttrs(row, mark, camp).map(({ markAttr }) => markAttr);
  const text = "(+300 风系加成)";
  // The note always names the same 300 and only its colour tells whether it counts: green when the
  // hero's camp is that of the mark, grey for another camp or none given. The mark -1 brings no
  // note, and the second attribute never has one.
  expect([notes(WIND, WIND), notes(WIND, FIRE), notes(WIND), notes(-1, WIND)]).toMatchObject([
    [{ text, color: "#50bc83" }, undefined],
    [{ text, color: "#878787" }, undefined],
    [{ text, color: "#878787" }, undefined],
    [undefined, undefined],
  ]);
});

test("from level 7 on a gem shows what its line's last level adds", () => {
  // The ids rise with the level, so from the id of one gem that of its line's level 10 can be
  // reached.
  const gem = (lev: number) => ({ id: 100 + lev, lev, attr: [{ type: 2, value: 50 }] }) as unknown as Gem;
  // Level 6 keeps its own id 106. Level 7 already points to the last level: 107 + (10 - 7) = 110.
  expect([6, 7, 10].map(lev => specialGem(gem(lev)))).toEqual([106, 110, 110]);
  const special = [
    { type: 2, value: 5 },
    { type: 14, value: 100 },
  ];
  const shown = (lev: number): unknown[] =>
    gemAttrs(gem(lev), special).map(({ type, value, markAttr }) => [type, value, markAttr?.color]);
  // What both lists share is summed, 50 + 5 = 55, and type 14, which the gem lacks, is added as a
  // line. The values are the same at level 8 and 10; grey turns to green only at the last level.
  expect([shown(8), shown(10)]).toEqual([
    [
      [2, 55, "#878787"],
      [14, 100, "#878787"],
    ],
    [
      [2, 55, "#50bc83"],
      [14, 100, "#50bc83"],
    ],
  ]);
  expect(gem(8).attr).toEqual([{ type: 2, value: 50 }]);
  // With nothing special to add, the gem's own attribute stands alone and carries no note.
  expect(gemAttrs(gem(8), []).map(({ markAttr }) => markAttr)).toEqual([undefined]);
});

type Gem = RowIn<"mydb_baoshishuxing_tbl">;
