/*
 * Checks IconGrid by what can be seen in it: the texts of its labels, the file names of its
 * pictures, its grey filter and its reaction to taps. Small tables are registered before the
 * tests, and each case names an item by its number in them. Helpers walk the visible children and
 * return plain strings, so a case is an item, the expected strings and, where needed, a look. The
 * order of pictures matters, as it follows the order of the children.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { registerClass } from "#client/vudra/tools/classes";
import { Container } from "#engine/Container";
import { create } from "#engine/create";
import { stage } from "#engine/Stage";
import { Label } from "#engine/text/Label";
import { startScreens, tap } from "#test/kit/screens";
import { giveTables, table, tableFor } from "#test/kit/tables";
import { CardStarItemTpl } from "../card/tpl/CardStarItemTpl";
import { GemAttrTpl } from "../gem/GemAttrTpl";
import type { ItemInfo } from "../item/ItemInfo";
import { SItemTips } from "../tips/SItemTips";
import { BagGrid } from "./BagGrid";
import { IconGrid, type IconLook } from "./IconGrid";

/** Everything visible inside a container. */
const all = (box: Container): Container[] =>
  box.children.filter(({ visible }) => visible).flatMap(one => [one, ...all(one)]);
/**
 * Labels without text are dropped, so an empty array means that the cell writes nothing.
 */
const texts = (cell: Container): string[] =>
  all(cell).flatMap(part => (part instanceof Label && part.text ? part.text : []));
/**
 * Keeps the bare file name: the path up to the last slash and the ending go, so "a/b/icon3.png"
 * becomes "icon3".
 */
const pictures = (cell: Container): string[] =>
  all(cell).flatMap(part => (part instanceof Image && part.skin ? part.skin.replace(/^.*\/|\.png$/g, "") : []));

/**
 * Item 1 is the default; a dwBaseId in the given item replaces it.
 */
const cellOf = (item: Partial<ItemInfo>, look?: IconLook): IconGrid =>
  create(IconGrid, { dwBaseId: 1, ...item }, 106, 106, look);

/**
 * Has the members that the cell's effect needs here. Its dispose really destroys it, so a test can
 * read from destroyed whether the cell let it go.
 */
class Effect extends Container {
  resID = "";
  changeMotion = vi.fn();
  dispose = vi.fn(() => this.destroy());
}

startScreens();
registerClass("gamePlay.proxys.avatarImpl.animation.SkEffect", Effect);
// The numbers in the cases below point to these rows. Item 1 has quality 2 and is expected on
// frame icon3, item 2 has quality 3 and is expected on icon4. Item 7 is a fragment with camp 1 and
// effect 500.
giveTables(
  table(
    "mydb_item_base_tbl_utf8",
    "物品编号 类型 道具品质 物品图标 限时时间 阵营 是否碎片道具 宝石ID 显示品质特效",
    "1 2 2 11 0 -1 0 0 0",
    "2 1 3 12 0 -1 0 0 0",
    "3 1 4 13 0 -1 0 0 0",
    "4 2 0 14 60 -1 0 0 0",
    "5 7 3 15 0 -1 0 0 0",
    "6 23 1 16 0 -1 0 88 0",
    "7 2 1 17 0 1 1 0 500",
    "8 1 1 18 0 -1 0 0 0",
  ),
  table("mydb_item_equip_tbl", "物品编号 装备部位 星级", "2 4 3", "3 5 2", "8 0 7"),
  tableFor("mydb_yingxiongka_tbl", CardStarItemTpl, { id: 5, star: 12 }),
  tableFor("mydb_baoshishuxing_tbl", GemAttrTpl, { id: 30, icon: "gem30", lev: 4 }),
);

beforeEach(() => {
  // Fixes the server clock at 1000 seconds, so an endtime of 900 has passed and one of 1100 has
  // not.
  world.data.srvSysSec = 1000;
});

test("what a cell writes", () => {
  // Amounts are written from 2 on, and large ones in units of ten thousand, rounded down: 123456
  // gives 12. Item 6 has a gem number and shows level 1 unless its tpl states another.
  const cases: [item: Partial<ItemInfo>, texts: string[], look?: IconLook][] = [
    [{ dwCount: 1 }, []],
    [{ dwCount: 2 }, ["2"]],
    [{ dwCount: 123456 }, ["12万"]],
    [{ dwCount: 5 }, [], { speCnt: true }],
    [{ dwBaseId: 2, dwCount: 1, jewIntens: 3 }, ["+3"]],
    [{ dwBaseId: 3, param1: 9 }, ["+9"]],
    [{ dwBaseId: 3, param1: 9 }, [], { showMark: false }],
    [{ dwBaseId: 6 }, ["1级"]],
    [{ dwBaseId: 6, tpl: { lev: 5 } }, ["5级"]],
    [{ cardInfo: { lev: 40 } }, ["40"]],
  ];
  for (const [item, expected, look] of cases) expect(texts(cellOf(item, look)), JSON.stringify(item)).toEqual(expected);
});

