/*
 * Plays whole guides on the window of the warehouse: a test writes steps into the guide table,
 * pushes the guide, lets time pass and taps like a player. What counts is what can be seen from
 * outside, such as the words spoken, what a finger would touch, whether the close button was
 * pressed, and which guide or step is running. The tests share one guide manager, one player and
 * one window, so each begins by ending the guides left over and opening the window again.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import type { Container } from "#engine/Container";
import { TabBar } from "#engine/controls/TabBar";
import { pointer } from "#engine/Pointer";
import { stage } from "#engine/Stage";
import { warehouse } from "#server/features/warehouse";
import { SysRef } from "#sys/SysRef";
import { open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { giveTables, tableFor } from "#test/kit/tables";
import { joinWorld } from "#test/kit/world";
import type { cangkuUI } from "#ui/cangkuUI";
import type { zhandou2UI } from "#ui/zhandou2UI";
import { ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { MapSwitchTool } from "../Others/MapSwitchTool";
import { ReconnectTip } from "../Others/ReconnectTip";
import "../vault/VaultManager";
import "./GuideManager";
import { GuideSpeakPanel } from "./GuideSpeakPanel";
import { GuideTpl } from "./GuideTpl";
import { GuideType } from "./GuideType";
import { LittleFairy } from "./LittleFairy";
import { Spotlight } from "./Spotlight";
import { SysTipBubble } from "./SysTipBubble";

const { SPEAK, CLICK, USE_BAG_ITEM, SELECT_LIST_ITEM, CLICK_LIST_ITEM, SELECT_FELLOW_CANDI } = GuideType;
/**
 * The waits for the manager to take its next steps are counted in this.
 */
const tick = 100;
const pill = 703001;
const scroll = 703011;

startScreens();
const server = joinWorld(warehouse);
const checkAwaitSysGuide = vi.fn();
standIn({ funcopenManager: { sysAvailable: () => true, checkAwaitSysGuide } });
// Two items give the list the entries 0 and 1, which the tests on lists select and press.
server.change(player => {
  for (const item of [pill, scroll]) player.warehouse.add(item, 1);
});
const guides = SysRef.guideManager;
let screen: cangkuUI;
/**
 * Counts on through all tests, so that no guide gets the id of an earlier one.
 */
let last = 0;

/**
 * The keys are the columns of the guide table, so a misspelt one doesn't compile.
 */
type Step = Partial<Record<keyof (typeof GuideTpl)["columns"], string | number>>;

/** Makes guides out of their steps; gives their ids. */
function write(...all: Step[][]): number[] {
  const ids = all.map(() => ++last);
  // Steps are numbered from 1 in the order given and take place in the warehouse, unless they say
  // otherwise. The guide's id comes last, so a step can't override it.
  const rows = all.flatMap((steps, index) =>
    steps.map((step, prog) => ({ prog: prog + 1, uiName: "cangku", ...step, guideID: ids[index] })),
  );
  giveTables(tableFor("mydb_yindao_tbl", GuideTpl, ...(rows as Record<string, string | number>[])));
  return ids;
}

/** Starts a guide with these steps. */
const start = (...steps: Step[]): void => guides.pushGuide(write(steps)[0]);
/** What is said at the moment. */
function words(): string | undefined {
  const panel = GuideSpeakPanel.getMe();
  return panel.isOpen ? (panel.uiLoader!.view as zhandou2UI).labContent.text : undefined;
}
const isPressed = vi.fn();
/** What a finger would touch at the middle of something. */
const touched = (control: Container) => {
  // The middle is turned into a point of the stage, because a hit test starts there; whatever
  // covers the control is found in its place.
  const { x, y } = control.localToGlobal({ x: control.width / 2, y: control.height / 2 });
  return stage.hitTest(x, y);
};
/**
 * Known by its distance from the right edge; undefined when the spotlight holds no such button,
 * which differs from one that is there but still hidden.
 */
