/*
 * Plays the peach garden from press to reward against a server that runs in the test. Each test
 * sets the strength of the line-up with send(), then fights through the real screens with fight()
 * or win(). The tests share one server and one set of managers, and they move the clock with
 * pass(), so state such as the day and the won peaches carries on from step to step.
 */
import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { WealthType } from "#server/feature";
import { battles } from "#server/features/battles";
import { ADVENTURE, tellScores } from "#server/features/heroes/formations";
import { peachGarden } from "#server/features/peachGarden";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { ask, day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../card/cardBase/CardBagManager";
import "../card/format/CardFormatManager";
import "../combat/CombatInfoManager";
import { ChlgFailPanel } from "../combat/result/ChlgFailPanel";
import { ChlgRwdPanel } from "../combat/result/ChlgRwdPanel";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import "../training/TrainingManager";
import { PeachChaPanel } from "./PeachChaPanel";
import "./PeachField";
import "./PeachManager";
import { PeachRwdPanel } from "./PeachRwdPanel";

startScreens();
const server = joinWorld(role, ...heroFeatures, battles, peachGarden);
startAvatars();
standIn({ autoHuntingManager: { openMe: vi.fn(), closeMe: vi.fn() } });
tell("baseLoadingOk");
const { peach, combatInfoManager, trainingManager } = SysRef;
const message = vi.spyOn(SendMsgTools, "message");

/**
 * The level of the heroes decides the outcome: 300 wins each fight below, 1 loses. The scores are
 * told again because the line-up has changed.
 */
function send(lev: number): void {
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 45);
    const forms = [10412, 20412, 30412, 10312, 20312, 30312];
    setLineUp(player, ADVENTURE, forms, { lev, insqua: 12 });
    tellScores(player);
  });
}

const ui = () => screenOf(peach);
/**
 * Gives 1 for a peach that hangs and 0 for one that is gone, from the first slot to the last.
 */
const hanging = () => [ui().box0, ui().box1, ui().box2, ui().box3, ui().box4].map(({ visible }) => Number(visible));

async function fight(): Promise<void> {
  // The third place is pressed on purpose: whichever one is touched, the next peach in order is
  // challenged.
  tap(ui().box12);
  pass(600);
  tap(screenOf(PeachChaPanel.getMe()).btnCha);
  await play(3000);
  // The start of the battle must have closed the garden.
  expect(peach.isOpen).toBe(false);
  combatInfoManager.disContinue = false;
  tap(combatInfoManager.view!.btnSkip);
  await play(600);
}

async function win(): Promise<void> {
  await fight();
  tap(screenOf(ChlgRwdPanel.getMe()).btnDone);
  // The garden opens again by itself in this time, so that win() can be called repeatedly.
  pass(1000);
}

test("five peaches a day make the tree grow, and the next one bears on the next day", async () => {
  send(300);
  const { listSys } = open(trainingManager);
  const row = listSys.array.findIndex(entry => (entry as { sysID: number }).sysID === 74);
  listSys.selectedIndex = row;
  pass(600);
  // With nothing won yet all five hang, and the red dot is lit because there are peaches left
  // today.
  expect([peach.isOpen, hanging(), RDBinder.tipType(RDType.PEACH)]).toEqual([true, [1, 1, 1, 1, 1], true]);
  // the next one swings, and tomorrow doesn't matter yet
  expect([ui().box0.scaleX > 1, ui().box1.scaleX, ui().boxTime.visible]).toEqual([true, 1, false]);
  await win();
  expect([peach.isOpen, hanging(), ui().box1.scaleX > 1]).toEqual([true, [0, 1, 1, 1, 1], true]);
  // Together with the win above these make five, which is the day's whole tree. The label then
  // shows "2" already, though no peach hangs.
  for (let more = 0; more < 4; more++) await win();
  expect([hanging(), ui().labLev.text, ui().boxEffLevup.visible]).toEqual([[0, 0, 0, 0, 0], "2", true]);
  expect(ui().boxTime.visible).toBe(true);
  // The dot would also be lit by a reward that waits, so this shows that one cleared tree doesn't
  // bring any yet.
  expect(RDBinder.tipType(RDType.PEACH)).toBe(false);
  tap(ui().box10);
  pass(600);
  expect(PeachChaPanel.getMe().isOpen).toBe(false);
  // The screen refuses the press above, so the request is sent directly to see that the server
  // refuses it too.
  ask("7.24", { treeindex: 2, peachindex: 1 });
  pass(100);
  expect(message).toHaveBeenLastCalledWith("暂时不能再摘蟠桃了");

  // The change of day closes the garden, which is why it has to be opened again before the new
  // peaches can be checked.
  pass(day);
  expect(peach.isOpen).toBe(false);
  open(peach);
  pass(600);
  expect([hanging(), ui().boxEffLevup.visible]).toEqual([[1, 1, 1, 1, 1], false]);
  // Clearing the second tree makes the first reward due.
  for (let peaches = 0; peaches < 5; peaches++) await win();
  tap(ui().btnRwd);
  pass(600);
  const rewards = screenOf(PeachRwdPanel.getMe()).listRwds;
  // The cell is looked up anew at each call, since a claimed reward moves to the end of the list
  // and the first cell then shows another one.
  const first = () => partsOf<Record<"btnGet" | "btnGoto" | "labGotTip", never>>(rewards.cells[0]);
  expect(RDBinder.tipType(RDType.PEACH_RWD)).toBe(true);
  tap(first().btnGet);
  pass(100);
  expect([RDBinder.tipType(RDType.PEACH_RWD), (first().btnGoto as { visible: boolean }).visible]).toEqual([
    false,
    true,
  ]);
  // The first reward has just been claimed, so asking for it a second time must be refused.
  ask("7.27", { index: 1 });
  pass(100);
  expect(message).toHaveBeenLastCalledWith("已领取过奖励");
});

test("whoever loses can try again, and isn't reminded until tomorrow", async () => {
  send(1);
  open(peach);
  pass(600);
  await fight();
  expect(ChlgFailPanel.getMe().isOpen).toBe(true);
  // A single loss turns the reminder off, although all five peaches can still be won.
  expect(RDBinder.tipType(RDType.PEACH)).toBe(false);
  ChlgFailPanel.getMe().closeMe();
  pass(1000);
  open(peach);
  expect(hanging()).toEqual([1, 1, 1, 1, 1]);
  // The challenge window is left open over midnight, to see that the change of day closes it as
  // well.
  tap(ui().box12);
  pass(day);
  // the garden closes at midnight, and nothing of it stays
  expect([PeachChaPanel.getMe().isOpen, RDBinder.tipType(RDType.PEACH)]).toEqual([false, true]);
});
