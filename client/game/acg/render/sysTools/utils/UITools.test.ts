import { expect, onTestFinished, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { registerClass } from "#client/vudra/tools/classes";
import { Container } from "#engine/Container";
import { List } from "#engine/controls/List";
import { stage } from "#engine/Stage";
import { pass, startScreens } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import { ItemBox } from "../comp/ItemBox";
import { MyLogicData } from "./MyLogicData";
import { ResGetTools } from "./ResGetTools";
import { UITools } from "./UITools";
import { UIUtils } from "./UIUtils";

/** A skeleton effect that loads at once when it is told to. */
class Effect extends Container {
  resID = "";
  circleT = 0;
  /**
   * A field initialiser gives each effect its own mock, so the calls read later belong to one
   * instance only.
   */
  changeMotion = vi.fn();
}

const box = (width = 106, height = 106): Container => stage.addChild(new Container()).size(width, height);

startScreens();
registerClass("gamePlay.proxys.avatarImpl.animation.SkEffect", Effect);
giveTables(
  table("mydb_item_base_tbl_utf8", "物品编号 物品名称_su8 物品图标 道具品质", "101 辣椒 9 2", "102 盐 8 2"),
  table("mydb_exp_tbl", "索引 等级", "1 1"),
);

test("who isn't in the game yet has nothing and is nowhere", () => {
  const hasData = vi.spyOn(world, "hasData", "get").mockReturnValue(false);
  // Restored even when the expectation fails, as later tests need the real world data.
  onTestFinished(() => hasData.mockRestore());
  expect([MyLogicData.getLevel(), MyLogicData.getMapId(), MyLogicData.totalYB()]).toEqual([0, 0, 0]);
});

test("a cell stays for the same item and is replaced for another", () => {
  const holder = box();
  const cell = UITools.refreshIcon(holder, undefined, { dwBaseId: 101, dwCount: 1 });
  // The same dwBaseId keeps the cell and only shows the new count; another id destroys it and
  // builds a new one.
  const again = UITools.refreshIcon(holder, cell, { dwBaseId: 101, dwCount: 7 });
  expect([again, again.info.dwCount]).toEqual([cell, 7]);
  const other = UITools.refreshIcon(holder, cell, { dwBaseId: 102 });
  expect([holder.children, UITools.getItemIdFromApe(holder)]).toEqual([[other], 102]);
  // This helper doesn't compare items: it replaces whatever cell is there, even for the same id.
  const small = UITools.fillIcon2CtnL(101, holder, 3);
  expect([holder.children, small.width, small.info.dwCount]).toEqual([[small], 52, 3]);
  expect([UITools.removeIcon(holder), UITools.removeIcon(holder), UITools.removeIcon()]).toEqual([
    small,
    undefined,
    undefined,
  ]);
});

test("an item box shows the cell of its item, and none without one", () => {
  const itemBox = stage.addChild(new ItemBox());
  for (const dwBaseId of [101, 102]) {
    itemBox.dataSource = { dwBaseId, dwCount: 2 };
    expect([UITools.getItemIdFromApe(itemBox), itemBox.childCount]).toEqual([dwBaseId, 1]);
  }
  itemBox.dataSource = undefined;
  expect(itemBox.childCount).toBe(0);
});

test("icons fly between places of different layers, and are gone then", () => {
  const [from, to] = [box(), box()];
  from.pos(100, 200);
  to.pos(500, 900);
  UITools.fillIcon2Ctn(101, from);
  // The empty box has item id 0, so no icon sets off from it.
  UITools.flyIconFromApes2Ape([from, box()], to);
  pass(16);
  const [flying] = ACGRender.myAlert.children.slice(-1);
  // With the 16 before, 996 of the flight's 1000 milliseconds are over: the icon is almost there
  // but not yet destroyed. The next 50 take it past the end.
  pass(980);
  expect([flying.x > 480, flying.y > 870]).toEqual([true, true]);
  pass(50);
  expect(flying.parent).toBeUndefined();
});

test("a list's hints show where it can be scrolled to, and few cells stand in the middle", () => {
  const list = stage.addChild(new List());
  const [more, back] = [new Container(), new Container()];
  list.itemRender = class extends Container {
    /**
     * Cells without content need a fixed size for the list to lay them out.
     */
    override measureWidth = () => 106;
    override measureHeight = () => 106;
  };
  list.size(440, 212).pos(50, 0);
  list.scroll = "vertical";
  UITools.bindListScrollTip(list, more, back);
  const hints = (): boolean[] => {
    pass(16);
    return [more.visible, back.visible];
  };
  expect(hints()).toEqual([false, false]);
  list.array = Array.from({ length: 20 });
  expect(hints()).toEqual([true, false]);
  list.scrollBar.value = 50;
  expect(hints()).toEqual([true, true]);
  list.scrollBar.value = 9999;
  expect(hints()).toEqual([false, true]);

  // The full list comes second on purpose: it must return to 50, the place remembered at the first
  // call, not stay at 164. Two cells leave 440 - 212 = 228 free, half of which is 114, so x is 50
  // + 114.
  for (const [count, x] of [
    [2, 164],
    [20, 50],
    [1, 217],
  ]) {
    list.array = Array.from({ length: count });
    UITools.centerList(list, 106);
    expect(list.x).toBe(x);
  }

  list.array = Array.from({ length: 3 });
  // Compared on the screen, because easing moves each cell's anchor to its middle and so changes
  // its own x and y.
  const place = list.cells.map(cell => cell.localToGlobal({ x: 0, y: 0 }));
  UITools.easeInListCell(list);
  expect(list.cells[1]).toMatchObject({ alpha: 0, scaleX: 0.7 });
  list.refresh();
  // The third cell starts after 2 * 40 = 80 milliseconds and takes 250, so everything has settled
  // by 330.
  pass(600);
  expect(list.cells.map(cell => cell.localToGlobal({ x: 0, y: 0 }))).toEqual(place);
});

test("one pointer and one button effect at a time", () => {
  const button = box(200, 80);
  UITools.addGuideHand(button);
  UITools.addGuideHand(button);
  expect(button.children).toHaveLength(1);
  expect(button.children[0]).toMatchObject({ x: 100, y: 40 });
  UITools.removeGuideHand(button);
  // Works only after the removal, since a target that still has a pointer is skipped. The new one
  // hangs in the layer, yet is still removed by its target.
  UITools.addGuideHand(button, ACGRender.myTips, 0, 0);
  expect([button.childCount, ACGRender.myTips.childCount]).toEqual([0, 1]);
  UITools.removeGuideHand(button);

  UITools.playBtnEff(button, "500", "texiao", true);
  UITools.playBtnEff(button, "501", "texiao", true);
  const [effect] = button.children as Effect[];
  expect([button.childCount, effect.resID, effect.changeMotion.mock.calls]).toEqual([1, "501", [["texiao", true]]]);
});

test("effects stand in the middle; without an id there are none", () => {
  const holder = box(101, 51);
  for (const id of ["", "0", undefined]) expect(ResGetTools.playSkEffect(holder, id)).toBeUndefined();
  expect(holder.childCount).toBe(0);
  // Half of 101 by 51 is rounded down to 50 and 25.
  expect(ResGetTools.playSkEffect(holder, 7, "idle", true, 500)).toMatchObject({
    x: 50,
    y: 25,
    circleT: 500,
    resID: 7,
  });
});

test("random numbers include both ends, and a level without places to go to leads nowhere", () => {
  // With four even outcomes, 400 draws make a missing one practically impossible; the set would
  // also reveal a value out of range.
  const drawn = new Set(Array.from({ length: 400 }, () => UIUtils.getRandom(1, 4)));
  expect([...drawn].sort()).toEqual([1, 2, 3, 4]);
  world.data.wealth.sv(6, 1);
  const handleMapCommand = vi.fn();
  ACGRender.logicLeader = { handleMapCommand } as never;
  UIUtils.findRoadByXY();
  expect(handleMapCommand).not.toHaveBeenCalled();
});
