/*
 * Plays the wheel screen against a test server: taps and passing time drive the client, and
 * messages, screen parts, bag and wallet are checked. The manager is imported for its effect
 * alone, which is to register itself with SysRef. Server, player and message spy are made once for
 * the file, and each test that spins gives the player the tokens it needs.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import type { Pair } from "#client/game/resource/format/lists";
import { pbQueryZhuanPan } from "#messages/codes";
import { WealthType } from "#server/feature";
import { luckyWheels } from "#server/features/lotteries/wheels";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { answer, day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { LotteRecTip } from "../activity/ybLottery/LotteRecTip";
import { BtnID } from "../funEntrance/BtnID";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { CostMessageBox } from "../Others/CostMessageBox";
import { GetWayTip } from "../tips/GetWayTip";
import { RulePanel } from "./RulePanel";
import "./TurnTableManager";

/**
 * Tokens: the leaf pays for wheel 0, the pearl for wheel 2.
 */
const [LEAF, PEARL] = [207015, 207016];
const MANY = 15;

startScreens();
const server = joinWorld(role, luckyWheels);
const { player } = server;
server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 30));
LoginInfo.loginRole = player.role.name;
const message = vi.spyOn(SendMsgTools, "message");

beforeEach(() => {
  setChance();
  // Forgets the calls but keeps the spy, so that lastCall can't come from an earlier test.
  message.mockClear();
});

test("its entrance comes as soon as it is known what is open", () => {
  const setBtnState = vi.fn();
  standIn({ actEntranceManager: { setBtnState } });
  tell(UINotice.FUNC_CONDITION_INITED, undefined, true);
  expect(setBtnState).toHaveBeenLastCalledWith(BtnID.TURN_TABLE, true, SysRef.turnTableManager);
});

test("who has no leaf is told where they come from", () => {
  const ui = open(SysRef.turnTableManager);
  // The opening animation of the slots must be over: until then a press is refused as too fast,
  // before tokens are even counted.
  pass(1500);
  tap(ui.btn1);
  expect([message.mock.lastCall, GetWayTip.getMe().isOpen]).toEqual([["道具不足"], true]);
  GetWayTip.getMe().closeMe();
});

test("the pointer stops at what was won", () => {
  server.give(`${LEAF}_15`);
  const ui = open(SysRef.turnTableManager);
  tap(ui.btn1);
  // No time has passed since opening, so the slots are still being revealed.
  expect(message).toHaveBeenLastCalledWith("操作过快");
  pass(1500);
  // the first slot, the dearest
  setChance(() => 0);
  tap(ui.btn1);
  expect([player.bag.count(LEAF), player.bag.count(702020) > 0]).toEqual([14, true]);
  pass(300);
  // The server has already paid, but popup and record line must not give the prize away while the
  // pointer turns.
  expect([ItemGetPanel.getMe().isOpen, ui.htmlRecord.html]).toEqual([false, ""]);
  tap(ui.btn15);
  expect(message).toHaveBeenLastCalledWith("抽奖进行中");
  pass(5000);
  expect(ui.imgPoint.rotation).toBeCloseTo(25);
  const results = screenOf(ItemGetPanel.getMe());
  expect([results.btnAgain.label, ui.htmlRecord.html.includes("高级招募令")]).toEqual(["再抽一次", true]);
  tap(results.btnConfirm);
  pass(600);

  // fifteen for the price of fourteen, gold among them; whoever doesn't wait has his things at once
  const gold = player.wallet.get(WealthType.GOLD);
  let chance = 0;
  // Gives 0, 1/15, 2/15 up to 14/15 and begins again, so that the draws are spread over the whole
  // range.
  setChance(() => (chance++ % MANY) / MANY);
  tap(ui.btn15);
  pass(300);
  // The gold is already in the wallet, yet no message about it may be waiting.
  expect([player.wallet.get(WealthType.GOLD) > gold, SendMsgTools.msgTexts.length]).toEqual([true, 0]);
  tap(ui.btnClose);
  pass(600);
  // Closing in mid-turn must still open the popup. Of 15 leaves, 1 and then 14 were spent; the 160
  // comes from 1 + 15 spins.
  expect([ItemGetPanel.getMe().isOpen, player.bag.count(LEAF), player.wallet.get(WealthType.TURNTABLE)]).toEqual([
    true,
    0,
    160,
  ]);
  ItemGetPanel.getMe().closeMe();
  pass(600);
});

test("the newest win is told, in whatever order they come", () => {
  const ui = open(SysRef.turnTableManager);
  // The times are 5, 9 and 7, so the entry in the middle is the newest, neither the first nor the
  // last.
  const logs = [703001, 702020, 703001].map((itemid, place) => ({ name: "晚霞", itemid, timelog: [5, 9, 7][place] }));
  answer("2.50", { alllogs: [{ logs }] });
  expect(ui.htmlRecord.html).toContain("高级招募令");
});

test("free things call only where the player can go", () => {
  const ui = open(SysRef.turnTableManager);
  const tips = () => [ui.imgTip0, ui.imgTip1, ui.imgTip2].map(({ visible }) => visible);
  expect(tips()).toEqual([true, true, true]);
  const { funcopenManager } = SysRef;
  // With every function closed, only wheel 0 keeps its dot, as it needs no function of its own.
  // The real manager was taken out beforehand and is put back before the check.
  standIn({ funcopenManager: { sysAvailable: () => false } });
  SysRef.turnTableManager.checkTip();
  standIn({ funcopenManager });
  expect(tips()).toEqual([true, false, false]);
});

