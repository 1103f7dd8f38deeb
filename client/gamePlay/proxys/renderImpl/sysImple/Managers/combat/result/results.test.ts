/*
 * Tests the three windows that end a battle: defeat, victory and rewards. They share one battle
 * field, registered for two kinds of battle, whose checkCloseFieldRelative is replaced by a spy;
 * its calls tell how often a battle was handed back and whether the player returns. Time is moved
 * on by hand with pass, so countdowns of several seconds run at once. The windows are single
 * instances that keep state from one test to the next, which is why they are closed before each
 * test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import { create } from "#engine/create";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { startAvatars } from "#test/kit/battle";
import { startPlayer } from "#test/kit/player";
import { open, pass, screenOf, standIn, startScreens, tap } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import { ItemTool } from "../../item/ItemTool";
import { GameAction } from "../../Others/GameAction";
import { MapActType } from "../../Others/MapActType";
import "../adventure/StageRwdManager";
import { CombatFieldBase } from "../CombatFieldBase";
import { ChlgFailPanel } from "./ChlgFailPanel";
import { ChlgRwdPanel } from "./ChlgRwdPanel";
import { ChlgSucPanel } from "./ChlgSucPanel";

const { DAILY_INS, PRACTICE_TOWER } = MapActType;
const place = 10_003;

startScreens();
startPlayer();
giveGameTables();
startAvatars();
/**
 * The ids of the functions that count as open. The set is shared: what the first test adds stays
 * open for those after it.
 */
const functions = new Set<number>();
standIn({ funcopenManager: { sysAvailable: (id: number) => functions.has(id) } });

const field = create(CombatFieldBase);
const goBack = vi.spyOn(field, "checkCloseFieldRelative").mockImplementation(() => {});
for (const kind of [DAILY_INS, PRACTICE_TOWER]) SysRef.combatChlgManager.registerChlgField(kind, field);

const [lost, won, rewarded] = [ChlgFailPanel.getMe(), ChlgSucPanel.getMe(), ChlgRwdPanel.getMe()];
/**
 * Builds the text form of a reward list: a count of 2 gives "703001_1|703001_1", which is split
 * into two items.
 */
const items = (count: number) => ItemTool.splitAsItems(Array.from({ length: count }, () => "703001_1").join("|"));

beforeEach(() => {
  // Closing comes before clearing the spy, as a window left open by the last test may hand its
  // battle back here, and that call must not count in the next test.
  for (const panel of [lost, won, rewarded]) panel.closeMe();
  goBack.mockClear();
});

test("a defeat shows the four nearest ways that are open, and leads there", () => {
  const names = () => screenOf(lost).listStronger.cells.map(cell => (cell.getChildByName("labName") as Label).text);
  // At level 0 no way is offered and the whole box is hidden; level 1 together with the three open
  // functions gives four.
  world.data.wealth.sv(WealthType.LEVEL, 0);
  lost.showPanel(DAILY_INS, place);
  const { boxStronger, labMapType } = screenOf(lost);
  expect([names(), boxStronger.visible, labMapType.text]).toEqual([[], false, "当前战斗：偷笋小路"]);
  lost.closeMe();
  world.data.wealth.sv(WealthType.LEVEL, 1);
  for (const id of [26, 57, 78]) functions.add(id);
  // Without an instance there is no battle to name, so the label is expected to be empty.
  lost.showPanel(DAILY_INS);
  expect([names(), screenOf(lost).labMapType.text]).toEqual([["英雄升级", "招募英雄", "激活阵法", "合成装备"], ""]);
  const go = vi.spyOn(GameAction, "doAction").mockImplementation(() => true);
  tap(screenOf(lost).listStronger.cells[1]);
  expect(go).toHaveBeenCalledWith(55);
});

test("each end hands the battle back once, and says whether the player returns", () => {
  const closings: [() => void, boolean][] = [
    [() => tap(screenOf(lost).btnConfirm), false],
    [() => tap(screenOf(lost).btnBack2Sys), true],
    // it remembers the last answer
    [() => pass(10_500), true],
  ];
  for (const [close, returns] of closings) {
    lost.showPanel(DAILY_INS, place);
    pass(600);
    close();
    expect([lost.isOpen, goBack.mock.calls]).toEqual([false, [[returns]]]);
    goBack.mockClear();
  }
  lost.showPanel(DAILY_INS, place);
  won.showInfo(1, 0, 0, items(7), place, DAILY_INS);
  const { btnConfirm } = screenOf(won);
  // The victory closes the defeat that is still open, which hands back with true, the answer left
  // over from the last round of the loop.
  expect([lost.isOpen, won.isOpen, goBack.mock.calls]).toEqual([false, true, [[true]]]);
  tap(btnConfirm);
  expect(goBack.mock.calls).toEqual([[true], [false]]);
});

test.each([
  ["a defeat", lost, () => lost.showPanel(DAILY_INS, place)],
  ["a victory", won, () => won.showInfo(1, 0, 0, items(1), place, DAILY_INS)],
  ["rewards", rewarded, () => rewarded.showPanel({}, DAILY_INS, false, place)],
])("nobody is led away from a window that he has opened over %s", (_name, result, show) => {
  show();
  pass(600);
  // This window opens after the result and so lies over it; the 25 seconds that follow exceed the
  // countdowns of 5 and 10 seconds, yet nothing may close.
  open(SysRef.stageRwdManager);
  pass(25_000);
  expect([result.isOpen, SysRef.stageRwdManager.isOpen, goBack.mock.calls.length]).toEqual([true, true, 0]);
  SysRef.stageRwdManager.closeMe();
  // The countdown starts afresh: 4 seconds are less than the 5 of the rewards, while 4 + 7.5 =
  // 11.5 seconds are more than the 10 of a victory.
  pass(4000);
  expect(result.isOpen, "he has all the time again").toBe(true);
  pass(7500);
  expect([result.isOpen, goBack.mock.calls.length]).toEqual([false, 1]);
});

