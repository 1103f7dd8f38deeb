/*
 * Follows a player of level 10 through the climbing plan, on the real screens and against a server
 * in the test. The helpers open the hub, read the goals as plain text and claim by position, so
 * that the tests can compare what a player sees. Time is moved by whole days to open further tabs
 * and finally to end the plan. One helper sends claims from a second player, past the screens, to
 * see the server refuse them.
 */
import { expect, test } from "vitest";
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { pointer } from "#engine/Pointer";
import type { Label } from "#engine/text/Label";
import { stClickOAItem as codes } from "#messages/codes";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { climbingPlan } from "#server/features/activities/climbingPlan";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { answer, day, open, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../ActivityManager";
import "./RiseManager";
import "./RisePanel";
import type { RiseReward } from "./RiseChest";
import type { RiseDay } from "./RiseTabBox";

const [BOXES, FIRST_DAY, SECOND_EDITION] = [11, 5001, 19];

startScreens();
const server = joinWorld(role, activities, climbingPlan);
tell("baseLoadingOk");
server.change(player => player.wallet.set(WealthType.LEVEL, 10));

const shown = () => screenOf(SysRef.risePanel);
const plan = () => {
  open(SysRef.riseManager);
  return shown();
};
/** What the goals of the shown page say. */
const goals = () =>
  shown().listTask.cells.map(cell => {
    const { labPro, btnGoto } = partsOf<{ labPro: Label; btnGoto: ScaleButton }>(cell);
    return `${labPro.text} ${btnGoto.visible ? btnGoto.label : "✓"}`;
  });
/**
 * Looks the cell up at each call, because the list is sorted anew after a claim and a position may
 * then hold another goal.
 */
const button = (index: number) => partsOf<{ btnGoto: ScaleButton }>(shown().listTask.cells[index]).btnGoto;
/**
 * Closes the window with the gained items, so that the next tap meets the page again.
 */
const take = (index: number) => {
  tap(button(index));
  pass(300);
  ItemGetPanel.getMe().closeMe();
  pass(300);
};
const dot = () => RDBinder.tipType(RDType.RISE);
/**
 * Sends a claim directly from a fresh visitor of level 10 and gives the code of the first answer
 * to it.
 */
const ask = (mainid: number, subid: number) => {
  const visitor = server.join("晚霞");
  server.world.change(() => visitor.player.wallet.set(WealthType.LEVEL, 10));
  visitor.hear();
  visitor.ask("28.12", { mainid, subid });
  return visitor.hear().flatMap(([id, body]) => (id === "28.12" ? [(body as netData.stClickOAItem).code] : []))[0];
};

test("a newcomer follows his first day: goals bring points, and these open boxes", () => {
  const ui = plan();
  expect([(ui.listDay.array as RiseDay[]).map(({ open }) => open), ui.listDay.selectedIndex]).toEqual([
    [true, false, false, false, false, false, false],
    0,
  ]);
  // The dot is lit although no goal is reached yet: the goods page offers something free.
  expect([goals()[0], dot()]).toEqual(["10/12 前往", true]);
  server.change(player => {
    player.did("heroLevel", 449, { level: 2 });
    player.wallet.set(WealthType.LEVEL, 14);
  });
  pass(100);
  // Progress is capped at the goal, so level 14 shows as 12/12. The third goal is one short and
  // still leads elsewhere.
  expect(goals()).toEqual(["12/12 领取", "0/58 前往", "449/450 前往"]);
  expect([ui.imgTipTab0.visible, ui.imgTipTab1.visible, ui.imgTipTab3.visible]).toEqual([true, false, true]);
  take(0);
  // The claimed goal has moved from the first place to the last, and its 10 points are counted.
  expect([goals()[2], ui.labProRwd.text, ui.imgTipTab0.visible]).toEqual([" ✓", "10", false]);

  // what is sold asks for ingots, and some of it for a rank
  tap(ui.tabType.items[3]);
  expect(goals()).toEqual(["剩余购买次数:1 免费", "剩余购买次数:2   60", "剩余购买次数:1   150"]);
  take(0);
  server.change(player => player.wallet.add(WealthType.YB, 100));
  // With 100 ingots the first purchase for 60 succeeds. The second finds only 40 left and changes
  // nothing, so one of the two purchases remains.
  take(0);
  take(0);
  expect(goals()).toEqual(["剩余购买次数:1   60", "剩余购买次数:1   150", " ✓"]);
  // Goods give no points, so the total stays at 10.
  expect([server.player.wallet.get(WealthType.YB), ui.labProRwd.text]).toEqual([40, "10"]);

  const chest = (index: number) => partsOf<{ btnRwd: ScaleButton }>(ui.listRwd.cells[index]).btnRwd;
  // Ten points don't open this box, so the press shows its contents instead; a tap elsewhere hides
  // them.
  tap(chest(1));
  expect(ui.imgPreview.visible).toBe(true);
  pointer.tap(4, 600);
  expect(ui.imgPreview.visible).toBe(false);
  // Only the client is told of 100 points. The bar follows, while the server goes on judging by
  // what it knows itself.
  answer("13.41", { infos: [{ conditiontype: 0, data: 100 }] });
  expect([ui.proRwd.value.toFixed(2), ask(BOXES, 1), ask(FIRST_DAY, 1)]).toEqual(["0.17", codes.EC_VAL, codes.EC_VAL]);
  expect(goals()).toHaveLength(3);
  tap(SysRef.riseManager.UI!.btnReturn);
  pass(500);
  expect([SysRef.risePanel.isOpen, SysRef.riseManager.isOpen]).toEqual([false, false]);
  // a late answer opens nothing
  answer("28.20", { mainid: 5, infos: [{ subid: FIRST_DAY, isopen: 1 }] });
  expect(SysRef.risePanel.isOpen).toBe(false);
});

test("each day opens another page; on the eighth one only claims", () => {
  for (let past = 1; past < 8; past++) {
    pass(day);
    const ui = plan();
    // Seven days exist with indices 0 to 6. After one day two are open and index 1 is chosen;
    // after seven days the index stays at 6.
    const last = Math.min(past, 6);
    expect([(ui.listDay.array as RiseDay[]).filter(({ open }) => open).length, ui.listDay.selectedIndex]).toEqual([
      last + 1,
      last,
    ]);
  }
  const ui = plan();
  // what was done on the first day still counts
  server.change(player => player.did("heroLevel", 550, { level: 2 }));
  pass(100);
  ui.listDay.selectedIndex = 0;
  pass(300);
  take(2);
  // The answer to the claim must redraw the first day and not jump back to the last one that is
  // open.
  expect([ui.labProRwd.text, ui.listDay.selectedIndex]).toEqual(["10", 0]);
  // the boxes never stand among the goals
  expect(ui.listTask.array).toHaveLength(3);
  pass(day);
  expect([SysRef.riseManager.isOpen, SysRef.riseManager.actIsOpen]).toEqual([false, false]);
});

test("a day that hasn't begun stays closed, and the plan of newcomers goes before the other", () => {
  startActivity(server.world, SECOND_EDITION);
  pass(100);
  const ui = plan();
  // Index 3 is a day that hasn't begun, so the choice falls back to the day shown before, index 0.
  ui.listDay.selectedIndex = 3;
  expect([ui.listDay.selectedIndex, SysRef.riseManager.MainId]).toEqual([0, 5]);
  pass(100);
  expect(goals()).toHaveLength(3);
});

test("ten claimed goals open the first box, once", () => {
  pass(3 * day);
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 58);
    player.did("heroLevel", 3000, { level: 2 });
    player.did("idleClaimed", 99);
    player.did("quickHunt", 99);
    player.did("dailyInstance", 99);
    player.did("draw", 200, { type: 1 });
  });
  const ui = plan();
  for (let goal = 0; goal < 36; goal++) {
    SysRef.sendRpcNotice("28.12", { mainid: FIRST_DAY + Math.floor(goal / 9), subid: (goal % 9) + 1 });
    pass(500);
    ItemGetPanel.getMe().closeMe();
  }
  pass(500);
  // A function, because each drawing of the boxes replaces the whole array and an entry kept from
  // before would be out of date.
  const box = () => (ui.listRwd.array as RiseReward[])[0];
  expect([Number(ui.labProRwd.text) >= 100, box().canGet, box().hasGet]).toEqual([true, true, false]);
  tap(partsOf<{ btnRwd: ScaleButton }>(ui.listRwd.cells[0]).btnRwd);
  pass(300);
  expect([box().hasGet, ui.listTask.array.length, ItemGetPanel.getMe().isOpen]).toEqual([true, 3, true]);
  expect(server.player.bag.count(702020)).toBeGreaterThan(0);
});
