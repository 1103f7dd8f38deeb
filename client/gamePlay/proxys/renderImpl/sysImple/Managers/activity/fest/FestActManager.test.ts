/*
 * Plays through the pages of both festival hubs against a joined test server: daily gifts, roses,
 * tasks with chests, summons, shop and wheel. Most steps tap real controls and then read labels,
 * dots and the bag. `ask` sends requests that no button would send, and `answer` hands the client
 * a message of the test's own making. Time has to be passed after a step before its effects can be
 * read.
 */
import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import { pointer } from "#engine/Pointer";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { adventureTasks } from "#server/features/activities/festival/adventureTasks";
import "#server/features/activities/festival/lists";
import { spendingTasks } from "#server/features/activities/festival/spending";
import "#server/features/activities/festival/summons";
import { festivalWheel } from "#server/features/activities/festival/wheel";
import "#server/features/activities/merge/days";
import { packs } from "#server/features/activities/packs";
import { paidLines } from "#server/features/activities/paidLines";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { answer, ask, day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { giveTables, tableFor } from "#test/kit/tables";
import { joinWorld } from "#test/kit/world";
import type { huodongzi1UI } from "#ui/huodongzi1UI";
import type { huodongzi2UI } from "#ui/huodongzi2UI";
import type { huodongzi3UI } from "#ui/huodongzi3UI";
import type { huodongzi13UI } from "#ui/huodongzi13UI";
import type { maoxianrenwuUI } from "#ui/maoxianrenwuUI";
import type { panshengjihua2UI } from "#ui/panshengjihua2UI";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { ManagerBase } from "../../ManagerBase";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import type { TabEntry } from "../listTabs";
import "../limit/LimitManager";
import { CrossActTpl } from "../tpl/CrossActTpl";
import "./FestActBManager";
import { FestDiscJLManager } from "./FestDiscJLManager";
import { FestDiscMBManager } from "./FestDiscMBManager";
import { FestSmRwdPanel } from "./FestSmRwdPanel";

/**
 * Main IDs of the two hubs; `enter` picks the hub by them.
 */
const [FAIR, LANTERNS] = [11, 45];
const PINWHEEL = 702231;

startScreens();
const server = joinWorld(role, activities, packs, paidLines, adventureTasks, spendingTasks, festivalWheel);
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");
server.change(player => player.wallet.set(WealthType.LEVEL, 30));
const { festActManager: fair, festBAct: lanterns } = SysRef;

/**
 * Opens the hub at the tab of this kind and returns the page's own screen, found by its scene
 * name. The type is merely asserted, so `UI` and `scene` must fit together.
 */
function enter<UI>(family: number, kind: number, scene: string): UI {
  (family === FAIR ? fair : lanterns).openByType(family, kind);
  pass(1000);
  return ManagerBase.getOpenedUI(scene) as UI;
}
const count = (id: number): number => server.player.bag.count(id);
/**
 * Leaves time for the answer, then closes the window of gained items, so that the next step starts
 * without it.
 */
const press = (target: Container): void => {
  tap(target);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);
};
/**
 * Gives the `mainID` of the tabs in the first hub that have a dot. The hub must be open, or there
 * is no list to read.
 */
const dots = () => (fair.ActList!.array as TabEntry[]).filter(({ dot }) => dot).map(({ tpl }) => tpl.mainID);
/**
 * A list may hold more cells than entries; the surplus is cut off. Call it again after a change,
 * as claimed entries move to other rows.
 */
const rows = <Parts extends object>({ cells, array }: List): Parts[] =>
  cells.slice(0, array.length).map(cell => partsOf<Parts>(cell));

