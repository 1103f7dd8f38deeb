import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { WealthType } from "#server/feature";
import { adventure } from "#server/features/adventure/adventure";
import { battles } from "#server/features/battles";
import { ADVENTURE, lineUpsOf } from "#server/features/heroes/formations";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { answer, open, pass, screenOf, standIn, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../card/format/CardFormatManager";
import "../CombatInfoManager";
import { ChlgFailPanel } from "../result/ChlgFailPanel";
import "./StageFieldManager";
import "./StageRwdManager";
import { StageSucPanel } from "./StageSucPanel";

startScreens();
const server = joinWorld(role, ...heroFeatures, battles, adventure);
startAvatars();

const controls = SysRef.combatInfoManager;
const { stageField } = SysRef;
const hunt = { openMe: vi.fn(), closeMe: vi.fn() };
const guideManager = { pushGuide: vi.fn() };
standIn({ autoHuntingManager: hunt, guideManager });
/**
 * Spied on without a replacement, so messages still run through the real method while they are
 * recorded.
 */
const message = vi.spyOn(SendMsgTools, "message");

/** Puts a hero of this level alone into the adventure's line-up. */
function send(lev: number): void {
  server.change(player => {
    const { cardonlyid: id } = player.heroes.add(10405, { lev });
    lineUpsOf(player)[ADVENTURE].heroes = [{ id, pos: 0 }];
  });
}

/** Challenges the boss with quick fingers; the fight ends early. */
async function challenge(givesUp = false): Promise<void> {
  const { btnChlg } = open(controls);
  // Both taps hit the same button, so the second one must not disturb the battle which the first
  // one started.
  tap(btnChlg, btnChlg);
  await play(3000);
  // After three seconds the battle is on the screen and neither result may have come up.
  expect([stageField.isOpen, StageSucPanel.getMe().isOpen, ChlgFailPanel.getMe().isOpen]).toEqual([true, false, false]);
  // Decides the outcome of checkFinishChlg: true leads to a defeat, false to a victory. It is set
  // on every call, so a value from an earlier challenge has no effect.
  controls.disContinue = givesUp;
  stageField.checkFinishChlg();
  await play(600);
}

test("whoever beats the boss finds the next stage open", async () => {
  const { btnChlg } = open(controls);
  // Without a line-up the tap must end in a message.
  tap(btnChlg);
  expect(message).toHaveBeenLastCalledWith("请先安排上阵英雄");
  send(60);
  // Remembered before the fight, as the prize is checked by its growth and not by a fixed amount.
  const before = world.data.wealth.gold;
  // the clock of a client on a slow line is late
  world.data.srvSysSec -= 2;
  await challenge();
  const won = StageSucPanel.getMe();
  expect(screenOf(won).btnConfirm.disabled).toBe(false);
  expect([won.isOpen, controls.stageTpl?.id, screenOf(won).labMapType.text]).toEqual([true, 2, "竹林口"]);
  expect(world.data.wealth.gold).toBeGreaterThan(before);
  expect(screenOf(won).listItems.array.length).toBeGreaterThan(3);

  // straight on to the next boss
  tap(screenOf(won).btnConfirm);
  await play(3000);
  // Shows that the battle which opened is that of stage 2 and not stage 1 once more.
  expect([won.isOpen, stageField.isOpen, stageField.insTpl?.id]).toEqual([false, true, 10_002]);
  stageField.checkFinishChlg();
  await play(600);
  // the first victories close by themselves, and lead back to the hunt
  hunt.openMe.mockClear();
  // Half a second more than ten, so that a countdown of ten seconds has surely run out. The spy
  // was cleared just before, so the single call comes from this closing.
  pass(10_500);
  expect([won.isOpen, stageField.isOpen, hunt.openMe.mock.calls.length]).toEqual([false, false, 1]);
});

test("the first victories close by themselves, also when they are told before the next stage", () => {
  open(controls);
  StageSucPanel.getMe().showInfo(1, 0, 0, []);
  const { labCloseCD } = screenOf(StageSucPanel.getMe());
  // The victory of stage 1 is already on the screen when the news of stage 2 arrives; the
  // countdown must survive that. The seconds vary, so just the end of the label is compared.
  answer("7.16", { curroundindex: 2, finishedroundindex: 1 });
  expect(labCloseCD.text).toMatch(/秒后关闭$/);
});

test.each([
  ["won", StageSucPanel.getMe()],
  ["lost", ChlgFailPanel.getMe()],
])("a window that was opened over the battle stays when that is %s", async (end, result) => {
  send(60);
  const { btnChlg } = open(controls);
  tap(btnChlg);
  await play(3000);
  // Opened while the battle still runs, to see that neither the result nor its closing takes this
  // window away.
  open(SysRef.stageRwdManager);
  controls.disContinue = end === "lost";
  stageField.checkFinishChlg();
  await play(600);
  // Cleared after the battle has ended, so that just the call caused by closing the result is
  // counted.
  hunt.openMe.mockClear();
  expect(result.isOpen).toBe(true);
  result.closeMe();
  await play(600);
  expect([SysRef.stageRwdManager.isOpen, stageField.isOpen, hunt.openMe.mock.calls.length]).toEqual([true, false, 1]);
});

test("a defeat opens nothing but leads beginners on", async () => {
  server.change(player => player.wallet.set(WealthType.LEVEL, 7));
  // Level 7 still gets guidance after a defeat; further down, level 8 gets none.
  send(60);
  await challenge(true);
  expect([ChlgFailPanel.getMe().isOpen, controls.stageTpl?.id]).toEqual([true, 1]);
  tap(screenOf(ChlgFailPanel.getMe()).btnConfirm);
  await challenge(true);
  tap(screenOf(ChlgFailPanel.getMe()).btnConfirm);
  // the way to stronger heroes once a day, then a sentence
  expect(guideManager.pushGuide.mock.calls).toEqual([[9001], [9002]]);
  server.change(player => player.wallet.set(WealthType.LEVEL, 8));
  await challenge(true);
  // Still the two calls from before: the third defeat, at level 8, has added nothing.
  expect(guideManager.pushGuide).toHaveBeenCalledTimes(2);
  tap(screenOf(ChlgFailPanel.getMe()).btnConfirm);
});

test("the button tells why a boss can't be challenged; a new chapter is told", () => {
  // Read from the server's table, so the test goes on working when the required level of stage 60
  // is changed there.
  const asked = server.world.tables.get("mydb_maoxianfuben_tbl").find(60)!.number("开启挑战所需等级");
  server.change(player => player.wallet.set(WealthType.LEVEL, asked - 1));
  const { boxChlg, btnChlg, imgChlg, labPower } = open(controls);
  // A function, because label, state and picture have to be read afresh after every change.
  const look = () => [btnChlg.label, btnChlg.disabled, imgChlg.visible];
  // Hands the stage straight to the challenge without the server. Unless told otherwise, the stage
  // before counts as the last one finished.
  const come = (curroundindex: number, finishedroundindex = curroundindex - 1) =>
    controls.challenge.update({ curroundindex, finishedroundindex, elitetick: 0 } as netData.pbAdventureInfo);
  message.mockClear();
  // Stage 12 brings no message while 13 does, which puts the start of a new chapter between them.
  come(12);
  expect([look(), message.mock.calls]).toEqual([["", false, true], []]);
  come(13);
  expect(message.mock.calls).toEqual([["已解锁下一章"]]);
  come(60);
  expect(look()).toEqual([`${asked}级开启`, true, false]);
  expect(labPower.text).toMatch(/^推荐战力 \d{6}$/);
  // Taps the box around the button, since the button itself is disabled here and the explanation
  // must still appear.
  tap(boxChlg);
  expect(message).toHaveBeenLastCalledWith("领取挂机奖励和快速作战可提升角色等级");
  // and so does the one on which he would go straight on
  const won = StageSucPanel.getMe();
  // The victory is that of stage 1, but the button speaks of the present stage 60, for which the
  // level is one too low.
  won.showInfo(1, 0, 0, []);
  const { btnConfirm } = screenOf(won);
  expect([btnConfirm.label, btnConfirm.disabled]).toEqual([`${asked}级开启`, true]);
  won.closeMe();
  // The level alone changes here, without a new update of the challenge; the button must follow by
  // itself.
  server.change(player => player.wallet.set(WealthType.LEVEL, asked));
  expect(look()).toEqual(["", false, true]);
  // he comes back
  const elitetick = world.data.srvSysSec + 3600;
  controls.challenge.update({ curroundindex: 60, finishedroundindex: 59, elitetick } as netData.pbAdventureInfo);
  expect(look()).toEqual(["01:00:00后开启", true, false]);
  // One second more than the hour until elitetick, so the wait is surely over and the button opens
  // without news from the server.
  pass(3_601_000);
  expect(look()).toEqual(["", false, true]);
  // When the finished stage equals the present one, nothing is left to challenge.
  come(60, 60);
  expect(look()).toEqual(["已通关", true, false]);
});