const skipButton = () => Spotlight.getMe().children.find(({ right }) => right === 22);
/** Longer than the second of two quick taps may take. */
const breath = 500;

beforeEach(() => {
  // One end isn't enough: a guide that waits may start once the running one is over.
  while (guides.curGuide) {
    guides.terminateCurGuide();
    pass(2 * tick);
  }
  screen = open(SysRef.vault);
  isPressed.mockClear();
  // A step that asks for a selection is passed over when the entry is selected already, so nothing
  // may stay selected from an earlier test.
  screen.listItems.selectedIndex = -1;
  screen.btnClose.on("click", isPressed, isPressed);
});

test("somebody speaks: one click ends one line, wherever it goes; others end by themselves", () => {
  const line = (text: string, more: Step = {}): Step => ({ type: SPEAK, words: text, forceGuide: 1, ...more });
  // the steps run by their numbers
  start(line("二", { prog: 2 }), line("一", { prog: 1 }), line("三", { prog: 3, forceGuide: 0, toNextCD: 2000 }));
  pass(500);
  expect(words()).toBe("一");
  // A forced line stays for the whole minute. Had it ended by itself, the second would be up now,
  // and the tap would lead on to the third.
  pass(60_000);
  pointer.tap(300, 1000);
  pass(2 * tick);
  expect(words()).toBe("二");
  expect(SysTipBubble.getMe().visible).toBe(false);
  pointer.tap(5, 5);
  pass(2 * tick);
  expect(words()).toBe("三");
  // The third line isn't forced and has a time of 2000, so it goes without a tap; the ticks leave
  // room for the guide to end after it.
  pass(2000 + 3 * tick);
  expect([words(), guides.curGuide, SysTipBubble.getMe().visible]).toEqual([undefined, undefined, true]);
  expect(checkAwaitSysGuide).toHaveBeenCalled();
});

// The skip button is made with the step but stays hidden for 3000: it is still unseen after 1000
// and can be tapped after 3100. Skipping ends the guide without pressing the button that the step
// points at.
test("a forced step leaves nothing else to press; it can be skipped after a while", () => {
  start({ type: CLICK, compName: "btnClose", forceGuide: 1, showSkipT: 3000, bbWords: "点这里" });
  expect(guides.curGuide?.curProg).toMatchObject({ isForce: true, waitingOper: true });
  pass(1000);
  expect(touched(screen.btnClose)).toBe(screen.btnClose);
  // The list lies open on the same window, yet a finger at its middle must not reach it.
  expect(screen.contains(touched(screen.listItems))).toBe(false);
  expect(skipButton()?.visible).toBe(false);
  pass(2100);
  tap(skipButton()!);
  pass(2 * tick);
  expect([guides.curGuide, skipButton(), LittleFairy.getMe().onStage]).toEqual([undefined, undefined, false]);
  pass(breath);
  expect(screen.contains(touched(screen.listItems))).toBe(true);
  expect(isPressed).not.toHaveBeenCalled();
});

test("the second of two quick taps presses nothing", () => {
  start({ type: CLICK, compName: "btnClose", forceGuide: 1 });
  pass(breath);
  // The point is taken once, before the first tap, since that tap closes the window and both must
  // land on the same spot.
  const { x, y } = screen.btnClose.localToGlobal({ x: 20, y: 20 });
  pointer.tap(x, y);
  // Well within the breath of 500, so the second tap still counts as part of a double tap.
  pass(200);
  pointer.tap(x, y);
  expect(isPressed).toHaveBeenCalledOnce();
  pass(breath);
  expect(SysRef.vault.isOpen).toBe(false);
});

