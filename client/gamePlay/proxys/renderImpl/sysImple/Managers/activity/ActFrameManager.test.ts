/*
 * Tests how an activity hub gathers its tabs from the server's answers, and how a page under it
 * opens, asks for details and closes. Hub and Page are small subclasses that supply ids and record
 * what reaches them. Each test plays the server with answer and tell, moves time with pass and
 * reads the outgoing requests with takeRequests. Tables are shared by all tests, while hub and
 * page are made afresh for each one. Row order, hooks and the parity of ids in the shared data
 * decide the expected tabs.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { inSeconds } from "#client/game/resource/format/times";
import { create } from "#engine/create";
import { answer, ask, open, pass, screenOf, standIn, startScreens, takeRequests, tell } from "#test/kit/screens";
import { giveTables, tableFor } from "#test/kit/tables";
import { shengxingyouliUI } from "#ui/shengxingyouliUI";
import { xianshizhuUI } from "#ui/xianshizhuUI";
import { RDBinder } from "../Others/RDBinder";
import { ActFrameManager } from "./ActFrameManager";
import { ActivityImpl, type TabPlace } from "./ActivityImpl";
import type { TabEntry } from "./listTabs";
import { ActivityMainTpl } from "./tpl/ActivityMainTpl";
import { ActivitySubTpl } from "./tpl/ActivitySubTpl";

const BUTTON = 8;
const DOT = 990_001;
/**
 * Activities in the details below begin at this second, so that what is left of them can be worked
 * out exactly.
 */
const now = 1_700_000_000;

/**
 * Records the awardedBit of each drawing and the code of each claim answer that the base class
 * lets through, so that tests can tell ignored answers from accepted ones.
 */
class Page extends ActivityImpl<shengxingyouliUI> {
  readonly drawn: unknown[] = [];
  readonly results: number[] = [];

  constructor(...place: TabPlace) {
    super(shengxingyouliUI, "page", "", false, place);
  }
  protected override renderPanel(): void {
    this.drawn.push(this._info.awardedBit);
  }
  protected override handleGetRwd({ code }: netData.stClickOAItem): void {
    this.results.push(code);
  }
  get ui(): shengxingyouliUI {
    return this._ui;
  }
}

/** A hub with two families. */
class Hub extends ActFrameManager<xianshizhuUI> {
  constructor() {
    super(xianshizhuUI, "hub", "", false);
  }
  override get MainID() {
    return [91, 92];
  }
  override get ButtonID() {
    return BUTTON;
  }
  override get RdType() {
    return DOT;
  }
  /**
   * Without a screen there is no list yet, hence the optional result.
   */
  override get ActList() {
    return this._ui?.listTab;
  }
}

startScreens();
const entrance = vi.fn();
// Calls for the entrance button land in the spy, where tests read the last state that was set.
standIn({ actEntranceManager: { setBtnState: entrance, hideByCmder() {} } });
const message = vi.spyOn(SendMsgTools, "message");
world.data.srvSysSec = now;

/**
 * Fields in more come last and so win over the defaults. The pictures carry the mainID, as in
 * bg_101.png, which lets a test see whose picture is shown.
 */
const act = (mainID: number, type: number, subType: number, rankID: number, more = {}) => ({
  ...{ mainID, type, subType, rankID, name: `活动${mainID}`, btnRes: `tab_${mainID}.png`, picRes: `bg_${mainID}.png` },
  ...more,
});
// Tabs are expected by rising rankID: 201 with 5, then 102 with 10, then 101 with 30. Rows 102 and
// 103 are of the same kind, but only 102 has an openLev. Rows 104 and 106 hook onto 105.
giveTables(
  tableFor(
    "mydb_huodongzhu_tbl_utf8",
    ActivityMainTpl,
    act(101, 91, 1, 30),
    act(102, 91, 2, 10, { openLev: 30 }),
    act(103, 91, 2, 20),
    act(104, 91, 3, 40, { hook: 105 }),
    act(105, 91, 5, 50),
    act(106, 91, 6, 60, { hook: 105 }),
    act(201, 92, 1, 5),
  ),
  tableFor("mydb_huodongzi_tbl", ActivitySubTpl, { id: 1, mainID: 101, subID: 1, limitCnt: 1 }),
);

