/*
 * Checks the path of immortals from the player's side, on a test server with three activities
 * started. The first test follows the daily tasks through finishing, claiming and the change of
 * day; the second follows payments through the page and the panel that lists both ladders. Both
 * compare the order of lists, the button texts and the dot of the entrance.
 */
import { expect, test } from "vitest";
import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { Label } from "#engine/text/Label";
import { stQueryXxtaskPrize as codes } from "#messages/codes";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { immortals } from "#server/features/activities/immortals";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { day, open, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../ActivityManager";
import type { ImmortalStep } from "./FindGodCell";
import "./FindGodManager";
import { FindGodRewardPanel } from "./FindGodRewardPanel";

const [SCORES, RECHARGES, TASKS] = [192, 193, 24054];

startScreens();
const server = joinWorld(role, activities, immortals);
tell("baseLoadingOk");
server.change(player => player.wallet.set(WealthType.LEVEL, 30));
for (const activity of [SCORES, RECHARGES, TASKS]) startActivity(server.world, activity);
pass(100);

const page = () => open(SysRef.findGodManager);
const ids = () => (page().listSteps.array as ImmortalStep[]).map(({ tpl }) => tpl.id);
/**
 * Leaves time for the answer, closes the panel of things won and lets the closing finish.
 */
const rest = () => {
  pass(300);
  ItemGetPanel.getMe().closeMe();
  pass(300);
};
const dot = () => RDBinder.tipType(RDType.FIND_GOD);

test("each day has tasks of its own, whose points open rewards", () => {
  const ui = page();
  expect([ids(), dot(), ui.labTime.text]).toEqual([[101, 102, 103, 104, 105], false, "6天11小时"]);
  // Finishes tasks 102 and 105, and brings 101 to 2 of 3.
  server.change(player => {
    player.did("idleClaimed", 2);
    player.did("dailyInstance", 2);
    player.did("quickHunt");
  });
  pass(100);
  // Finished tasks come first, and within each group the table's order stays.
  expect([ids(), dot()]).toEqual([[102, 105, 101, 103, 104], true]);
  const task = (index: number) =>
    partsOf<{ btnBuy: ScaleButton; step: Label; gototask: ScaleButton }>(ui.listSteps.cells[index]);
  expect([task(2).step.text, task(2).gototask.visible]).toEqual(["2/3", true]);
  tap(task(0).btnBuy);
  rest();
  // The claimed task 102 moves to the end and brings 10 points; the dot stays because 105 is still
  // to be claimed.
  expect([ids(), ui.hadGetScore.text, dot()]).toEqual([[105, 101, 103, 104, 102], "10", true]);
  // Lets another player send a claim directly, past the buttons, and returns the code of the first
  // notice he gets back.
  const ask = (nIndex: number) => {
    const visitor = server.join("晚霞");
    server.world.change(() => visitor.player.wallet.set(WealthType.LEVEL, 30));
    visitor.hear();
    visitor.ask("28.76", { nIndex });
    return visitor.hear().flatMap(([id, body]) => (id === "2.6" ? [(body as netData.stNoticeCode).code] : []))[0];
  };
  // Refused are a task of today that he hasn't done and one of the next day.
  expect([ask(101), ask(201)]).toEqual([codes.ER_VAL, codes.ER_VAL]);

  // what was done yesterday doesn't call any more
  pass(day);
  // The new day brings other tasks and no dot, while the 10 points remain.
  expect([dot(), ids(), page().hadGetScore.text]).toEqual([false, [201, 202, 203, 204, 205], "10"]);
});

test("payments bring the next reward, and the lists show all of both ladders", () => {
  const ui = page();
  const text = () => ui.historyCharge.html.replace(/<.*?>/g, "");
  expect([text(), ui.gotoCharge.visible, ui.mainget.visible]).toEqual(["累计充值6元 0/6", true, false]);
  // Payments are counted in tenths, so 255 shows as 25.5.
  server.change(player => player.did("recharge", 255));
  pass(100);
  expect([text(), ui.mainget.label, ui.chargeRD.visible, dot()]).toEqual(["累计充值6元 25.5/6", "领取", true, true]);
  tap(ui.mainget);
  rest();
  // The page moves on to the next reward, which needs 30, so the button to pay takes the place of
  // the one to claim.
  expect([text(), ui.gotoCharge.visible, dot()]).toEqual(["累计充值30元 25.5/30", true, false]);

  tap(ui.more);
  const list = screenOf(FindGodRewardPanel.getMe());
  const rows = () =>
    list.rewards.cells.map(cell => {
      const { current, btnGet } = partsOf<{ current: Label; btnGet: ScaleButton }>(cell);
      return `${current.text} ${btnGet.label} ${btnGet.disabled}`;
    });
  expect([list.labPanelTitle.text, rows()[0]]).toEqual(["累充奖励", "25.5/30 领取 true"]);
  // 255 and 45 make 300 tenths, just the 30 that are needed.
  server.change(player => player.did("recharge", 45));
  pass(100);
  expect(rows()[0]).toBe("30/30 领取 false");
  tap(partsOf<{ btnGet: ScaleButton }>(list.rewards.cells[0]).btnGet);
  rest();
  // The claimed line gives up the first place to the next goal, 98.
  expect(rows()[0]).toBe("30/98 领取 true");
  FindGodRewardPanel.getMe().closeMe();
  tap(ui.btnReward);
  // The same panel now has the title and the lines of the other ladder.
  expect([list.labPanelTitle.text, rows()[0]]).toEqual(["奖励预览", "0/50 领取 true"]);
});