// The spotlight would cover the question's buttons, so it has to give way while the box is open
// and come back afterwards, with the step still waiting for its press.
test("a question that comes up in a forced step can be answered; then the step goes on", () => {
  start({ type: CLICK, compName: "btnClose", forceGuide: 1 });
  pass(breath);
  const box = MessageBox.showMsg("现在去吗？");
  pass(breath);
  expect(Spotlight.getMe().visible).toBe(false);
  tap(screenOf(box).btnConfirm);
  pass(breath);
  expect([box.isOpen, Spotlight.getMe().visible, guides.curGuide?.curProg?.waitingOper]).toEqual([false, true, true]);
});

test("what is folded away beside the page is pointed at once it is back", () => {
  const isShown = () => guides.curGuide?.curProg?.waitingOper;
  // Far above the stage: the button still exists, but there is nothing to point at, so the step
  // must not begin to wait for a press.
  screen.btnClose.y -= 2000;
  start({ type: CLICK, compName: "btnClose", forceGuide: 1 });
  pass(breath);
  expect(isShown()).toBe(false);
  screen.btnClose.y += 2000;
  pass(breath);
  expect(isShown()).toBe(true);
});

// The step has a time of 5000: nothing is pressed after 4900, and after 5400 the button has been
// pressed exactly once and the next step speaks.
test("what the player doesn't press is pressed for him", () => {
  start({ type: CLICK, compName: "btnClose", toNextCD: 5000 }, { type: SPEAK, words: "好", forceGuide: 1 });
  pass(4900);
  expect(isPressed).not.toHaveBeenCalled();
  pass(500);
  expect(isPressed).toHaveBeenCalledOnce();
  expect(words()).toBe("好");
});

test("a newer guide ends the one that runs with all of its step, and comes after those that wait", () => {
  // Three guides that the table knows, and an id that it doesn't.
  const [third, fourth, fifth, unknown] = [
    ...write(
      [{ type: CLICK, compName: "btnClose", forceGuide: 1, toNextCD: 3000 }],
      [{ type: SPEAK, words: "四", forceGuide: 1 }],
      [{ type: SPEAK, words: "五", forceGuide: 1 }],
    ),
    999_999,
  ];
  guides.pushGuide(third);
  guides.pushGuide(fourth);
  guides.pushGuide(fifth);
  expect(skipButton()).toBeUndefined();
  pass(1000);
  expect(words()).toBe("四");
  // Now 4000 have passed since the third guide was cut off, more than the 3000 after which its
  // step would have pressed the button. That it wasn't pressed shows that the step's timer ended
  // with the guide.
  pass(3000);
  expect(isPressed).not.toHaveBeenCalled();
  guides.terminateCurGuide();
  pass(5 * tick);
  expect(words()).toBe("五");
  guides.terminateCurGuide();
  pass(3 * tick);
  // A guide without rows is finished from the start, so it must not become the current one.
  guides.pushGuide(unknown);
  expect(guides.curGuide).toBeUndefined();
});

test("new functions are shown one by one, when the player has come back and nothing else happens", () => {
  const step: Step = { type: CLICK, compName: "btnClose", guideType: 2 };
  // Type 2 marks the guides that show a new function. The third has the same click as a task of
  // type 1, which may cut in on them.
  const [first, second, task] = write(
    [{ type: SPEAK, words: "新的", guideType: 2, forceGuide: 1 }, step],
    [step],
    [step].map(row => ({ ...row, guideType: 1 })),
  );
  const shown = () => guides.curGuide?.guideID;
  const comeBack = () => tell("uiMapChange", undefined, true);
  // Three things have to come together: the player is in the right place, the window of the next
  // click is open, and nothing else is running. They are granted one after the other.
  const place = vi.spyOn(MapSwitchTool, "isInAct").mockReturnValue(false);
  comeBack();
  for (const guide of [first, second]) guides.pushGuide(guide);
  pass(5000);
  expect(shown()).toBeUndefined();
  place.mockReturnValue(true);
  // The first guide begins with a line, which could be spoken anywhere, but a guide looks past its
  // lines to the next click, and that needs the window.
  SysRef.vault.closeMe();
  pass(5000);
  expect(shown()).toBeUndefined();
  screen = open(SysRef.vault);
  pass(1500);
  expect([shown(), words()]).toEqual([first, "新的"]);
  // a task comes first; what it cuts off is shown again
  guides.pushGuide(task);
  pass(breath);
  expect(shown()).toBe(task);
  for (const next of [first, second]) {
    // The end of one guide isn't enough to start the next of this type; only coming back is. The
    // first returns before the second, although the task had cut it off.
    guides.terminateCurGuide();
    pass(5000);
    expect(shown()).toBeUndefined();
    comeBack();
    pass(2000);
    expect(shown()).toBe(next);
  }
  place.mockRestore();
});

