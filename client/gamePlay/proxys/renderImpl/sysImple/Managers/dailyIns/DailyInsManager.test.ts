/*
 * Plays the daily instances through their real screens against a server in the same process, from
 * the hub to fights, sweeps and purchases. The helpers at the top read the rows and the counter as
 * the player sees them, and set his power, his VIP level and his ingots. Several tests hold back
 * the server's answers with `isLate`, to see what a hasty second tap does. Imports without names
 * are there for their side effects: loading such a module registers its manager in `SysRef`.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import { WealthType } from "#server/feature";
import { battles } from "#server/features/battles";
import { dailyInstances } from "#server/features/dailyInstances";
import { ADVENTURE, tellScores } from "#server/features/heroes/formations";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import {
  answer,
  day,
  open,
  pass,
  screenOf,
  standIn,
  startScreens,
  takeRequests,
  tap,
  tapAtOnce,
  tell,
} from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../activity/loop/LoopDailyIns";
import "../card/cardBase/CardBagManager";
import "../card/format/CardFormatManager";
import "../combat/CombatInfoManager";
import { ChlgFailPanel } from "../combat/result/ChlgFailPanel";
import { ChlgRwdPanel } from "../combat/result/ChlgRwdPanel";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { MessageBox } from "../messageBox/MessageBox";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import "../training/TrainingManager";
import "./DailyInsManager";
import type { DailyInsBox } from "./DailyInsBox";
import "./DailyInsField";
import { DailyInsType } from "./DailyInsType";

startScreens();
const server = joinWorld(role, ...heroFeatures, battles, dailyInstances);
startAvatars();
standIn({ autoHuntingManager: { openMe: vi.fn(), closeMe: vi.fn() } });
tell("baseLoadingOk");

const { dailyInsManager, dailyInsField, trainingManager, combatInfoManager } = SysRef;
const message = vi.spyOn(SendMsgTools, "message");

// nobody has won here yet
beforeEach(() => dailyInsManager.updatePreInfo());

type Row = { btnChlg: { label: string; disabled: boolean }; labReq: { text: string } };
const rows = () => screenOf(dailyInsManager).listIns.cells as DailyInsBox[];
const partsOfRow = (index: number) => partsOf<Row & Record<string, never>>(rows()[index]);
/**
 * Label and missing condition of the first three rows, as `stateOf` gives them.
 */
const looks = () => [0, 1, 2].map(index => [partsOfRow(index).btnChlg.label, partsOfRow(index).labReq.text]);
/**
 * Tags are cut out, since title, number and unit are coloured apart.
 */
const times = () => screenOf(dailyInsManager).htmlTime.html.replace(/<.*?>/g, "");

/**
 * Sets the player's level to 14 and gives him three heroes of level `lev`. Level 14 reaches the
 * gold and experience tabs, but not the one that waits for 26. Heroes of level 10 are too weak for
 * the first difficulty, those of level 160 are strong enough.
 */
function send(lev: number): void {
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 14);
    setLineUp(player, ADVENTURE, [10405, 10305, 10205], { lev, insqua: 6 });
    tellScores(player);
  });
}

/** Nobles can buy more fights. */
const ennoble = (): void =>
  server.change(player => {
    // The level is both stored on the server and sent to the client, whose counter and buttons
    // depend on it. The 100 ingots are the sum that later checks subtract from.
    player.vipLevel = 3;
    player.send("2.3", { dwVipLevel: 3 });
    player.wallet.set(WealthType.YB, 100);
  });

/**
 * Fights for the difficulty in the first row and skips to the end; with `givesUp` it ends in
 * defeat. On the way it checks that the battle has taken the place of both the daily screen and
 * the hub.
 */
async function fight(givesUp = false): Promise<void> {
  tap(partsOfRow(0).btnChlg as never);
  await play(3000);
  expect([dailyInsField.isOpen, dailyInsManager.isOpen, trainingManager.isOpen]).toEqual([true, false, false]);
  // Has to be set before the skip button is tapped, as that ends the battle.
  combatInfoManager.disContinue = givesUp;
  tap(combatInfoManager.view!.btnSkip);
  await play(600);
}

