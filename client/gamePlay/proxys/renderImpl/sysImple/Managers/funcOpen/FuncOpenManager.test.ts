/*
 * Checks which functions the manager calls open, what it tells about closed ones, and what follows
 * when one opens. The tests share one manager and build on each other: the level and the record of
 * what has been open carry over, while stars and days are set back before each test. Functions 1
 * and 2 must not open before the last test, so no earlier one may go beyond level 9.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { Picture } from "#engine/Picture";
import { SysRef } from "#sys/SysRef";
import { standIn, startScreens, tell } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import { FuncOpenManager } from "./FuncOpenManager";
import { showLock, showWhenOpen } from "./locks";

const DAY = 86400;
const guides = { pushGuide: vi.fn(), curGuide: { isSysGuide: false } };
const heroes = { maxStar: 0 };

startScreens();
standIn({ guideManager: guides, cardBagManager: heroes });
giveTables(
  table(
    "mydb_FunctionOpen_tbl",
    "功能ID|FuncID 功能名称|Functionname 开启等级|dwOpenLevel 开服天数 VIP开启等级 功能开启后引导编号 世界等级 敬请期待 历史最高英雄星级",
    "1 公会 10 0 0 101 0 0 0",
    "2 排行榜 10 0 0 102 0 0 0",
    "3 天梯 1 2 0 0 0 0 0",
    "4 商城 1 0 3 0 0 0 0",
    "5 异宝 1 0 0 0 20 0 0",
    "6 神装 1 0 0 0 0 0 13",
    "7 农场 1 9 9 0 9 1 9",
    "8 仓库 5 0 0 0 0 0 0",
    "9 跨服 1 1 0 0 0 0 0",
  ),
);

const gates = SysRef.funcopenManager;
// Without this notice the manager holds no rows, so no listener would run and no guide would
// start.
tell("baseLoadingOk");
beforeEach(() => {
  heroes.maxStar = 0;
  world.data.srvSysSec = 5 * DAY;
  world.data.openSrvSec = 4 * DAY;
});

const reach = (dwLevel: number) => tell("masterBaseAttriChange", { dwLevel }, true);

test("before the player's level is known nothing is open, and only what is known closes panels", () => {
  const gates = new FuncOpenManager();
  expect([1, 99].map(id => gates.sysAvailable(id))).toEqual([false, false]);
  // `10 > NaN` is false, so an unknown level or VIP level blocks nothing here; function 5 fails on
  // the world level, which is known.
  expect([1, 4, 5].map(id => gates.panelCanOpen(id, false))).toEqual([true, true, false]);
});

test("a closed function tells what is missing, also to the lock on its entrance", () => {
  const message = vi.spyOn(SendMsgTools, "message");
  reach(9);
  // panelCanOpen goes by the VIP level learnt here; before that, function 4 would let the player
  // in.
  tell("vipLevChange", undefined, true);
  const look = (id: number) => [gates.sysAvailable(id), gates.panelOpenDesc(id), gates.panelCanOpen(id)];
  // Function 7 fails on several counts, yet only the first obstacle speaks. World level and stars
  // leave the label empty.
  const cases: [id: number, message: string, label?: string][] = [
    [1, "公会10级开启", "10级开启"],
    [3, "天梯开服第3天开启", "开服第3天开启"],
    [4, "商城vip3开启", "vip3开启"],
    [5, "异宝世界等级20级开启"],
    [6, "神装需拥有1个灵动境英雄开启"],
    [7, "敬请期待", "敬请期待"],
  ];
  for (const [id, text, label = ""] of cases) {
    expect(look(id)).toEqual([false, label, false]);
    expect(message).toHaveBeenLastCalledWith(text);
  }
  message.mockClear();
  expect(gates.panelCanOpen(1, false)).toBe(false);
  expect(look(99)).toEqual([true, "", true]);
  expect(message).not.toHaveBeenCalled();

  // Stars and days are looked up with each question, so no notice has to follow.
  heroes.maxStar = 13;
  world.data.openSrvSec = DAY;
  expect([look(3), look(6)]).toEqual(Array(2).fill([true, "", true]));
});

test("what is shown as closed opens before the player's eyes, with the level and with the day", () => {
  world.data.srvSysSec = 4 * DAY;
  // The level falls from 9 to 4. Function 8 has been open already, but locks go by the present
  // state.
  reach(4);
  const [vault, arena, shelf] = Array.from({ length: 3 }, () => new Picture());
  const locks = [vault, arena].map(entrance => Object.assign(entrance.addChild(new Picture()), { name: "lock" }));
  expect([showLock(vault, 8), showLock(arena, 9)]).toEqual([false, false]);
  showWhenOpen(shelf, 8);
  const look = () => [...locks.map(({ visible }) => !visible), shelf.visible];
  expect(look()).toEqual([false, false, false]);
  reach(5);
  expect(look()).toEqual([true, false, true]);
  world.data.srvSysSec = 5 * DAY;
  tell("28.29");
  expect(look()).toEqual([true, true, true]);
});

test("what opens in the course of play calls its listeners and starts its guide, the last one later", () => {
  const opened: string[] = [];
  const hear = () => opened.push("公会");
  // `hear` is given twice but held once, in a Set.
  for (const listener of [hear, hear, () => opened.push("第二")]) gates.registerFunOpenListener(1, listener);
  gates.registerFunOpenListener(3, () => opened.push("天梯"));
  reach(9);
  // the server is older by now
  world.data.openSrvSec = DAY;
  tell("28.29");
  expect(opened).toEqual(["天梯"]);
  // From now on a pushed guide counts as running, so guide 102 of function 2 has to wait. It
  // starts only after the first has ended, and only once.
  guides.pushGuide.mockImplementation(() => (guides.curGuide = { isSysGuide: true }));
  reach(10);
  reach(11);
  expect(opened).toEqual(["天梯", "公会", "第二"]);
  expect(guides.pushGuide.mock.calls).toEqual([[101]]);
  gates.checkAwaitSysGuide();
  guides.curGuide = { isSysGuide: false };
  gates.checkAwaitSysGuide();
  gates.checkAwaitSysGuide();
  expect(guides.pushGuide.mock.calls).toEqual([[101], [102]]);
});