test("each day brings a gift, and one for money that calls until it was seen", () => {
  startActivity(server.world, 11004);
  pass(100);
  expect([RDBinder.tipType(RDType.FEST), RDBinder.tipType(RDType.FEST_ACT2)]).toEqual([true, false]);
  const ui = enter<huodongzi2UI>(FAIR, 4, "huodongzi2");
  press(ui.btnDone);
  // The free gift brings 2 and the selection moves on to index 1, the next day. The tab keeps its
  // dot, since the gift for money hasn't been looked at.
  expect([count(PINWHEEL), ui.btnDone.label, ui.listDays.selectedIndex, dots()]).toEqual([2, "领取", 1, [11004]]);
  // the server knows of nothing that waits
  ask("28.11", { mainid: FAIR });
  pass(500);
  // The dot survives the server's answer because the hub puts what a page has forced above what
  // the server reports.
  expect(dots()).toEqual([11004]);
  ui.tabType.selectedIndex = 1;
  pass(100);
  // Looking at the other tab is enough to end the dot; nothing has been bought yet.
  expect([ui.btnDone.label, dots(), ui.imgTip1.visible]).toEqual(["6元", [], false]);
  server.buy(1100408);
  pass(500);
  // The bought gift adds 3 to the 2 from before.
  expect([count(PINWHEEL), ui.listDays.selectedIndex]).toEqual([5, 1]);

  pass(day);
  // The new day has closed the hub; entering it again shows that another free gift waits.
  expect(fair.isOpen).toBe(false);
  expect(enter<huodongzi2UI>(FAIR, 4, "huodongzi2").imgTip0.visible).toBe(true);
  // the next week of the calendar has a fair of its own
  pass(13 * day);
  expect([fair.opened, RDBinder.tipType(RDType.FEST)]).toEqual([false, false]);
});

test("roses have the last tab of the first hub while they are given", () => {
  for (const id of [11005, 45005]) startActivity(server.world, id);
  giveTables(tableFor("mydb_kuafuhuodong_tbl", CrossActTpl, { id: 1, version: 3, btnRes: "tab_rose.png" }));
  const openMe = vi.fn(() => true);
  standIn({ roseAct: { version: 3, checkTip: () => true, openMe, closeMe: () => {} } });
  const ui = open(fair);
  const [, roses] = ui.listTab.array as TabEntry[];
  expect([ui.listTab.array.length, roses.tpl.btnRes2, roses.dot]).toEqual([2, "tab_rose_1.png", true]);
  tap(ui.listTab.cells[1]);
  expect(openMe).toHaveBeenCalledOnce();
  fair.closeMe();
  // The second hub has just its own tab, though the roses still run. The first hub's dot stays on
  // when it is closed, because `sendTip` asks the roses too.
  expect([open(lanterns).listTab.array.length, RDBinder.tipType(RDType.FEST)]).toEqual([1, true]);
});

interface Task {
  btnGoto: Button;
  btnGet: Button;
  imgHasGet: Container;
  labPro: Label;
}