test("from the hub to a difficulty that is fought for once and swept from then on", async () => {
  // Without the level that `send` gives, the hub refuses to open.
  expect(trainingManager.openMe()).toBe(false);
  send(10);
  const { listSys } = open(trainingManager);
  expect(listSys.array.map(entry => (entry as { sysName: string }).sysName)).toEqual([
    "日常副本",
    "英雄远征",
    "无尽试炼",
    "蟠桃园",
  ]);
  const locks = listSys.cells.map(cell => partsOf<{ labLev: { text: string } & Container }>(cell).labLev.text);
  expect(locks).toEqual(["", "22级后开启", "28级后开启", "38级后开启"]);
  tap(listSys.cells[0]);
  // it opens where it was left
  screenOf(dailyInsManager).tabIns.selectedIndex = DailyInsType.GOLD;
  expect([times(), dailyInsManager.isOpen, trainingManager.isOpen]).toEqual(["今日剩余免费挑战2次", true, true]);
  // The needed power is taken from the server's own table, so the test doesn't depend on its
  // number.
  const need = server.world.tables.get("mydb_richangfuben_tbl_utf8").rows[0].text("挑战需求战力");
  expect(looks()[0]).toEqual(["未开启", `战力达到${need}开启`]);
  send(160);
  // The open screen follows the new power by itself. The second and third row still name the
  // difficulty before them, because `stateOf` looks at that before it looks at power.
  expect(looks()).toEqual([
    ["挑战", ""],
    ["未开启", "未通前置关卡"],
    ["未开启", "未通前置关卡"],
  ]);

  // a defeat takes nothing
  await fight(true);
  const lost = ChlgFailPanel.getMe();
  expect(lost.isOpen).toBe(true);
  tap(screenOf(lost).btnConfirm);
  expect([times(), dailyInsManager.isOpen, looks()[0][0]]).toEqual(["今日剩余免费挑战2次", true, "挑战"]);

  // Read after the defeat, so that the 8400 below come from the victory alone.
  const { gold } = world.data.wealth;
  await fight();
  const won = ChlgRwdPanel.getMe();
  expect([won.isOpen, world.data.wealth.gold - gold]).toEqual([true, 8400]);
  tap(screenOf(won).btnDone);
  expect([times(), dailyInsManager.isOpen, dailyInsField.isOpen]).toEqual(["今日剩余免费挑战1次", true, false]);
  expect(looks()[0]).toEqual(["扫荡", ""]);

  // a sweep shows what it has brought over the open screen
  tap(screenOf(dailyInsManager).btnFree);
  expect([ItemGetPanel.getMe().isOpen, dailyInsManager.isOpen, times()]).toEqual([true, true, "今日剩余免费挑战0次"]);
  // a success may close the screen; it is back behind the gains
  answer("2.6", { maincmd: 7, subcmd: 18 });
  expect(dailyInsManager.isOpen).toBe(false);
  // Closing the gains runs `leave` in the field, which finds the daily screen shut and brings it
  // back. The sweep has brought 8400 like the victory, so 16800 in all.
  ItemGetPanel.getMe().closeMe();
  expect([dailyInsManager.isOpen, world.data.wealth.gold - gold]).toEqual([true, 16_800]);
});

/** Wins the first difficulty, which is swept from then on. */
async function beginSweeping(): Promise<void> {
  // One of the two free fights is used up here, so tests that begin this way have one left.
  send(160);
  dailyInsManager.openByType(DailyInsType.GOLD);
  await fight();
  tap(screenOf(ChlgRwdPanel.getMe()).btnDone);
}

test("on a slow line nobody pays for a sweep that he takes for a free one", async () => {
  await beginSweeping();
  ennoble();
  const { btnFree, listIns } = screenOf(dailyInsManager);
  // Drawing the panel has scrolled to the recommended row; the first row must be back before it is
  // tapped.
  listIns.scrollTo(0);
  server.isLate = true;
  tap(btnFree);
  pass(500);
  // The answer isn't there yet, so the client still counts one free fight and would ask without
  // naming a price. `ask` has to drop this tap, or the server would take it for a bought one. The
  // 100 ingots and both purchases must remain.
  tapAtOnce(partsOfRow(0).btnChlg as never);
  server.isLate = false;
  pass(500);
  expect([times(), world.data.wealth.yb]).toEqual(["今日剩余购买挑战2次", 100]);
});

test("on a slow line a sweep doesn't keep the player from another kind of instance", async () => {
  await beginSweeping();
  const { btnFree, tabIns } = screenOf(dailyInsManager);
  // Empties the record, so that only requests from here on are counted.
  takeRequests();
  server.isLate = true;
  tap(btnFree);
  pass(500);
  tabIns.selectedIndex = DailyInsType.EXPERIENCE;
  tapAtOnce(partsOfRow(0).btnChlg as never);
  const asked = takeRequests().filter(([id]) => id === "7.18");
  // Two different kinds among the requests show that `ask` holds back only its own kind.
  expect(new Set(asked.map(([, what]) => (what as { nType: number }).nType)).size).toBe(2);
});

