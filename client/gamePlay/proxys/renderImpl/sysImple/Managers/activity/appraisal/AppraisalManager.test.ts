/*
 * Plays the ore appraisal through its screen against a joined server world, from the first cut to
 * the tasks that bring new ores. The tests share one player, one server and one screen, so ingots
 * and the state of the bench carry over and the order of the tests matters. Chance is fixed before
 * the cuts whose outcome counts, and the answers are checked by what the buttons, the messages and
 * the server's bag and wallet show.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { ores } from "#server/features/activities/ores";
import { role } from "#server/features/role";
import { targets } from "#server/features/targets";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { CostMessageBox } from "../../Others/CostMessageBox";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../../task/DailyTaskManager";
import "./AppraisalManager";

const ORE = 702010;
const SWORD = 714001;
const isFound = (id: number): number => server.player.bag.count(id);

startScreens();
standIn({ funcopenManager: { panelCanOpen: () => true, sysAvailable: () => true } });
const server = joinWorld(role, activities, ores, targets);
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");
server.change(player => {
  player.wallet.set(WealthType.LEVEL, 30);
  player.wallet.set(WealthType.YB, 1000);
  player.bag.add(ORE, 2);
});
startActivity(server.world, 221);
const ui = open(SysRef.appraisalManager);
// The tab keeps its last choice and the fair can close the screen, so both are put back before
// each test.
beforeEach(() => {
  open(SysRef.appraisalManager);
  ui.tab.selectedIndex = 0;
});

/** Presses a button at the bench and waits until the saw stands still. */
const press = (button: Button): void => {
  tap(button);
  // Long enough for the server's answer to have redrawn the buttons.
  pass(1500);
};
/**
 * A hidden button gives false and a visible one its label, so [false, "兑换", "再切一刀"] means that
 * only the two choices for a cut ore are offered.
 */
const looks = () => [ui.btnPutin, ui.btn1, ui.btn10].map(({ visible, label }) => visible && label);
const rows = () =>
  ui.listTask.cells
    .slice(0, ui.listTask.array.length)
    .map(cell => partsOf<{ labPro: Label; btnGet: Button; btnGoto: Button }>(cell));

test("an ore is cut, cut again for ingots, and exchanged for what it is worth", () => {
  expect([looks(), ui.leftStone.text, RDBinder.tipType(RDType.APPRAISAL)]).toEqual([
    ["放入原石", false, false],
    "2",
    true,
  ]);
  press(ui.btnPutin);
  expect([looks()[0], isFound(ORE)]).toEqual(["切割鉴定", 2]);
  setChance(() => 0.5);
  // The second press sends the cut. A chance of 0.5 gives ore 2, whose picture is the third one
  // because the first shows the raw ore.
  press(ui.btnPutin);
  expect([looks(), isFound(ORE), ui.img456.skin]).toEqual([
    [false, "兑换", "再切一刀"],
    1,
    expect.stringContaining("img_jianbao3"),
  ]);

  // another cut never makes it worse; the player may choose not to be asked again
  setChance(() => 0);
  // With a chance of 0 the ore stays at 2, which raises the mark that nothing has changed. The cut
  // costs 30 ingots, from 1000 to 970.
  press(ui.btn10);
  const question = screenOf(CostMessageBox.getMe());
  question.checkTips.selected = true;
  tap(question.btnConfirm);
  pass(100);
  expect([ui.ycbb.visible, server.player.wallet.get(WealthType.YB)]).toEqual([true, 970]);
  pass(3000);
  setChance(() => 0.999);
  // The ticked box lets this cut go without a question. It reaches the best ore, which can only be
  // exchanged, and costs another 30, leaving 940.
  press(ui.btn10);
  expect([CostMessageBox.getMe().isOpen, looks(), ui.ycbb.visible]).toEqual([false, ["兑换", false, false], false]);
  press(ui.btnPutin);
  ItemGetPanel.getMe().closeMe();
  expect([isFound(SWORD), looks(), server.player.wallet.get(WealthType.YB)]).toEqual([
    1,
    ["放入原石", false, false],
    940,
  ]);
});

test("an ore that comes while the bench is open is counted", () => {
  const before = Number(ui.leftStone.text);
  server.change(player => player.bag.add(ORE, 1));
  expect(Number(ui.leftStone.text) - before).toBe(1);
  server.change(player => player.bag.take(ORE, 1));
});

test("whoever is refused can use the bench again", () => {
  press(ui.btnPutin);
  // The ore is already put in when the bag is emptied, so the client itself refuses the next press
  // and the label stays at cutting.
  server.change(player => player.bag.take(ORE, 2));
  press(ui.btnPutin);
  expect([message.mock.lastCall, looks()]).toEqual([["您当前没有原石"], ["切割鉴定", false, false]]);
  // the client doesn't know yet that there is none
  SysRef.sendRpcNotice("3.156", { querytype: 0 });
  pass(100);
  expect([message.mock.lastCall, looks()]).toEqual([["原石不足"], ["放入原石", false, false]]);
  // Cutting again needs an ore that is already cut, and the refused first cut has left none.
  SysRef.sendRpcNotice("3.156", { querytype: 2 });
  pass(100);
  expect(message.mock.lastCall).toEqual(["没有可升级的原石"]);
});

test("an ore stays on the bench until the next fair", () => {
  setChance(() => 0);
  press(ui.btnPutin);
  press(ui.btnPutin);
  pass(7 * day);
  expect([SysRef.appraisalManager.isOpen, SysRef.appraisalManager.actIsOpen]).toEqual([false, false]);
  // The fair is over, so even the exchange of the ore that still lies there is refused.
  SysRef.sendRpcNotice("3.156", { querytype: 1 });
  pass(100);
  expect(message.mock.lastCall).toEqual(["活动未开启"]);
  startActivity(server.world, 221);
  open(SysRef.appraisalManager);
  expect(looks()).toEqual([false, "兑换", "再切一刀"]);
});

test("tasks and spent ingots bring more ores", () => {
  server.change(player => {
    player.did("quickHunt");
    player.wallet.spend(WealthType.YB, 125);
  });
  // Each pair is a tab and the number of ores that its first reward brings.
  for (const [tab, brought] of [
    [1, 1],
    [2, 2],
  ]) {
    ui.tab.selectedIndex = tab;
    const before = isFound(ORE);
    const [first, second] = rows();
    expect([first.btnGet.visible, second.btnGoto.visible]).toEqual([true, true]);
    press(first.btnGet);
    ItemGetPanel.getMe().closeMe();
    pass(1000);
    expect(isFound(ORE) - before).toBe(brought);
    expect(rows().at(-1)!.btnGet.label).toBe("已领取");
  }
  // The claimed line has moved to the end, so the first row is now the one for 300 ingots, of
  // which 125 are spent.
  expect(rows()[0].labPro.text).toBe("125/300");
  expect([ui.rdAppraisal, ui.rdDaily, ui.rdConsume].map(({ visible }) => visible)).toEqual([true, false, false]);
});
