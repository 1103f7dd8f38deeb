/*
 * Plays the relic screens against a test server, from unlocking and growth to line-ups and skins.
 * server.change and server.give alter the player's state, answer and tell bring a message straight
 * to the client, and tap and pass move the player and the clock. Server, managers and message spy
 * are made once for all cases; the beforeEach here renews only the spy's record and the level, so
 * each case sets up the relics it needs.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import { WealthType } from "#server/feature";
import { claim } from "#server/features/achievements";
import { beginning, kept, tasksOf } from "#server/features/relics/relicBook";
import { relics } from "#server/features/relics/relics";
import { relicSkins } from "#server/features/relics/skins";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { answer, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../card/cardBase/CardBagManager";
import "../card/format/CardFormatManager";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { MessageBox } from "../messageBox/MessageBox";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import "../task/DailyTaskManager";
import { RelicActedTip } from "./RelicActedTip";
import { RelicEmblemManager } from "./RelicEmblemManager";
import { RelicFashionActPanel } from "./RelicFashionActPanel";
import "./RelicFashionManager";
import { tellPages } from "./RelicManager";
import { RelicOperPanel } from "./RelicOperPanel";
import { RelicUpTip } from "./RelicUpTip";
import { SubRelicOperPanel } from "./SubRelicOperPanel";
import "../combat/CombatChlgManager";
import "./subsys/RelicLevManager";
import "./subsys/RelicRefineManager";
import "./subsys/RelicSkillManager";

startScreens();
// RelicFashionManager asks panelCanOpen before it opens, so a false here would keep the skin
// screen shut.
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const server = joinWorld(...heroFeatures, relics, relicSkins);
const message = vi.spyOn(SendMsgTools, "message");
const vault = SysRef.relicManager;
const partOf = <Part extends Container>(cell: Container, name: string): Part =>
  partsOf<Record<string, Part>>(cell)[name];
/**
 * Pairs of item and amount, parted by a bar.
 */
const rich = "702401_9999|702402_9999|702403_9999|702404_99|701001_9000000";

/** All tasks of the relics up to this one are claimed; the last of them on the screen. */
function unlock(last: number): void {
  // The last index is included: after unlock(2) relics 1 and 2 are done and relic 3 is the one
  // under way.
  server.change(player => {
    for (let index = 1; index <= last; index++) for (const task of tasksOf(player.world, index)) claim(player, task);
  });
  server.change(player => relics.enter(player));
  // Closed so that a later check that this panel is open speaks of the case's own rewards.
  ItemGetPanel.getMe().closeMe();
}

beforeEach(() => {
  // Cases look at the last message or search all of them, so those of earlier cases must be gone.
  message.mockClear();
  server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 60));
});

test("four tasks unlock a relic", () => {
  server.change(player => {
    // Leaves out the first task, so three of four are claimed. The tap below claims the missing
    // one through the screen.
    for (const task of tasksOf(player.world, 1).slice(1)) claim(player, task);
  });
  server.change(player => relics.enter(player));
  const ui = open(vault);
  expect([ui.boxTask.visible, ui.labVal.text, vault.Acting]).toEqual([true, " 3/4", { index: 1, val: 3 }]);
  expect([RDBinder.tipType(RDType.RELIC), partOf(ui.listRelic.cells[0], "imgTip").visible]).toEqual([true, true]);
  tap(partOf<Button>(ui.listTask.cells[0], "done"));
  pass(600);
  expect(RelicActedTip.getMe().isOpen).toBe(true);
  // With the fourth task relic 1 is complete, and both the relic under way and the one shown move
  // on to 2.
  expect([vault.Acting, vault.CurrIndex]).toEqual([{ index: 2, val: 0 }, 2]);
  RelicActedTip.getMe().closeMe();
  ItemGetPanel.getMe().closeMe();
  pass(500);
  // the next but one has to wait
  tap(partOf<Button>(ui.listRelic.cells[2], "btn"));
  expect([message.mock.lastCall?.[0], vault.CurrIndex]).toEqual(["需解锁上一个神器", 2]);
});