let hub: Hub;
let page: Page;
beforeEach(() => {
  // Well above the openLev of 30, so that levels matter only in tests that change this.
  world.data.wealth.sv(6, 50);
  RDBinder.clearTip(DOT);
  hub = create(Hub);
  page = create(Page, 91, 1, hub);
  tell(BASE_LOADED);
  answer("28.4", { infos: [{ mainid: 91 }, { mainid: 92 }] });
  // Drops what the setup itself has caused, so that a test sees just its own messages and
  // requests.
  message.mockClear();
  takeRequests();
  // Vitest runs the returned function after the test. Without it the hub and page of earlier tests
  // would go on hearing notices and answer along with the new ones.
  return () => {
    hub.closeMe();
    for (const manager of [hub, page]) for (const name of manager.getNoticeList()) manager.unregisterNotice(name);
  };
});

/**
 * Answers for one family. Even ids carry a dot, so 102 has one and 101 has none; without ids the
 * family answers that nothing runs.
 */
const runs = (mainid: number, ...subids: number[]) =>
  answer("28.20", { mainid, infos: subids.map(subid => ({ subid, isopen: 1, hasdot: Number(subid % 2 === 0) })) });
/**
 * Writes a tab as its mainID, with an exclamation mark for a dot, as in "102!".
 */
const tabs = () => (screenOf(hub).listTab.array as TabEntry[]).map(({ tpl, dot }) => `${tpl.mainID}${dot ? "!" : ""}`);

test("tabs come when all families have answered, the first one opens and asks for its activity", () => {
  open(hub);
  expect(takeRequests()).toEqual([91, 92].map(mainid => ["28.11", { mainid }]));
  runs(91, 101, 102);
  expect(tabs()).toEqual([]);
  runs(92, 201);
  expect(tabs()).toEqual(["201", "102!", "101"]);
  // The first tab is 201, which has no page here, so Page stays closed until its own tab is asked
  // for.
  expect([page.isOpen, RDBinder.tipType(DOT)]).toEqual([false, true]);
  hub.openByType(91, 1);
  pass(100);
  expect([page.isOpen, takeRequests()]).toEqual([true, [["28.21", { mainid: 91, subid: 101 }]]]);
});

test("a server that says nothing of a family that doesn't run, or of what a claim has changed, holds nothing up", () => {
  open(hub);
  runs(91, 101);
  // Family 92 stays silent; after this time the hub goes on with what it has.
  pass(2000);
  expect([tabs(), page.isOpen]).toEqual([["101"], true]);
  const details = { mainid: 91, subid: 101, begintime: now, duretime: 7 };
  answer("28.22", details);
  // After a claim the page waits for new details. If they come by themselves it asks nothing,
  // otherwise it asks for them once within the 1.5 seconds.
  for (const isTold of [true, false]) {
    ask("28.12", { mainid: 101, subid: 1 });
    takeRequests();
    answer("28.12", { mainid: 101, subid: 1 });
    if (isTold) answer("28.22", details);
    pass(1500);
    expect(takeRequests()).toEqual(isTold ? [] : [["28.21", { mainid: 91, subid: 101 }]]);
  }
});

// Row 103 has no openLev of its own, but 102 comes first in kind 2 and demands 30, so at 29 the
// tab stays away.
test("the first row of a kind says from which level on it is seen, whichever row runs", () => {
  open(hub);
  world.data.wealth.sv(6, 29);
  runs(91, 103);
  runs(92);
  expect(tabs()).toEqual([]);
});

test("a tab that waits for a level comes with it, and what the player looks at stays", () => {
  world.data.wealth.sv(6, 10);
  open(hub);
  runs(91, 101, 102);
  runs(92);
  expect(tabs()).toEqual(["101"]);
  world.data.wealth.sv(6, 30);
  tell("masterLevelChange", {}, true);
  expect(tabs()).toEqual(["102!", "101"]);
  // The new tab takes place 0 and moves 101 to place 1, so the selection must follow the activity
  // and not the index.
  expect((screenOf(hub).listTab.selectedItem as TabEntry).tpl.mainID).toBe(101);
});