test("luck brings a reward, once a week", () => {
  server.give(`${LEAF}_28`);
  const ui = open(SysRef.turnTableManager);
  pass(1500);
  tap(ui.icon);
  pass(600);
  // The client asks without looking at the luck; this refusal comes with the server's answer.
  expect(message).toHaveBeenLastCalledWith("幸运值不足");
  tap(ui.btn15);
  pass(6000);
  ItemGetPanel.getMe().closeMe();
  pass(600);
  // Fifteen spins give 15 luck and the first reward needs 10, so it can be claimed.
  expect([ui.labLuck.text, ui.tipRwd.visible]).toEqual(["15/10", true]);
  const before = player.bag.count(702023);
  tap(ui.icon);
  pass(600);
  // Claiming uses up no luck: 15 stays, and the label moves on to the next reward, at 25.
  expect([player.bag.count(702023) - before, ui.labLuck.text, ItemGetPanel.getMe().isOpen]).toEqual([5, "15/25", true]);
  ItemGetPanel.getMe().closeMe();
  pass(7 * day);
  SysRef.turnTableManager.openMe();
  pass(1500);
  expect(ui.labLuck.text).toBe("0/10");
});

test("a luck reward is shown before the wheel turns again; a line that breaks stops it", () => {
  server.give(`${LEAF}_16`);
  const ui = open(SysRef.turnTableManager);
  pass(1500);
  tap(ui.btn15);
  pass(6000);
  ItemGetPanel.getMe().closeMe();
  pass(600);
  // Requests are swallowed from here on, as if the line had broken before an answer came.
  const send = vi.spyOn(ACGRender.net!, "checkSendSes2Srv").mockReturnValue(undefined as never);
  const asked = () => send.mock.calls.filter(([id]) => id === "2.44").length;
  tap(ui.icon, ui.btn1);
  // Only the claim was sent; the spin was refused while the claim was waiting.
  expect([message.mock.lastCall, asked()]).toEqual([["操作过快"], 1]);
  tell(SERVER_READY);
  tap(ui.btn1);
  tap(ui.btn15);
  // SERVER_READY ended the claim, so one spin goes out, and the next press finds that one still
  // running.
  expect([message.mock.lastCall, asked()]).toEqual([["抽奖进行中"], 2]);
  send.mockRestore();
  tell(SERVER_READY);
  tap(ui.btn1);
  pass(6000);
  // 16 leaves less 14 and 1 leave 1: the swallowed spin cost nothing.
  expect([player.bag.count(LEAF), ItemGetPanel.getMe().isOpen]).toEqual([1, true]);
});

test("other things come for nothing now and then, else for ingots", () => {
  const ui = open(SysRef.turnTableManager);
  pass(1500);
  tap(ui.btnRefresh);
  pass(1500);
  // The first refresh was free and starts a wait of eight hours, some seconds of which are already
  // gone.
  expect(ui.labTime.text).toMatch(/^07:59/);
  tap(ui.btnRefresh);
  expect(message).toHaveBeenLastCalledWith("元宝不足");
  server.give("701002_20");
  tap(ui.btnRefresh);
  pass(600);
  tap(screenOf(CostMessageBox.getMe()).btnConfirm);
  pass(1500);
  // What was given covers the price exactly, so nothing may be left.
  expect(player.wallet.get(WealthType.YB)).toBe(0);
  // A third of a day is the same eight hours, after which refreshing is free again.
  pass(day / 3);
  expect(ui.labTime.text).toBe("00:00:00");
});

test("each wheel has its own tokens, odds and records", () => {
  server.give(`${PEARL}_1`);
  SysRef.turnTableManager.openByIndex(2);
  pass(2000);
  const ui = screenOf(SysRef.turnTableManager);
  setChance(() => 0);
  tap(ui.btn1);
  pass(6000);
  expect([player.bag.count(PEARL), player.bag.count(720103)]).toEqual([0, 1]);
  ItemGetPanel.getMe().closeMe();
  tap(ui.btnRecord);
  pass(600);
  const odds = screenOf(RulePanel.getMe()).listDesc.array as { name: string; probability: string }[];
  expect([odds.length, odds[0]]).toEqual([8, { name: "如意石匣", probability: "2.00%" }]);
  RulePanel.getMe().closeMe();
  tap(ui.labRecord);
  pass(600);
  expect(screenOf(LotteRecTip.getMe()).listSelfLog.array).toHaveLength(1);
});

test("whoever only looks sees what others win, and the odds of what lies there", () => {
  const { htmlRecord, btnRecord } = open(SysRef.turnTableManager);
  pass(1500);
  const other = server.join("晚霞");
  server.world.change(() => {
    other.player.wallet.set(WealthType.LEVEL, 30);
    other.player.bag.add(LEAF, 1);
  });
  // The second player has no screen here, so the command is sent directly.
  other.ask("2.44", { querytype: pbQueryZhuanPan.QT_GOTITEM, zhuanpantype: 0, issingle: true });
  pass(100);
  expect(htmlRecord.html).toContain("晚霞");
  tap(btnRecord);
  const names = (screenOf(RulePanel.getMe()).listDesc.array as { name: string }[]).map(({ name }) => name);
  const slots = player.records.read("wheels", () => ({})) as Record<number, { slots: Pair[] }>;
  const nameOf = (thing: number) =>
    server.world.tables.get("mydb_item_base_tbl_utf8").find(thing)!.text("物品名称_su8");
  // Names may end in a count such as "*5", which is cut off before they are compared with the
  // server's slots.
  expect(names.map(name => name.split("*")[0])).toEqual(slots[0].slots.map(({ type }) => nameOf(type)));
});