test("every new level brings its guide", () => {
  const push = vi.spyOn(guides, "pushGuide").mockReturnValue();
  const headings = ["索引", "触发引导id"];
  // Level 10 names guide 100, 11 names 110, 12 names none and 13 names 130.
  const levels = [10, 11, 12, 13].map(level => [String(level), String(level === 12 ? 0 : level * 10)]);
  giveTables({ name: "mydb_exp_tbl", headings, records: levels });
  // A rise by 3 up to 13 passes through 11, 12 and 13, so 10 must not bring its guide again. The 0
  // of level 12 is pushed like the others.
  tell("masterLevelChange", { finalValue: 13, changed: 3 }, true);
  // News without a change of level pushes nothing.
  tell("masterLevelChange", undefined, true);
  expect(push.mock.calls).toEqual([[110], [0], [130]]);
  push.mockRestore();
});

test("entries are selected and pressed in their lists", () => {
  const list = screen.listItems;
  const end: Step = { type: SPEAK, words: "完", forceGuide: 1 };
  start({ type: SELECT_LIST_ITEM, compName: "listItems", selectIndex: 1 }, end);
  pass(500);
  // The wrong entry must not end the step.
  list.selectedIndex = 0;
  pass(500);
  expect(words()).toBeUndefined();
  list.selectedIndex = 1;
  pass(500);
  expect(words()).toBe("完");
  // what is selected already needn't be shown
  start({ type: SELECT_LIST_ITEM, compName: "listItems", selectIndex: 1 }, end);
  pass(5 * tick);
  expect(words()).toBe("完");

  const tabs = Object.assign(new TabBar(), { labels: "甲,乙" });
  // A step finds its control by name on the window, so the tabs have to be a property of it as
  // well as a child.
  Object.assign(screen, { tabs });
  screen.addChild(tabs);
  start({ type: SELECT_LIST_ITEM, compName: "tabs", selectIndex: 1, toNextCD: 1000 }, end);
  pass(2000);
  expect([tabs.selectedIndex, words()]).toEqual([1, "完"]);
  tabs.destroy();

  // The entries get the ids 7 and 9. This kind of step looks for the id given as selectIndex, so 9
  // leads to the entry at index 1; taken as an index it would find nothing.
  for (const [index, entry] of list.array.entries()) Object.assign(entry as object, { id: 7 + 2 * index });
  start({ type: SELECT_FELLOW_CANDI, compName: "listItems", selectIndex: 9, toNextCD: 1000 }, end);
  list.selectedIndex = 0;
  pass(2000);
  expect([list.selectedIndex, words()]).toEqual([1, "完"]);

  for (const step of [
    { type: USE_BAG_ITEM, itemID: scroll },
    { type: CLICK_LIST_ITEM, compName: "listItems", selectIndex: 1, cellItem: list.cells[1].children[0].name },
  ]) {
    start(step, end);
    pass(5 * tick);
    expect(words()).toBeUndefined();
    // An item is used by a click on its cell, while the other step names a part inside the cell
    // and waits for a click on that.
    (step.itemID ? list.cells[1] : list.cells[1].children[0]).event("click");
    pass(5 * tick);
    expect(words()).toBe("完");
  }
});