// 104 lends its dot to the tab of 105. When both run there is still one tab, and the dot is still
// that of 104, since 105 is odd and has none.
test("an activity under another one's tab stands in for it and lends it its dot", () => {
  open(hub);
  runs(92);
  runs(91, 104);
  expect(tabs()).toEqual(["105!"]);
  runs(91, 104, 105);
  expect(tabs()).toEqual(["105!"]);
});

test("a tab that was asked for waits for the answers, and a refused wish is forgotten", () => {
  hub.openByType(91, 1);
  pass(500);
  hub.openByType(91, 1);
  // The second wish comes while the answers are still due, so it must not be taken for an activity
  // that isn't running.
  expect(message).not.toHaveBeenCalled();
  runs(92, 201);
  runs(91, 101);
  pass(100);
  expect(page.isOpen).toBe(true);
  // Kind 5 belongs to 105, which doesn't run: the player gets a message and the open page stays.
  hub.openByType(91, 5);
  expect([message.mock.lastCall?.[0], page.isOpen]).toEqual(["活动未开启", true]);

  hub.closeMe();
  answer("28.122", { blocktypes: [91] });
  // With its family blocked the wish doesn't open the hub. It must not come back later either:
  // after the block is lifted the hub opens on 201, and the page stays closed.
  hub.openByType(91, 1);
  expect([hub.isOpen, entrance.mock.lastCall]).toEqual([false, [BUTTON, false, hub]]);
  answer("28.122", {});
  expect(entrance.mock.lastCall).toEqual([BUTTON, true, hub]);
  open(hub);
  runs(91, 101);
  runs(92, 201);
  expect(page.isOpen).toBe(false);
});

test("what belongs under an activity that doesn't run shares one tab, and has none when that activity is blocked", () => {
  // No row has the id 0, so the first round blocks nothing in the table; the second blocks the
  // activity that both hooks lead to.
  for (const [blocked, expected] of [
    [0, ["105!"]],
    [105, []],
  ] as const) {
    answer("28.122", { blockids: [blocked] });
    open(hub);
    runs(91, 104, 106);
    runs(92);
    expect(tabs()).toEqual(expected);
    hub.closeMe();
  }
});

// 201 runs as well so that it takes the first place; with 101 alone the page would open even if
// the tab had been forgotten.
test("a hub that is closed while it is still loading forgets the tab", () => {
  hub.openByType(91, 1);
  expect(hub.isOpening).toBe(true);
  hub.closeMe();
  open(hub);
  runs(91, 101);
  runs(92, 201);
  pass(100);
  expect(page.isOpen).toBe(false);
});

// The first opening leaves two questions open. One answer for each family must do after the second
// opening, with no time passing.
test("answers that were lost with the connection hold nothing up", () => {
  open(hub);
  hub.closeMe();
  tell(SERVER_READY);
  open(hub);
  runs(91, 101);
  runs(92);
  expect(tabs()).toEqual(["101"]);
});

// The same without a new connection: closing the hub is enough to forget the old questions.
test("a question that was never answered holds nothing up", () => {
  open(hub);
  hub.closeMe();
  open(hub);
  runs(91, 101);
  runs(92);
  expect(tabs()).toEqual(["101"]);
});

test("an open hub asks again when the connection is back, and stays on its tab", () => {
  open(hub);
  hub.openByType(91, 1);
  // Twice, so that a second loss of the line is handled like the first. 201 stands first among the
  // tabs, so an open page shows that the selection was kept.
  for (let time = 0; time < 2; time++) {
    takeRequests();
    tell(SERVER_READY);
    expect(takeRequests()).toEqual([91, 92].map(mainid => ["28.11", { mainid }]));
    runs(91, 101);
    runs(92, 201);
    pass(100);
    expect(page.isOpen).toBe(true);
  }
  // another window has asked
  runs(91, 101, 102);
  pass(100);
  expect([page.isOpen, tabs()]).toEqual([true, ["201", "102!", "101"]]);
});

test("what has ended while the connection was lost gives way to the first tab, and at last to the town", () => {
  hub.openByType(91, 1);
  // Family 91 comes back with nothing, which ends the activity of the open page; the arguments are
  // what still runs in 92.
  const comeBack = (...left: number[]): void => {
    tell(SERVER_READY);
    runs(91);
    runs(92, ...left);
    pass(100);
  };
  pass(100);
  runs(91, 101);
  runs(92, 201);
  pass(100);
  expect(page.isOpen).toBe(true);
  comeBack(201);
  expect([page.isOpen, hub.ActList?.selectedIndex]).toEqual([false, 0]);
  // With no tab left the hub closes itself, and without a message.
  comeBack();
  expect([hub.isOpen, message.mock.calls]).toEqual([false, []]);
});