test("whoever is busy elsewhere when a defeat comes stays there until he taps", () => {
  const ends = [() => pass(10_500), () => tap(screenOf(lost).btnBack2Sys), () => pass(10_500)];
  for (const end of ends) {
    // Here the other window is open before the defeat comes, so the countdown does run out, unlike
    // in the test above.
    open(SysRef.stageRwdManager);
    lost.showPanel(DAILY_INS, place);
    pass(600);
    end();
  }
  // The third result is false although the tap before it answered true: when time runs out here,
  // the remembered answer isn't used.
  expect(goBack.mock.calls).toEqual([[false], [true], [false]]);
});

test("an old fight that the player watches meanwhile in the same place goes on", () => {
  // Both getters answer true, which makes the field look like one that is playing a recording.
  const watched = (["combating", "isRecorded"] as const).map(state => vi.spyOn(field, state, "get"));
  for (const state of watched) state.mockReturnValue(true);
  rewarded.showPanel({}, DAILY_INS, false, place);
  pass(6000);
  expect([rewarded.isOpen, goBack.mock.calls]).toEqual([false, []]);
  // far up in the tower the next floor would begin in its place
  const reqChaNextStage = vi.fn();
  // Floor 10 is far enough for the next challenge to start by itself, as the last test shows, so
  // only the watched fight holds it back.
  standIn({ practiceTower: { myInfo: { topfloor: 10 }, reqChaNextStage } });
  rewarded.showPanel({}, PRACTICE_TOWER, false, place);
  pass(6000);
  expect([rewarded.isOpen, reqChaNextStage.mock.calls]).toEqual([false, []]);
  // The field is shared, so the real getters must return before the next test.
  for (const state of watched) state.mockRestore();
});

test("a second defeat hands back the battle of the first, and tells of its own", () => {
  lost.showPanel(DAILY_INS);
  lost.showPanel(PRACTICE_TOWER, place);
  // One call, for the first defeat; the second is still open. Its label names the instance, which
  // the first was shown without.
  expect([goBack.mock.calls.length, screenOf(lost).labMapType.text]).toEqual([1, "当前战斗：偷笋小路"]);
});

test("whoever is still in the battle needs one button to leave it", () => {
  // Hides the outer place, the instance number, within this test; here it is the spy on the
  // current field.
  const place = vi.spyOn(SysRef.combatChlgManager, "curField", "get");
  // First nobody is in a battle and both buttons show; then the field is the current one and the
  // button back disappears.
  const buttons = [undefined, field].map(here => {
    place.mockReturnValue(here);
    lost.showPanel(DAILY_INS);
    const { btnBack2Sys, btnConfirm } = screenOf(lost);
    lost.closeMe();
    return [btnBack2Sys.visible, btnConfirm.visible];
  });
  expect(buttons).toEqual([
    [true, true],
    [false, true],
  ]);
  place.mockRestore();
});

test("rewards take one row or two, and a new result takes the place of the old one", () => {
  const size = () => [screenOf(rewarded).listRwd.width, screenOf(rewarded).listRwd.height];
  rewarded.showPanel({ rwds: items(2) }, DAILY_INS, false, place);
  const { spaceX } = screenOf(rewarded).listRwd;
  // Two cells of 106 make 212, with one gap between them.
  expect(size()).toEqual([212 + spaceX, 146]);
  rewarded.showPanel({ rwds: items(5) }, DAILY_INS, false, place);
  // Five items exceed the four columns: the width stops at 4 * 106 = 424 with three gaps, and the
  // height goes to two rows.
  expect(size()).toEqual([424 + 3 * spaceX, 292]);
  // The one call comes from the first result, closed by the second, which is still open.
  expect(goBack).toHaveBeenCalledOnce();
  expect(screenOf(rewarded).btnDone.label).toBe("确 定");
});

test("in the trial tower the next floor is challenged from here, by itself for those who are far", () => {
  const reqChaNextStage = vi.fn();
  const climb = (topfloor: number, maxFloor = false) => {
    standIn({ practiceTower: { myInfo: { topfloor }, maxFloor, reqChaNextStage } });
    rewarded.showPanel({}, PRACTICE_TOWER, false, place);
    const { btnNext, btnDone, labTime } = screenOf(rewarded);
    // Read before time passes, and without the seconds, so that only the wording is compared.
    const seen = [btnNext.visible, btnDone.label, labTime.text.replace(/\d+/, "")];
    // Exactly the patience of the rewards window, so its countdown ends within this step.
    pass(5000);
    return [...seen, reqChaNextStage.mock.calls.length];
  };
  // The spy is shared by the three climbs, so the last number is a running total: 0 on floor 9, 1
  // after floor 10, and still 1 where maxFloor leaves no next floor.
  expect(climb(9)).toEqual([true, "终止挑战", "秒后关闭", 0]);
  expect(climb(10)).toEqual([true, "终止挑战", "秒后自动挑战", 1]);
  expect(climb(10, true)).toEqual([false, "确 定", "秒后关闭", 1]);
});