// After 21 seconds of searching the guide counts as waiting long and the hand rests; after 61 it
// has given up.
test("a guide waits a minute for its control; it ends, or goes on, when that leaves", () => {
  start({ type: CLICK, compName: "btnNowhere" });
  pass(21_000);
  expect([guides.curGuide?.longWaiting, LittleFairy.getMe().resting]).toEqual([true, true]);
  pass(40_000);
  expect(guides.curGuide).toBeUndefined();
  // When the control leaves with its window, 0 ends the guide and 1 goes on to the line.
  for (const close2Next of [0, 1]) {
    screen = open(SysRef.vault);
    start({ type: CLICK, compName: "btnClose", close2Next }, { type: SPEAK, words: "走吧", forceGuide: 1 });
    pass(500);
    SysRef.vault.closeMe();
    pass(1000);
    expect(words()).toBe(close2Next ? "走吧" : undefined);
  }
});

test("a guide follows a player who was quicker than the hand", () => {
  // The first button doesn't exist, while that of the second step is there from the start. The
  // guide has to move on by itself, or the tap would end nothing and the first step would go on
  // searching.
  start({ type: CLICK, compName: "btnNowhere", close2Next: 1 }, { type: CLICK, compName: "btnClose" });
  pass(500);
  expect(LittleFairy.getMe().onStage).toBe(false);
  pass(1000);
  tap(screen.btnClose);
  pass(3 * tick);
  expect(guides.curGuide).toBeUndefined();
});

test("a window that opens late is shown from its first step on", () => {
  SysRef.vault.closeMe();
  // The list hasn't left, it just hasn't come yet, so close2Next must not skip the first step.
  // Once the window opens, the list can be touched and the button of the second step can't.
  start({ type: CLICK, compName: "listItems", close2Next: 1, forceGuide: 1 }, { type: CLICK, compName: "btnClose" });
  pass(2000);
  screen = open(SysRef.vault);
  pass(1000);
  expect(screen.listItems.contains(touched(screen.listItems)!)).toBe(true);
  expect(touched(screen.btnClose)).not.toBe(screen.btnClose);
});

test("the hand flies from one screen to another and follows what it points at", () => {
  const fairy = LittleFairy.getMe();
  const place = () => fairy.localToGlobal({ x: 0, y: 0 });
  fairy.hilightTarget(screen, screen.btnClose);
  pass(600);
  const before = place();
  // The hand moves to another layer here, and its place on the stage must stay the same at that
  // moment, or it would jump before it flies.
  fairy.hilightTarget(ACGRender.myTips, screen.listItems, 10, 20);
  expect(place()).toEqual(before);
  pass(600);
  const { listItems } = screen;
  // The hand aims at the middle of its target, moved by the 10 and 20 passed above.
  const aim = listItems.localToGlobal({ x: listItems.width / 2 + 10, y: listItems.height / 2 + 20 });
  expect(place()).toEqual(aim);
  listItems.x += 30;
  pass(50);
  expect(place().x).toBeCloseTo(aim.x + 30);
  listItems.x -= 30;
  const seen = [false, true].map(isShown => {
    screen.visible = isShown;
    pass(50);
    return fairy.visible;
  });
  expect(seen).toEqual([false, true]);
  SysRef.vault.closeMe();
  pass(500);
  expect(fairy.visible).toBe(false);
  // No guide is running that would put the hand away at its end.
  fairy.hide();
});

test("a lost line can be taken up again in the middle of a forced step", () => {
  start({ type: CLICK, compName: "btnClose", forceGuide: 1 });
  pass(300);
  const tip = ReconnectTip.getMe();
  tip.openMe();
  // Only the tap is to be seen getting through; nothing is sent.
  const reconnect = vi.spyOn(tip, "sendReconnect").mockReturnValue();
  tap(screenOf(tip).sureBtn);
  expect(reconnect).toHaveBeenCalledTimes(1);
  tip.closeMe();
});