test("what is spent finishes tasks, and many tasks open chests", () => {
  startActivity(server.world, 217);
  const ui = enter<panshengjihua2UI>(FAIR, 57, "panshengjihua2");
  // The player needs the money first; what counts for the tasks is the 1200 spent, not the 5000
  // received.
  server.change(({ wallet }) => {
    wallet.add(WealthType.YB, 5000);
    wallet.spend(WealthType.YB, 1200);
  });
  const tasks = () => rows<Task>(ui.listTask).map(({ labPro, btnGet }) => [labPro.text, btnGet.visible]);
  pass(100);
  // Of 1200 spent, the third task shows no more than its goal of 1000 and can be claimed, while
  // the fourth stands at 1200 of 2000. Only the tab of the tasks has a dot, as no chest can be
  // opened yet.
  expect([tasks().slice(2, 4), ui.imgTipTab0.visible, ui.imgTipTab1.visible, dots()]).toEqual([
    [
      ["1000/1000", true],
      ["1200/2000", false],
    ],
    true,
    false,
    [217],
  ]);
  // A claimed task moves down the list, so the first row holds the next one to claim. The rows are
  // read anew for each press.
  for (let task = 0; task < 3; task++) press(rows<Task>(ui.listTask)[0].btnGet);
  const last = rows<Task>(ui.listTask).at(-1)!;
  expect([ui.labProRwd.text, last.imgHasGet.visible, last.btnGet.visible, count(PINWHEEL)]).toEqual([
    "3",
    true,
    false,
    2,
  ]);

  const [first, second] = rows<{ btnBox: Button }>(ui.listRwd);
  // Three claimed tasks aren't enough for the second chest, so the press shows what is in it
  // instead of opening it.
  press(second.btnBox);
  expect([ui.imgPreview.visible, ui.listPreRwd.array.length]).toEqual([true, 2]);
  // beside all that the page shows
  pointer.tap(4, 600);
  expect(ui.imgPreview.visible).toBe(false);
  // Three are enough for the first chest, which adds 1 to the 2 in the bag. After that nothing
  // waits and the tab loses its dot.
  press(first.btnBox);
  expect([count(PINWHEEL), ui.imgTipTab0.visible, dots()]).toEqual([3, false, []]);
  // a task that isn't there, one that isn't done, one that was claimed
  for (const nindex of [99, 5, 1]) ask("28.80", { nindex });
  expect(count(PINWHEEL)).toBe(3);

  // the next chest opens when the player has already left
  server.change(({ wallet }) => wallet.spend(WealthType.YB, 2800));
  pass(100);
  // The spending now comes to 4000 (1200 + 2800), which finishes two more tasks; with these, five
  // are claimed.
  for (let task = 0; task < 2; task++) press(rows<Task>(ui.listTask)[0].btnGet);
  server.change(player => player.did("spent", 3, { thing: 702020 }));
  pass(100);
  // Claims the sixth task without a button and closes the hub straight away, so the dot for the
  // second chest has to come on without the page.
  ask("28.80", { nindex: 6 });
  fair.closeMe();
  pass(100);
  expect(RDBinder.tipType(RDType.FEST)).toBe(true);
  ask("28.12", { mainid: 217, subid: 2 });
  pass(100);
  // Any further spending changes the progress again; the chest claimed just before must not bring
  // the dot back.
  server.change(({ wallet }) => wallet.spend(WealthType.YB, 1));
  pass(100);
  expect(RDBinder.tipType(RDType.FEST)).toBe(false);
});

test("a claimed task counts before all are told anew", () => {
  startActivity(server.world, 217);
  const ui = enter<panshengjihua2UI>(FAIR, 57, "panshengjihua2");
  // Reports great progress and no claim, so a task waits while the count of claimed ones is 0.
  answer("28.79", { tasks: [{ val1: 1, val2: 1_000_000 }] });
  const waits = () => rows<Task>(ui.listTask).some(({ btnGet }) => btnGet.visible);
  expect([waits(), ui.labProRwd.text]).toEqual([true, "0"]);
  // Only the answer to the claim arrives, with no new list of tasks after it: the page must raise
  // the count to 1 by itself.
  answer("28.80", { nindex: 1, nRet: 4 });
  expect([waits(), ui.labProRwd.text]).toEqual([false, "1"]);
});

test("the adventure's tasks begin anew each day, and what was done counts on", () => {
  startActivity(server.world, 45063);
  const ui = enter<maoxianrenwuUI>(LANTERNS, 63, "maoxianrenwu");
  const tasks = () => rows<{ oper: Button; pro: Label }>(ui.listTask);
  server.change(player => player.did("quickHunt", 3));
  pass(100);
  // Each task stops at its own goal: three hunts fill 2/2 here, but count as 3/10 on the other
  // tab.
  expect(
    tasks()
      .map(({ pro }) => pro.text)
      .slice(0, 3),
  ).toEqual(["1/1", "2/2", "0/2"]);
  // The rows are read again for each press, because the first claim changes which task stands on
  // top.
  for (let task = 0; task < 2; task++) press(tasks()[0].oper);
  expect([ui.labPro.text, message.mock.lastCall, ui.imgTipDaily.visible]).toEqual(["2", ["领取成功"], false]);
  // Goes past the page's buttons, so it is the refusal of the request that shows up as a message.
  ask("28.88", { taskid: 3 });
  expect(message).toHaveBeenLastCalledWith("已领取过该奖励");
  ui.tabContentType.selectedIndex = 1;
  pass(100);
  expect(
    tasks()
      .map(({ pro }) => pro.text)
      .slice(0, 2),
  ).toEqual(["1/5", "3/10"]);

  // After a day the second task is back at 0/2 and the first is already complete again, which
  // lights the dot. The 2 claimed the day before still count.
  pass(day);
  const next = enter<maoxianrenwuUI>(LANTERNS, 63, "maoxianrenwu");
  expect([
    next.labPro.text,
    next.imgTipDaily.visible,
    tasks()
      .map(({ pro }) => pro.text)
      .slice(0, 3),
  ]).toEqual(["2", true, ["1/1", "0/2", "0/2"]]);
});