test("answers for a hub that was closed meanwhile open no page", () => {
  open(hub);
  hub.closeMe();
  // Removes the questions from the opening, so that the last check would see a request for
  // details.
  takeRequests();
  runs(91, 101);
  runs(92);
  pass(100);
  expect([page.isOpen, takeRequests()]).toEqual([false, []]);
});

// Of the values with dottype 1 only 92 belongs to this hub, and a later list without it puts the
// dot out. After a 28.4 that names just 91, a page's dot for 92 doesn't light the hub's.
test("dots follow the server and the pages, also those of families that don't run", () => {
  answer("28.10", { dottype: 2, values: [91] });
  expect(RDBinder.tipType(DOT)).toBe(false);
  answer("28.10", { dottype: 1, values: [7, 92] });
  expect(RDBinder.tipType(DOT)).toBe(true);
  answer("28.10", { dottype: 1, values: [7] });
  expect(RDBinder.tipType(DOT)).toBe(false);
  open(hub);
  runs(91, 101);
  runs(92);
  hub.updateSubActTip(91, 1, true);
  expect([tabs(), RDBinder.tipType(DOT)]).toEqual([["101!"], true]);
  answer("28.4", { infos: [{ mainid: 91 }] });
  hub.updateSubActTip(92, 1, true);
  expect(RDBinder.tipType(DOT)).toBe(false);
});

test("a page takes only what belongs to its activity, and counts down to its end", () => {
  open(hub);
  runs(91, 101);
  runs(92);
  const details = { mainid: 91, subid: 101, begintime: now, duretime: 7 };
  pass(100);
  // Details with an error code, for another activity or for another family must each leave the
  // page undrawn.
  for (const other of [{ thecode: 4 }, { subid: 103 }, { mainid: 92 }]) answer("28.22", { ...details, ...other });
  expect(page.drawn).toEqual([]);
  // One day of seven is over, so the label reads six days and no hours.
  world.data.srvSysSec = now + 86_400;
  answer("28.22", { ...details, awardedBit: 5 });
  expect([page.drawn, page.ui.labTickAct.text, page.ui.imgBG.skin]).toEqual([[5], "6天00小时", "ui/common/bg_101.png"]);
  answer("28.12", { mainid: 103, code: 2 });
  answer("28.12", { mainid: 101, code: 21 });
  expect(page.results).toEqual([21]);
  tell("28.29");
  expect([hub.isOpen, page.isOpen]).toEqual([false, false]);
});

test("an open page asks again when a payment has come in and nothing else is told", () => {
  open(hub);
  runs(91, 101);
  runs(92);
  pass(100);
  takeRequests();
  tell("updateChargeData", {}, true);
  // The question comes with a delay, as after a claim, and a closed page doesn't ask.
  pass(1500);
  expect(takeRequests()).toEqual([["28.21", { mainid: 91, subid: 101 }]]);
  hub.closeMe();
  tell("updateChargeData", {}, true);
  pass(1500);
  expect(takeRequests()).toEqual([]);
});

test("a tab is dressed once, however often it is seen", () => {
  for (let time = 0; time < 2; time++) {
    open(hub);
    runs(91, 101);
    runs(92);
    hub.closeMe();
  }
  // Two earlier openings have dressed the tab already; dressing it again would add a second child
  // of the same name.
  const [cell] = open(hub).listTab.cells;
  expect(cell.children.filter(({ name }) => name === "icon2")).toHaveLength(1);
});

test("the hub's own countdown changes its words as the end comes near", () => {
  const { labTime } = open(hub);
  // Gives false for a hidden label, which is how the times 0 and -5 are expected.
  const shows = (left: number) => {
    hub.Time = left;
    return labTime.visible && labTime.text;
  };
  const { minute, hour, day } = inSeconds;
  expect([2 * day, 1.5 * hour, 2 * minute, 0, -5].map(shows)).toEqual([
    "2天00小时",
    "01小时30分钟",
    "02分钟00秒",
    false,
    false,
  ]);
});