test.each([
  ["letters that he has read", "btnMail", (needs: boolean) => ({ mailManager: { hasNews: needs } })],
  ["slow battles", "btnSpeed", (needs: boolean) => ({ combatInfoManager: { speed: { chosen: needs ? 0 : 1 } } })],
  ["targets that he knows", "btnDailyTask", (needs: boolean) => ({ dailyTaskManager: { hasClaimed: !needs } })],
])("nobody is led to %s", (_, compName, managers) => {
  open(SysRef.vault);
  // Without the need the step is in vain and the guide ends at once. With it the guide keeps
  // running, even if it is still looking for the button.
  for (const needs of [false, true]) {
    standIn(managers(needs));
    start({ type: CLICK, compName });
    pass(2 * tick);
    expect(Boolean(guides.curGuide)).toBe(needs);
  }
});

test("the ways out of a battle are shown when it is over", () => {
  const field = { combating: false };
  standIn({ combatChlgManager: { curField: field } });
  // The window of the warehouse stands in for the bar, so its close button can be pointed at as
  // one of the ways.
  const bar = vi.spyOn(ManagerBase, "getOpenedUI").mockReturnValue(screen);
  start({ type: CLICK, uiName: "zhujiemianxia", compName: "btnClose" });
  const points = [false, true, false].map(fights => {
    field.combating = fights;
    // Longer than the minute after which a searching guide gives up. The hand returns after the
    // battle only because the step was put back among those to be done.
    pass(70_000);
    return LittleFairy.getMe().onStage;
  });
  expect(points).toEqual([true, false, true]);
  const lines = [true, false].map(fights => {
    field.combating = fights;
    // In battle even the line is held back, since the next click after it is on the bar.
    start(
      { type: SPEAK, words: "出发", forceGuide: 1 },
      { type: CLICK, uiName: "zhujiemianxia", compName: "btnClose" },
    );
    pass(500);
    return words();
  });
  expect(lines).toEqual([undefined, "出发"]);
  bar.mockRestore();
  standIn({ combatChlgManager: undefined });
});

test("nobody is led home for a reward that he hasn't earned yet", () => {
  // The way home is judged by what follows it: a reward not yet earned makes the first step vain
  // too.
  const steps = [
    { type: CLICK, uiName: "zhujiemianxia", compName: "btnHome" },
    { type: GuideType.CLAIM_QUEST, compName: "btnClose" },
  ];
  standIn({ mainTaskManager: { isFinished: false } });
  open(SysRef.vault);
  start(...steps);
  pass(2 * tick);
  expect(guides.curGuide).toBeUndefined();
  start(steps[1]);
  pass(2 * tick);
  expect(guides.curGuide).toBeUndefined();
  standIn({ mainTaskManager: { isFinished: true } });
  // The button of the reward is there already, so the step that leads home is dropped, and the one
  // that waits now is the second.
  start(...steps);
  pass(3 * tick);
  expect(guides.curGuide?.curProg?.waitingOper).toBe(true);
});

test("nobody is shown the way to where he is, also when a lost line has just come back", () => {
  const bar = vi.spyOn(ManagerBase, "getOpenedUI").mockReturnValue(screen);
  const tip = ReconnectTip.getMe();
  // The tip is up before the guide starts, so the first step comes due while the line is lost.
  tip.openMe();
  start(
    { type: CLICK, uiName: "zhujiemianxia", compName: "btnClose" },
    { type: CLICK_LIST_ITEM, compName: "listItems" },
  );
  pass(500);
  tip.closeMe();
  pass(500);
  // The close button could have been shown, as the bar is stood in for. The step is gone because
  // the list that comes after it is already in sight.
  expect(guides.curGuide?.curProg?.row.compName).toBe("listItems");
  bar.mockRestore();
});