test("heroes who are called bring rewards in the hub that runs, and packs sell out", () => {
  startActivity(server.world, 2044);
  startActivity(server.world, 45005);
  server.change(player => {
    player.did("draw", 25, { type: 3 });
    // a wheel or a box calls nobody
    player.did("draw", 50, { type: 11087 });
  });
  // Opens the page in the hub of limited events, not in a festival hub; the same screen serves
  // both.
  SysRef.limitManager.openByType(2, 44);
  pass(1000);
  const ui = ManagerBase.getOpenedUI("huodongzi3") as huodongzi3UI;
  // another event has counted something
  answer("13.50", { info: [{ type: 6, num: 1 }] });
  // The 50 draws of the other type are left out, so the label shows 25 and not 75. The first goal
  // of 10 is passed, hence the dot.
  expect([ui.labCurNum.text, ui.labMaxNum.text, ui.imgTipRwd.visible]).toEqual(["25", "/10", true]);
  tap(ui.btnRwdList);
  const list = screenOf(FestSmRwdPanel.getMe()).lisgRwd;
  for (let reward = 0; reward < 2; reward++) press(rows<{ btnGet: Button }>(list)[0].btnGet);
  // 25 draws were enough for two rewards. The next goal is 40, so nothing waits any more.
  expect([ui.labMaxNum.text, ui.imgTipRwd.visible, count(702020)]).toEqual(["/40", false, 2]);
  FestSmRwdPanel.getMe().closeMe();

  const shop = enter<huodongzi1UI>(LANTERNS, 5, "huodongzi1");
  server.buy(4500505);
  pass(500);
  const goods = rows<{ done: Button }>(shop.listRwds).map(({ done }) => done.label);
  // One purchase uses up this pack, and the sold-out pack stands last.
  expect(goods).toEqual(["6元", "12元", "30元", "68元", "已售罄"]);
});

/** Fills the wheel with the first prizes of each tier. */
function choose(ui: huodongzi13UI): void {
  tap(ui.btnFRJL);
  const window = screenOf(FestDiscJLManager.getMe());
  const tiers = window.vBox.children.map(tier => partsOf<{ listItems: List }>(tier).listItems.cells);
  // The first tier takes a single prize, so the second tap is refused.
  tap(tiers[0][1]);
  tap(tiers[0][0]);
  expect(message).toHaveBeenLastCalledWith("该档奖励已选满");
  // Tapping a chosen prize again gives it up, which makes room for the other one.
  tap(tiers[0][1]);
  tap(tiers[0][0]);
  // Only the first tier is full, so the window refuses and stays open for the rest.
  tap(window.btnGet);
  expect(message).toHaveBeenLastCalledWith("奖池奖励未全部选择完毕");
  // The other tiers take 2 and 9 prizes, which makes 12 with the one from the first tier.
  for (const cell of [...tiers[1].slice(0, 2), ...tiers[2].slice(0, 9)]) tap(cell);
  tap(window.btnGet);
  pass(500);
  expect(FestDiscJLManager.getMe().isOpen).toBe(false);
}