test("a task is claimed as soon as its relic says so", () => {
  const { listTask } = open(vault);
  // Kept as a string before the answer comes, because the button is relabelled afterwards.
  const { label } = partOf<Button>(listTask.cells[0], "done");
  const { index } = vault.Acting!;
  // Reaches the client alone; the label has to change on this message without a full report.
  answer("3.51", { index, task: 1 });
  expect([label, partOf<Button>(listTask.cells[0], "done").label]).toEqual(["领取", "已领取"]);
  // the server doesn't know of it
  answer("3.27", { infos: [{ index }] });
});

test("a relic grows by itself until its next level, and a reset gives everything back", () => {
  server.give(rich);
  unlock(1);
  const ui = open(vault);
  vault.CurrIndex = 1;
  pass(100);
  const levels = open(SysRef.relicLevManager);
  expect([levels.labExp.text, ui.btnRedo.visible]).toEqual(["0/20", false]);
  tap(levels.btnLevUpAll);
  // A step brings 10 of the 20 points needed. The tap takes the first at once, and the second, on
  // the clock, reaches level 2 and ends the run.
  expect([levels.btnLevUpAll.label, levels.labExp.text]).toEqual(["停止升级", "10/20"]);
  pass(1000);
  expect([vault.CurrRelic.lev, levels.btnLevUpAll.label, RelicUpTip.getMe().isOpen]).toEqual([2, "一键升级", true]);
  RelicUpTip.getMe().closeMe();
  pass(1000);
  // Another second without growth shows that the run has really stopped at the new level.
  expect(vault.CurrRelic).toMatchObject({ lev: 2, exp: 0 });

  tap(ui.btnEmblem);
  const emblem = screenOf(RelicEmblemManager.getMe());
  tap(emblem.btnUse);
  // One stone has raised the emblem to 1, which is also the cap: the last row open to a relic of
  // level 2 is that of level 0, and capOf adds 1.
  expect(emblem.labDesc.text).toBe("当前可使用圣印石1/1");
  RelicEmblemManager.getMe().closeMe();
  pass(500);

  const showMsg = vi.spyOn(MessageBox, "showMsg");
  tap(ui.btnRedo);
  // The second argument of showMsg is the callback of the question; calling it with true stands
  // for the player's yes.
  showMsg.mock.lastCall![1]!(true);
  pass(100);
  // Level and emblem go back to their start, but task keeps 15, the bits 1, 2, 4 and 8 of all four
  // tasks, so the relic stays unlocked.
  expect([vault.CurrRelic.lev, vault.CurrRelic.sylev, vault.CurrRelic.task]).toEqual([1, 0, 15]);
  expect(ItemGetPanel.getMe().isOpen).toBe(true);
  ItemGetPanel.getMe().closeMe();
});

test("whatever else changes meanwhile, one step follows another, until another relic is shown", () => {
  server.give(rich);
  unlock(2);
  server.change(player => {
    // Written straight into the server's book, past the usual requests; enter follows so that the
    // client gets to know it.
    kept.of(player).grown[1] = { ...beginning(), lev: 40 };
    relics.enter(player);
  });
  open(vault);
  vault.CurrIndex = 1;
  pass(500);
  tap(open(SysRef.relicLevManager).btnLevUpAll);
  // Read after the tap, so the first step is already counted.
  const { exp } = vault.CurrRelic;
  // Each of these refreshes the pages while a step is waiting. If a refresh started a run of its
  // own, more than 10 points would be added below.
  for (let change = 0; change < 3; change++) tellPages(-1);
  server.change(player => relics.enter(player));
  pass(150);
  expect(vault.CurrRelic.exp).toBe(exp + 10);
  vault.CurrIndex = 2;
  pass(1000);
  // The run belonged to relic 1 and ended with the switch: relic 1 has gained nothing more, and
  // relic 2 hasn't taken the run over.
  expect([vault.getData(1).exp, vault.getData(2).exp]).toEqual([exp + 10, 0]);
});