test("what a cell shows of an item", () => {
  // Item 8 has 7 stars in the equipment table and is expected with two img_star1. With
  // comEquipStar set, the star pictures are absent from the expected lists.
  const cases: [item: Partial<ItemInfo>, pictures: string[], look?: IconLook][] = [
    [{}, ["icon3"]],
    [{}, ["yicon3"], { circleBg: true }],
    [{}, [], { blockQBg: true }],
    [{ cardInfo: { lev: 1 } }, ["headicon1"], { blockQBg: true }],
    [{ btBinding: 1 }, ["icon3", "art_lock"]],
    [{ dwBaseId: 7 }, ["icon2", "suipian", "head_job1"]],
    [{ dwBaseId: 8 }, ["icon2", "img_star1", "img_star1"]],
    [{ dwBaseId: 8, comEquipStar: 1, mark: 0 }, ["icon2", "img_mingkedi1", "img_job0"]],
    [{ dwBaseId: 2, comEquipStar: 1, gemstoneID: 30 }, ["icon4", "img_baoshidi1"]],
    [{ dwBaseId: 2, comEquipStar: 1, gemstoneID: 30 }, ["icon4"], { noGem: true }],
  ];
  for (const [item, expected, look] of cases)
    expect(pictures(cellOf(item, look)), JSON.stringify(item)).toEqual(expected);
});

test("the stars of heroes: one great star with its number, then a badge", () => {
  const hero = { dwBaseId: 5, camp: 2 };
  // The slice drops the frame in front and the class badge at the end, leaving the stars.
  const starsOf = (level: number): string[] =>
    pictures(cellOf({ ...hero, fragTpl: { starNum: level } as ItemInfo["fragTpl"] })).slice(1, -1);
  // Up to 4 there is a picture for each star; 9 gives four of the second kind, 9 - 5 = 4. At 10
  // one picture is left, and 13 and 14 give badges 1 and 2.
  expect([4, 9, 10, 13, 14].map(starsOf)).toEqual([
    Array(4).fill("img_star"),
    Array(4).fill("img_star1"),
    ["img_star2"],
    ["img_feisheng1"],
    ["img_feisheng2"],
  ]);
  // the star card's own row
  expect(pictures(cellOf(hero))).toEqual(["icon4", "img_star2", "head_job2"]);
});

test("a cell that gets another item shows nothing of the last one", () => {
  const cell = cellOf({ dwBaseId: 8, mark: 0, gemstoneID: 30, btBinding: 1 });
  cell.info = { dwBaseId: 7, dwCount: 3 };
  // The effect is fetched while item 7 is shown, because the next item removes it from the
  // children and destroyed could not be read any more.
  const [effect] = cell.children.filter(child => child instanceof Effect);
  expect(effect.resID).toBe(500);
  cell.info = { dwBaseId: 1 };
  expect([pictures(cell), texts(cell), effect.destroyed]).toEqual([["icon3"], [], true]);
});

test("expired items are grey, and so is what anybody locks", () => {
  const cell = cellOf({ dwBaseId: 4, endtime: 900 });
  expect([cell.isLocked, cell.filters.length]).toEqual([true, 1]);
  // The same cell gets an item that is still valid, which must undo both the lock and the filter.
  cell.info = { dwBaseId: 4, endtime: 1100 };
  expect([cell.isLocked, cell.filters.length]).toEqual([false, 0]);
  cell.setLockState(true, "a");
  cell.setLockState(true, "b");
  cell.setLockState(false, "a");
  // "c" never locked the cell, so its release changes nothing, and "b" still holds it. Locks count
  // by holder: the cell is free when the last holder lets go.
  cell.setLockState(false, "c");
  expect(cell.isLocked).toBe(true);
  cell.setLockState(false, "b");
  expect(cell.isLocked).toBe(false);
});

test("a click opens the tip, unless the owner takes the clicks", () => {
  // The spy returns at once, so no real tip opens over the cells that are tapped next.
  const showTips = vi.spyOn(SItemTips, "showTips").mockReturnValue();
  const owner = vi.fn();
  const holder = stage.addChild(new Container()).size(106, 106);
  holder.on("click", holder, owner);
  const cell = holder.addChild(cellOf({}));
  tap(cell);
  // The cell's own handler takes the click: the tip gets the record and the holder hears nothing.
  expect([showTips.mock.calls, owner.mock.calls.length]).toEqual([[[cell.info]], 0]);
  cell.canOperate = false;
  tap(holder);
  cell.destroy();
  // BagGrid keeps its listener but with an empty handler, so the tap travels on to the holder.
  // That makes two clicks for the owner and still one tip.
  tap(holder.addChild(create(BagGrid, { dwBaseId: 1 })));
  expect([showTips.mock.calls.length, owner.mock.calls.length]).toEqual([1, 2]);
});