test("more can be bought by nobles, also everything at once, and a new day begins anew", async () => {
  await beginSweeping();
  const { btnFree, btnAuto, listIns } = screenOf(dailyInsManager);
  tap(btnFree);
  ItemGetPanel.getMe().closeMe();
  // it shows the difficulty that suits the player
  listIns.scrollTo(0);
  // No free sweep is left and the player has no VIP level yet, so nothing remains for either
  // button.
  expect([btnFree.disabled, btnAuto.disabled]).toEqual([true, true]);
  tap(partsOfRow(0).btnChlg as never);
  expect(message).toHaveBeenLastCalledWith("提升VIP可获得更多次数");

  ennoble();
  const asked = vi.spyOn(MessageBox, "showMsg");
  expect([times(), btnAuto.disabled]).toEqual(["今日剩余购买挑战2次", false]);
  tap(btnAuto);
  // With no free sweep left, the question has neither the free part nor the word that joins the
  // two.
  expect(asked.mock.lastCall![0].replace(/<.*?>/g, "")).toBe(
    "本次一键扫荡包含2次元宝扫荡，消耗40元宝,是否执行一键扫荡",
  );
  // The second argument of `showMsg` is what runs on the answer; calling it stands for the
  // player's yes. Of 100 ingots 40 are spent, which leaves 60.
  asked.mock.lastCall![1]!(true);
  pass(100);
  expect([world.data.wealth.yb, times()]).toEqual([60, "今日剩余购买挑战0次"]);
  expect(RDBinder.tipType(RDType.DAILY_INS)).toBe(true);

  pass(day);
  expect([times(), btnFree.disabled]).toEqual(["今日剩余免费挑战2次", false]);
});

test("the player pays for the difficulty that he was asked about, though the list has moved on meanwhile", async () => {
  await beginSweeping();
  ennoble();
  // Both free fights are used and ten difficulties cleared, so a tap on the first row must ask for
  // ingots.
  const tellProgress = (): void => answer("7.17", { datas: [{ nType: 1, nLevel: 10, nFree: 2, nBuy: 0 }] });
  tellProgress();
  screenOf(dailyInsManager).listIns.scrollTo(0);
  const asked = vi.spyOn(MessageBox, "showMsg");
  tap(partsOfRow(0).btnChlg as never);
  // The same news again redraws the list and scrolls it to the recommended row while the question
  // is open. The cell that was tapped may now hold another difficulty, yet level 1 has to be
  // requested.
  tellProgress();
  pass(100);
  takeRequests();
  asked.mock.lastCall![1]!(true);
  expect(takeRequests()).toEqual([["7.18", { nType: 1, nLevel: 1 }]]);
});

test("a second victory counts as one, also when the server tells later what the first has cleared", () => {
  const { insID } = QueryTools.getTplList("mydb_richangfuben_tbl_utf8")![0];
  // The same battle is won twice with no news of progress in between. The first round must show
  // the prize panel of a first victory, the second the plain list of gains, so `updatePreInfo` has
  // to remember the victory without the server.
  for (const screen of [ChlgRwdPanel.getMe(), ItemGetPanel.getMe()]) {
    answer("7.13", { insid: insID, win: true });
    pass(500);
    expect(screen.isOpen).toBe(true);
    screen.closeMe();
  }
});

test("a tab waits for its level", () => {
  send(160);
  dailyInsManager.openByType(DailyInsType.GOLD);
  dailyInsManager.openByType(DailyInsType.UP);
  const { tabIns, imgArrowR } = screenOf(dailyInsManager);
  // The refused tab leaves the selection on the gold one, at index 0.
  expect([tabIns.selectedIndex, message.mock.lastCall, imgArrowR.visible]).toEqual([0, ["26级开启"], true]);
  dailyInsManager.openByType(DailyInsType.EXPERIENCE);
  expect([tabIns.selectedIndex, looks()[0][0]]).toEqual([2, "挑战"]);
});

test("quick fingers sweep once, and buy nothing", async () => {
  await beginSweeping();
  ennoble();
  const { yb } = world.data.wealth;
  const { btnFree } = screenOf(dailyInsManager);
  // The second tap comes while the first request is under way. Sent as well, it would use up a
  // purchase, but two are still left and the ingots are unchanged.
  tap(btnFree, btnFree);
  expect([times(), world.data.wealth.yb]).toEqual(["今日剩余购买挑战2次", yb]);
});