test("a lost line ends what goes on by itself, and its buttons are back", () => {
  server.give(rich);
  unlock(1);
  open(vault);
  vault.CurrIndex = 1;
  const { btnLevUpAll, btnLevUp } = open(SysRef.relicLevManager);
  // Swallows just one send, so the request of the next tap gets no reply, as if the line had been
  // lost.
  vi.spyOn(ACGRender.net!, "checkSendSes2Srv").mockReturnValueOnce();
  tap(btnLevUpAll);
  pass(1000);
  // Without a reply the run neither goes on nor ends by itself; SERVER_READY has to release the
  // buttons.
  expect([btnLevUpAll.label, btnLevUp.disabled]).toEqual(["停止升级", true]);
  tell(SERVER_READY);
  expect([btnLevUpAll.label, btnLevUp.disabled]).toEqual(["一键升级", false]);
});

test("skill and refinement wait for the relic's level", () => {
  server.give(rich);
  unlock(2);
  server.change(player => {
    kept.of(player).grown[1] = { ...beginning(), lev: 60, skilllev: 4, jllev: 3 };
  });
  server.change(player => relics.enter(player));
  open(vault);
  vault.CurrIndex = 1;
  open(SysRef.relicSkillManager);
  const skill = screenOf(SysRef.relicSkillManager);
  expect([skill.labSkill.text, skill.btnSkillUp.disabled]).toEqual(["镜照千山.4级", false]);
  expect(screenOf(vault).labSkill.text).toBe("镜照千山.4级");
  tap(skill.btnSkillUp);
  // Searched among all messages, as others may come with the same tap.
  expect(message.mock.calls.map(([text]) => text)).toContain("神器技能伤害 +4");
  // With the tap above that makes four. The next level asks for relic level 64, more than the 60
  // set here, so the button is disabled and the cost hidden.
  for (let step = 0; step < 3; step++) tap(skill.btnSkillUp);
  expect([skill.btnSkillUp.disabled, skill.labDesc.text, skill.boxCost.visible]).toEqual([
    true,
    "神器64级后可继续升级",
    false,
  ]);
  open(SysRef.relicRefineManager);
  const refine = screenOf(SysRef.relicRefineManager);
  expect([refine.labLev1.text, refine.labSkill1.text, refine.labSkill2.text]).toEqual(["3", "9", "12"]);
  tap(refine.btnRefine);
  expect(refine.labLev1.text).toBe("4");

  const { boxSubRelic } = screenOf(vault);
  tap(boxSubRelic);
  const choice = screenOf(SubRelicOperPanel.getMe());
  // Four of the five relics are on offer. The one being shown is left out, so the first cell is
  // relic 2.
  expect(choice.listRelic.array).toHaveLength(4);
  tap(partOf<Button>(choice.listRelic.cells[0], "act"));
  expect(vault.CurrRelic.fusionindex).toBe(2);
});

test("a line-up takes a relic with it, which another team gives up for it", () => {
  unlock(2);
  server.change(({ heroes }) => heroes.add(10405));
  const { btnRelic } = open(SysRef.cardFormatManager);
  tap(btnRelic);
  const choice = screenOf(RelicOperPanel.getMe());
  const buttons = choice.listRelic.cells.map(cell => partOf<Button>(cell, "act"));
  // Cells 1 and 2 are relics 2 and 3: the first of them is unlocked and can be equipped, the other
  // can't yet.
  expect(buttons.map(({ label, disabled }) => `${label} ${disabled}`).slice(1, 3)).toEqual([
    "装备 false",
    "未解锁 true",
  ]);
  tap(buttons[1]);
  expect(SysRef.cardFormatManager.Relic1).toBe(2);

  const man = { setRelic: vi.fn(), takeRelic: vi.fn() };
  // Team type 2 holds relic 1 and type 1 has none. Choosing relic 1 for type 1 would take it from
  // type 2, so nothing may happen before the player agrees.
  RelicOperPanel.getMe().open({ man, fmtType: 1, index: 0, saveRelic: { 1: 0, 2: 1 }, types: [1, 2] });
  const showMsg = vi.spyOn(MessageBox, "showMsg");
  tap(partOf<Button>(screenOf(RelicOperPanel.getMe()).listRelic.cells[0], "act"));
  expect(man.takeRelic).not.toHaveBeenCalled();
  showMsg.mock.lastCall![1]!(true);
  expect(man.takeRelic).toHaveBeenCalledWith(1, 1, 2);
});