test("a wheel is filled with wishes and turned until the grand prize comes", () => {
  startActivity(server.world, 11087);
  const ui = enter<huodongzi13UI>(FAIR, 87, "huodongzi13");
  const prizes = () => ui.listItems.cells.filter(({ gray }) => gray).length;
  // Until the prizes are chosen, the page offers the choice in place of the draw.
  expect([ui.boxDraw.visible, ui.btnFRJL.visible, ui.listZSItem.array.length]).toEqual([false, true, 4]);
  choose(ui);
  expect([ui.boxDraw.visible, ui.labStr.text, ui.labFree.visible, dots()]).toEqual([true, "30", true, [11087]]);

  // Fixes chance at a value that doesn't bring the grand prize; 0 further down does.
  setChance(() => 0.5);
  tap(ui.btnGet1);
  pass(700);
  // Comes before the first draw has been shown to its end, so it is refused and costs nothing.
  tap(ui.btnGet10);
  // the light still runs
  expect([message.mock.lastCall, prizes(), ui.labStr.text]).toEqual([["正在抽奖中"], 0, "30"]);
  pass(1500);
  // One prize is greyed out, the count falls from 30 to 29 and the free draw is used up.
  expect([ItemGetPanel.getMe().isOpen, prizes(), ui.labStr.text, ui.labFree.visible]).toEqual([true, 1, "29", false]);
  ItemGetPanel.getMe().closeMe();
  pass(500);
  // With neither a free draw nor a pinwheel in the bag, this draw is refused.
  press(ui.btnGet1);
  expect(message).toHaveBeenLastCalledWith("许愿风车数量不足");

  // whoever comes back before the answer waits for it
  server.change(player => player.bag.add(PINWHEEL, 11));
  pass(1000);
  // Holds the server's answers back until it is set to false again.
  server.isLate = true;
  tap(ui.btnGet1);
  // Index -1 leaves the page while the hub stays open; index 0 comes back to it with the draw
  // still unanswered.
  fair.ActList!.selectedIndex = -1;
  pass(500);
  fair.ActList!.selectedIndex = 0;
  pass(1000);
  tap(ui.btnGet10);
  expect([message.mock.lastCall, ItemGetPanel.getMe().isOpen]).toEqual([["正在抽奖中"], false]);
  server.isLate = false;
  pass(2000);
  // Just the first draw was paid for: 11 - 1 = 10. The refused one in between took nothing.
  expect([count(PINWHEEL), ItemGetPanel.getMe().isOpen]).toEqual([10, true]);
  ItemGetPanel.getMe().closeMe();
  pass(500);

  // whoever leaves has his prizes at once; the grand one ends the wheel after all ten draws
  setChance(() => 0);
  tap(ui.btnGet10);
  pass(100);
  // Closing before the light has stopped must not lose the prizes: the window is open at once, and
  // the ten draws have used up the 10 pinwheels.
  fair.closeMe();
  expect([count(PINWHEEL), ItemGetPanel.getMe().isOpen]).toEqual([0, true]);
  ItemGetPanel.getMe().closeMe();
  pass(500);
  enter(FAIR, 87, "huodongzi13");
  // The grand prize has emptied the wheel, so prizes must be chosen again and none is grey. It
  // also meets the first goal, 1/1. The screen object from before is still the one in use.
  expect([ui.btnFRJL.visible, ui.labJinDu.text, ui.imgTipRwd.visible, prizes()]).toEqual([true, "1/1", true, 0]);
  tap(ui.btnLibao);
  const [{ btnGet }] = rows<{ btnGet: Button }>(screenOf(FestDiscMBManager.getMe()).lisgRwd);
  press(btnGet);
  // The claim moves the progress on to the next goal, 1/2, and ends the dot.
  expect([btnGet.label, ui.labJinDu.text, ui.imgTipRwd.visible]).toEqual(["领取", "1/2", false]);
});

test("the answer to a draw needn't repeat what was asked", () => {
  startActivity(server.world, 11087);
  const ui = enter<huodongzi13UI>(FAIR, 87, "huodongzi13");
  choose(ui);
  // Keeps the server's own answer back, so the page has only the one made up below, which names
  // the prizes and nothing of the request.
  server.isLate = true;
  tap(ui.btnGet1);
  answer("28.118", { itemret: [{ itemid: PINWHEEL, itemcount: 1 }] });
  // Lets the light run to its end, after which the window of gained items must open.
  pass(2000);
  expect(ItemGetPanel.getMe().isOpen).toBe(true);
});
