/*
 * Follows the main quest through its tracker, from the first task to the point where none is left.
 * Most tests change the player on the server and then tap the tracker, while the last two send
 * made-up task messages straight to the client. Guides and the ways to a task are replaced by
 * spies, so the tests see that they were asked for without anything opening. Time is moved by hand
 * to let rewards fly and land.
 */
import { afterEach, expect, test, vi } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { pointer } from "#engine/Pointer";
import { RankKind, rank } from "#server/feature";
import { ADVENTURE, lineUpsOf } from "#server/features/heroes/formations";
import { quest } from "#server/features/quest";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { answer, ask, pass, screenOf, standIn, startScreens, tap, tapAtOnce, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../funcOpen/FuncOpenManager";
import "../funEntrance/ActEntranManager";
import "../funEntrance/FunEntranceManager";
import { GameAction } from "../Others/GameAction";
import "../sound/SoundCtrl";
import "./MainTaskManager";

const SWORD = 710001;

const pushGuide = vi.fn();

startScreens();
standIn({ guideManager: { pushGuide } });
const server = joinWorld(role, ...heroFeatures, quest);
tell("baseLoadingOk");
tell("2.47");
const manager = SysRef.mainTaskManager;
const ui = screenOf(manager);
const look = () => [ui.labDesc.text, ui.labProTask.text, ui.labProTask.color];
/**
 * Records where a tap would lead without going there.
 */
const doAction = vi.spyOn(GameAction, "doAction").mockReturnValue(true);
const message = vi.spyOn(SendMsgTools, "message");

// rewards of one test don't fly through the next
afterEach(() => pass(1000));

test("the tracker leads to the task, and hands it in once it is done", () => {
  expect(look()).toEqual(["通关冒险第1关", "0/1", "#fa5050"]);
  tap(ui);
  expect(doAction).toHaveBeenCalledWith(2);
  ask("9.3", { taskid: 1001 });
  expect(message.mock.lastCall).toEqual(["任务尚未完成"]);

  server.change(player => rank(player, RankKind.STAGE, 3));
  pass(100);
  expect(look()).toEqual(["通关冒险第1关", "1/1", "#50bc83"]);
  // Counts the reward icons in flight: those on the tips layer that are visible.
  const flying = () => ACGRender.myTips.children.filter(child => child instanceof IconApe && child.visible).length;
  doAction.mockClear();
  // Both taps fall on a finished task. Only one hand-in may come of it, and the second must not
  // lead off to the next task.
  tap(ui, ui);
  pass(50);
  expect([look()[0], message.mock.lastCall, flying()]).toEqual(["招募1次英雄", ["任务完成"], 1]);
  tapAtOnce(ui);
  expect(doAction, "a quick second tap isn't meant for the next task").not.toHaveBeenCalled();
  pass(100);
  expect(flying()).toBe(2);
  pass(800);
  expect(flying()).toBe(0);
  // The task was handed in above and is no longer the player's, so the answer differs from the one
  // for an unfinished task.
  ask("9.3", { taskid: 1001 });
  expect(message.mock.lastCall).toEqual(["没有这个任务"]);
});

test("what was reached before a task was given counts at once", () => {
  server.change(player => {
    rank(player, RankKind.STAGE, 3);
    player.did("draw", 1, { type: 3 });
    for (let hero = 0; hero < 6; hero++) player.heroes.add(10305);
  });
  for (const _ of ["the first stage", "a draw"]) {
    // Gives the rewards of the last hand-in time to fly before the next press.
    pass(700);
    // what lies under the reward takes the press: nobody wants to know any more what it is
    const { x, y } = ui.imgIcon.localToGlobal({ x: 45, y: 45 });
    // The icon is 90 wide and high, so 45 is its middle. The press has to pass through it and
    // reach the tracker.
    pointer.tap(x, y);
  }
  pass(100);
  expect(look()).toEqual(["拥有6名英雄", "6/6", "#50bc83"]);
});

test("what the player did before a task was given counts, and what heroes wear whom he leaves at home", () => {
  server.change(player => {
    rank(player, RankKind.STAGE, 20);
    player.did("idleClaimed");
    player.did("draw", 1, { type: 3 });
    player.did("heroLevel", 60, { level: 16 });
    for (let hero = 0; hero < 6; hero++) player.heroes.add(10305, { lev: 20 });
    const { heroes } = lineUpsOf(player)[ADVENTURE];
    heroes.splice(0, 6, ...player.heroes.all.slice(0, 6).map(({ cardonlyid: id }, pos) => ({ id, pos })));
  });
  // Hands in one finished task after the other until the wanted one is there. The limit of 20 ends
  // the loop if it never comes.
  for (let time = 0; time < 20 && look()[0] !== "穿戴4件装备"; time++) {
    tap(ui);
    pass(500);
  }
  expect(look().slice(0, 2)).toEqual(["穿戴4件装备", "0/4"]);
  server.change(player => player.bag.add(SWORD, 1));
  const { bag, heroes } = server.player;
  const sword = bag.all.find(({ dwBaseID }) => dwBaseID === SWORD)!;
  // The sword goes to the last hero, while the line-up was filled with the first six.
  ask("3.6", { i64WearId: sword.i64ItemID, cardonlyid: heroes.all.at(-1)!.cardonlyid });
  expect(look()[1]).toBe("1/4");
});

test("a guide begins with its task, once", () => {
  const task = { tasktype: 1, taskid: 1003 };
  pushGuide.mockClear();
  // The task needs 6, so the counts 1, 7 and 8 mean begun, done, and still done. Over all three
  // messages just one guide may be pushed.
  answer("9.1", { infos: [{ ...task, insnum: 1 }] });
  answer("9.2", { infos: [{ ...task, insnum: 7 }] });
  answer("9.2", { infos: [{ ...task, insnum: 8 }] });
  expect(look()).toEqual(["拥有6名英雄", "6/6", "#50bc83"]);
  expect(pushGuide.mock.calls).toEqual([[112]]);
});

test("once there are no more tasks the tracker is gone", () => {
  answer("9.1", { infos: [] });
  pass(500);
  expect([manager.taskOver, manager.isOpen]).toEqual([true, false]);
  // A new task after the end must bring the tracker back and take taskOver away again.
  answer("9.1", { infos: [{ tasktype: 2, taskid: 1003, insnum: 0 }] });
  pass(500);
  expect([manager.taskOver, manager.isOpen, look()[1]]).toEqual([false, true, "0/6"]);
});