test("the relic that can grow has a dot, and the one with a task to claim, whichever is shown", () => {
  unlock(2);
  server.give(rich);
  answer("7.1", { teams: [{ godweapon: 1, infos: [{ cardonlyid: 1, belongtype: 0, postype: 0 }] }] });
  const { listRelic } = open(vault);
  const dots = listRelic.cells.map(cell => partOf(cell, "imgTip").visible);
  // Relic 1 is in a team and can grow, and relic 3 is under way with a task to claim. Relic 2 is
  // unlocked but in no team, and has no dot.
  expect([vault.CurrIndex, RDBinder.tipType(RDType.RELIC), dots]).toEqual([3, true, [true, false, true, false, false]]);
});

test("a skin follows what the server says of it", () => {
  unlock(1);
  // Exactly as many as the skin needs, which is enough because held is compared with >=.
  server.give("702411_1");
  open(vault);
  vault.CurrIndex = 1;
  tap(screenOf(vault).btnFashion);
  const skins = screenOf(SysRef.relicFashionManager);
  expect([skins.btnItemOper.label, skins.labReqItemNum.text]).toEqual(["激活", "1/1"]);
  tap(skins.btnItemOper);
  pass(100);
  expect([skins.boxActived.visible, skins.labRestT.text, skins.btnUse.visible]).toEqual([true, "永久", true]);
  RelicFashionActPanel.getMe().closeMe();
  tap(skins.btnUse);
  expect([skins.btnUse.visible, skins.labUsedTip.text]).toEqual([false, "已幻化：昆仑镜"]);
  // The new state names no relic and replaces the old one whole. The skin isn't worn any more, yet
  // stays active, as it has no end.
  answer("3.126", { infos: [{ nId: 1 }] });
  expect([skins.btnUse.visible, skins.labUsedTip.visible]).toEqual([true, false]);
});

test("a skin for some days ends at its second, while the player looks at it", () => {
  unlock(1);
  world.data.srvSysSec = 1000;
  answer("3.126", { infos: [{ nId: 2, dwTimesec: 1010, dwGwId: 1 }] });
  open(vault);
  tap(screenOf(vault).btnFashion);
  const skins = screenOf(SysRef.relicFashionManager);
  tap(skins.btnNext);
  // checkTip runs when the pages are told, so its calls count the announcements. The spy comes
  // after the opening, whose own calls would blur the count.
  const told = vi.spyOn(SysRef.relicLevManager, "checkTip");
  // Brings the server's clock from 1000 to about 1005, short of the end at 1010. The loop has
  // looked several times by then but told nothing.
  pass(5000);
  expect([skins.boxActived.visible, skins.labUsedTip.text, told.mock.calls.length]).toEqual([
    true,
    "已幻化：昆仑镜",
    0,
  ]);
  pass(5000);
  // At 1010 the skin is over, and the pages have been told once, not at each look.
  expect([skins.boxActived.visible, skins.btnItemOper.label, told.mock.calls.length]).toEqual([false, "前往获取", 1]);
  // The manager keeps its selection when the screen closes, so this goes back to the first skin.
  tap(skins.btnPre);
});
