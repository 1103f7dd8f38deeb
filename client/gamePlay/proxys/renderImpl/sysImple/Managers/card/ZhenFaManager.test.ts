/*
 * Plays formation arrays through from activation to the highest level, and then their use in a
 * line-up, against a simulated server. The first test changes the player's belongings and presses
 * real buttons, so its steps build on each other and can't be reordered. The other two feed the
 * array message in directly to reach states that would take long to play to. The last one replaces
 * the line-up's owner with a mock and looks at what it is told.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import { WealthType } from "#server/feature";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { answer, open, pass, screenOf, standIn, startScreens, takeRequests, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import "../task/DailyTaskManager";
import { CardStarBag } from "./CardStarBag";
import "./cardBase/CardBagManager";
import "./format/CardFormatManager";
import "./ZhenFaManager";
import { ZhenFaPanel } from "./ZhenFaPanel";

const cook = 10305;
const [warrant, sand, scroll, gold] = [702111, 702102, 702019, 701001];

startScreens();
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const server = joinWorld(...heroFeatures);
const message = vi.spyOn(SendMsgTools, "message");
const arrays = SysRef.zhenFaManager;
const partOf = <Part extends Container>(cell: Container, name: string): Part =>
  partsOf<Record<string, Part>>(cell)[name];

// The spy is shared by all tests, and lastCall would otherwise still hold a message from the test
// before.
beforeEach(() => message.mockClear());

test("an array is activated through its tasks and with a hero, and then it grows", () => {
  server.change(({ heroes, wallet }) => {
    wallet.set(WealthType.LEVEL, 60);
    for (let count = 0; count < 10; count++) heroes.add(cook, { lev: 40 });
  });
  const { listTask, btnUp, boxUp, labActCostNum, labActChoose, labName, listAttr, labUpPro, checkItem } = open(arrays);
  // The red dot is already lit before anything is activated, as there are tasks to collect.
  expect([btnUp.label, boxUp.visible, RDBinder.tipType(RDType.ZHENFA_TAB)]).toEqual(["激活", false, true]);
  for (const task of [0, 1]) {
    tap(partOf(listTask.cells[task], "get"));
    ItemGetPanel.getMe().closeMe();
    pass(500);
  }
  expect(listTask.cells.map(cell => partOf<typeof btnUp>(cell, "get").label)).toEqual(["已完成", "已完成"]);

  tap(labActChoose);
  const picker = screenOf(CardStarBag.getMe());
  tap(picker.btnAuto, picker.btnSure);
  pass(1000);
  expect(labActCostNum.text).toBe("1/1");
  tap(btnUp);
  // Tasks done and a hero chosen aren't enough: without the warrant the press is refused and the
  // array stays inactive.
  expect([message.mock.lastCall?.[0], arrays.isAct(1)]).toEqual(["道具不足", false]);
  server.give(`${warrant}_10`);
  tap(btnUp);
  pass(50);
  expect([arrays.isAct(1), boxUp.visible, btnUp.label, labName.text]).toEqual([true, true, "升级", "【鱼鳞阵.1级】"]);
  // Activation used up the chosen hero, leaving 9 of the 10.
  expect(SysRef.cardBagManager.Cards).toHaveLength(9);

  // he was worth something
  server.change(({ wallet }) => wallet.set(WealthType.GOLD, 0));
  tap(btnUp);
  expect(message.mock.lastCall?.[0]).toBe("资源不足");
  server.give(`${sand}_100|${gold}_100000|${scroll}_1`);
  tap(btnUp);
  // One press with the sand brings 100 of the 400 that level 1 takes.
  expect(labUpPro.text).toBe("100/400");
  tap(checkItem);
  tap(btnUp);
  pass(50);
  // The bar of the new level doesn't start from 0 here but already stands at 200 of 600.
  expect([labName.text, labUpPro.text]).toEqual(["【鱼鳞阵.2级】", "200/600"]);
  tap(btnUp);
  expect(message.mock.lastCall?.[0]).toBe("材料不足");
  // the front of the first row gets what the table says, and a quarter of it more with each level
  expect(listAttr.array[1]).toMatchObject({ attr: [{ type: 6, value: 500, nextValue: 600 }, { value: 250 }] });
});

test("at the highest level nothing grows any more, and before the first one all is still to come", () => {
  const { btnUp, labUpPro, imgMax, listAttr } = open(arrays);
  // Kept as a function because a render may replace the list's array; each call reads the present
  // one.
  const [gain] = [() => (listAttr.array[1] as { attr: { value: number; nextValue: number }[] }).attr[0]];
  answer("2.83", { lev: 20, exp: 0, infos: [{ zhenfatype: 1, act: true }] });
  pass(50);
  expect([btnUp.label, btnUp.disabled, labUpPro.text, imgMax.visible, gain().nextValue]).toEqual([
    ...["已满级", true, "0/0"],
    ...[true, 0],
  ]);
  // An empty message stands for level 0 with nothing activated, so the value is 0 and the 400 of
  // level 1 is what comes next.
  answer("2.83", {});
  pass(50);
  expect([btnUp.label, btnUp.disabled, gain()]).toMatchObject(["激活", false, { value: 0, nextValue: 400 }]);
});

test("a line-up gets an array that is activated, and gives it back", () => {
  answer("2.83", { lev: 2, infos: [{ zhenfatype: 2, act: true }] });
  const man = { setZhenfa: vi.fn() };
  const panel = ZhenFaPanel.getMe();
  panel.open({ man, fmtType: 3, zhenFa: 0 });
  const { boxEquip, listRelic } = screenOf(panel);
  const buttons = () => listRelic.cells.map(cell => partOf<Container & { label: string }>(cell, "act"));
  // A hidden button would show up as false, so this also proves that all five are visible. Only
  // type 2 was activated, and only its button offers to put it on.
  expect([boxEquip.visible, buttons().map(({ visible, label }) => visible && label)]).toEqual([
    false,
    ["未解锁", "穿戴", "未解锁", "未解锁", "未解锁"],
  ]);
  tap(buttons()[1]);
  expect([man.setZhenfa.mock.lastCall, panel.isOpen]).toEqual([[3, 2], false]);
  panel.open({ man, fmtType: 3, zhenFa: 2 });
  screenOf(panel);
  // The array in use moves to a box of its own, which leaves 4 of the 5 in the list.
  expect([boxEquip.visible, listRelic.array.length]).toEqual([true, 4]);
  tap(partOf(boxEquip, "act"));
  // Taking it off is told as type 0 for the same line-up.
  expect(man.setZhenfa.mock.lastCall).toEqual([3, 0]);
  // The panel itself sends no such request; it leaves the change to the man it was opened with.
  expect(takeRequests().filter(([id]) => id.startsWith("7."))).toEqual([]);
});
