/*
 * Plays the spring event from both ends: the client's panels are pressed while a server in the
 * same process answers. Requests to the platform's page are led to that server too, so both see
 * one pool of money. The tests share one player, and each starts the event itself; what a player
 * has claimed or withdrawn is checked on the screen, in the messages and in the pool. Time is
 * moved on by hand, which tweens, messages and the calendar of the event depend on.
 */
import { afterEach, expect, test, vi } from "vitest";
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { Global } from "#client/game/acg/bootstrap/Global";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { BASE_LOADED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { EventBridge } from "#client/game/acg/render/sysTools/utils/EventBridge";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { redPacketTask } from "#client/gamePlay/rules/redPackets";
import { URLVariables } from "#client/simAPI/URLVariables";
import type { Label } from "#engine/text/Label";
import { giftCodes } from "#server/features/activities/giftCodes";
import { mail } from "#server/features/mail";
import { answerPage, redPackets, runRedPackets } from "#server/features/platform/redPackets";
import { role } from "#server/features/role";
import { mailbox } from "#server/world/letters";
import { SysRef } from "#sys/SysRef";
import {
  ask,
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
import { giveTables, tableFor } from "#test/kit/tables";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { QQHBLogPanel } from "./QQHBLogPanel";
import { QQHBRmbGotTip } from "./QQHBRmbGotTip";
import { QQHBRwdGotTip } from "./QQHBRwdGotTip";
import { QQHBWelcome } from "./QQHBWelcome";
import "./QQHongBaoManager";

const HERB = 703001;
const RECRUIT = 702021;

// the event belongs to one host
const getProperty = (key: string) => key === "system.pf" && "QMJ_QQ";
ACGRender.myContext = { getProperty, registerNotice() {}, removeNotice() {} } as never;
startScreens();
const onChick = vi.fn();
// Stands in for the share hub, so that a counted share can be seen in onChick.
standIn({ wechatShareManager: { onChick } });
const server = joinWorld(role, mail, giftCodes, redPackets);
// The third row has another type and must stay out of the event: progress later reads 1/2, not
// 1/3. The pool of 40000 is in fen, like the rewards.
giveTables(
  tableFor(
    "mydb_shouqhongbao_tbl",
    { columns: redPacketTask },
    { id: 1, type: 2, name: "新春报到", goal: 1, reqNum: 1, rwdRMB: 35_000 },
    { id: 2, type: 2, name: "快马加鞭", goal: 13, reqNum: 3, rwdRMB: 29, rwdItem: `${HERB}_2` },
    { id: 3, type: 1, name: "别的活动", goal: 1, reqNum: 1, rwdRMB: 5 },
  ),
  { name: "mydb_server_redPackets", headings: ["编号", "红包池", "见面礼"], records: [["1", "40000", `${HERB}_1`]] },
);
// The manager reads its tables on this notice, so they must have been given before.
tell(BASE_LOADED);
const message = vi.spyOn(SendMsgTools, "message");
// The platform's page is answered by the server's own code, from the query of the address the
// client has built.
vi.stubGlobal("fetch", async (address: string) =>
  Response.json(answerPage(server.world, new URL(address, "http://pf").searchParams)),
);
Object.assign(LoginInfo, { qid: server.player.role.account, loginOnlyID: server.player.id });
afterEach(() => {
  vi.stubGlobal("qq", undefined);
  vi.stubGlobal("gameArgs", undefined);
});

/** Requests to the platform take a moment. */
const settle = () => new Promise(resolve => setTimeout(resolve, 20));
const ui = () => screenOf(SysRef.qqHBManager);
/**
 * The list may hold more cells than there are tasks, so the first two are taken.
 */
const rows = () =>
  ui()
    .listTask.cells.slice(0, 2)
    .map(cell => partsOf<{ labName: Label; labProg: Label; btnOper: ScaleButton }>(cell));
/**
 * Puts a row into one string: name, progress and the part of the skin's file name that tells the
 * state, such as lq for sbtn_lq.png.
 */
const look = () =>
  rows().map(
    ({ labName, labProg, btnOper }) => `${labName.text} ${labProg.text} ${btnOper.skin.match(/_(\w+)\./)![1]}`,
  );
const buttonOf = (task: string) => rows().find(({ labName }) => labName.text === task)!.btnOper;
const entrance = () => RDBinder.tipType(RDType.QQ_HB_BTN);
/**
 * Claims and withdrawals share this code, so both are counted. Earlier requests have to be taken
 * away first where a test wants the count of one step.
 */
const sent = () => takeRequests().filter(([id]) => id === "28.142").length;

/** The event runs, and its panel is open. */
function begin(): void {
  runRedPackets(server.world, true);
  pass(16);
  open(SysRef.qqHBManager);
}

test("the way in is there while the event runs and its panel is closed", async () => {
  expect(entrance()).toBe(false);
  runRedPackets(server.world, true);
  pass(16);
  // The first task needs 1 and stands at 1, so the general tip is on; the balance is still empty,
  // so the one for withdrawals is off.
  expect([entrance(), RDBinder.tipType(RDType.QQ_HB), RDBinder.tipType(RDType.QQ_HB_RMB)]).toEqual([true, true, false]);
  const { labGotPlayerNum, labRestPFRMB } = open(SysRef.qqHBManager);
  expect(entrance()).toBe(false);
  // The totals come with the platform's answer, after the panel has opened, hence the polling. The
  // second label is set in the same step and needs none.
  await expect.poll(() => labGotPlayerNum.text).toBe("当前已有0人成功领取现金红包");
  expect(labRestPFRMB.text).toBe("400");
});

test("a task pays once it is done, and only once", () => {
  begin();
  // The task that can be claimed stands first; skins lq and dlq mean waiting and open.
  expect(look()).toEqual(["新春报到 1/1 lq", "快马加鞭 0/3 dlq"]);
  tap(buttonOf("快马加鞭"));
  expect(message).toHaveBeenLastCalledWith("任务还没有完成");
  server.change(player => player.did("quickHunt", 4));
  takeRequests();
  // Two quick presses must lead to one request and one payment.
  tap(buttonOf("快马加鞭"), buttonOf("快马加鞭"));
  const tip = screenOf(QQHBRwdGotTip.getMe());
  expect([sent(), tip.labTaskRMB.text, server.player.bag.count(HERB)]).toEqual([1, "0.29元", 2]);
  tap(tip.btnConfirm);
  // Four hunts were done, but progress stops at the 3 that the task requires. The claimed task
  // goes to the end.
  expect(look()).toEqual(["新春报到 1/1 lq", "快马加鞭 3/3 ylq"]);
  tap(buttonOf("快马加鞭"));
  expect(message).toHaveBeenLastCalledWith("这个红包已经领取过了");
  // One of two tasks is claimed, and the other still holds 35000 fen, shown as 350.
  expect([ui().labTaskProg.text, ui().labRestTaskRMB.text]).toEqual(["当前任务进度1/2，还有", "350"]);
});

test("what is less than the least is not asked for; a withdrawal pays 200 yuan at most", () => {
  begin();
  server.change(player => player.did("quickHunt", 4));
  tap(buttonOf("快马加鞭"));
  tap(screenOf(QQHBRwdGotTip.getMe()).btnConfirm);
  const { btnGetRMB, boxMinReqTip, labRestRMB, boxRunning, boxFinished, labFinishRMB } = ui();
  takeRequests();
  tap(btnGetRMB);
  // A balance of 29 fen is below the least, so nothing is sent and the hint stands at full
  // strength.
  expect([sent(), labRestRMB.text, boxMinReqTip.visible, boxMinReqTip.alpha]).toEqual([0, "0.29元", true, 1]);
  // The hint waits 1000 ms and fades for another 1000, so it is gone after 2100.
  pass(2100);
  expect(boxMinReqTip.alpha).toBe(0);

  tap(buttonOf("新春报到"));
  tap(screenOf(QQHBRwdGotTip.getMe()).btnClose);
  // Both tasks give 35029 fen. The first withdrawal is cut to 20000 and leaves 15029, which the
  // second takes whole.
  for (const [paid, rest] of [
    ["200", "150.29元"],
    ["150.29", "0元"],
  ]) {
    pass(1000);
    expect(boxRunning.visible).toBe(true);
    tap(btnGetRMB);
    // a quick finger is there again before the tip is
    if (!QQHBRmbGotTip.getMe().isOpen) tapAtOnce(btnGetRMB);
    const tip = screenOf(QQHBRmbGotTip.getMe());
    expect([tip.labRMB.text, labRestRMB.text]).toEqual([paid, rest]);
    tap(tip.btnClose);
  }
  pass(1000);
  // With all tasks claimed and nothing left to withdraw, the finished box replaces the running one
  // and shows the sum of everything paid.
  expect([boxRunning.visible, boxFinished.visible, labFinishRMB.text]).toEqual([false, true, "350.29元"]);

  tap(ui().labLog);
  const log = screenOf(QQHBLogPanel.getMe());
  const entries = () =>
    log.listLog.cells.slice(0, 2).map(cell => {
      const { labTitle, labTime, labNum } = partsOf<{ labTitle: Label; labTime: Label; labNum: Label }>(cell);
      return [labTitle, labTime, labNum].map(({ text }) => text).join(" ");
    });
  // The newest entry comes first on both tabs.
  expect(entries()).toEqual(["成功提现 2030-5-15 150.29元", "成功提现 2030-5-15 200元"]);
  log.tabType.selectedIndex = 1;
  expect(entries()).toEqual(["新春报到 2030-5-15 350元", "快马加鞭 2030-5-15 0.29元"]);
  tap(log.btnClose);
  // whoever has it all is asked to share his joy
  tap(ui().btnShare);
  // The hub gets no first argument and the code for adding a share, which is 0.
  expect(onChick.mock.calls).toEqual([[undefined, 0]]);
});

test("the festival's page opens where the platform has one", () => {
  begin();
  const { labGotoFest } = ui();
  tap(labGotoFest);
  // Without a host that can open pages the player gets a message instead.
  expect(message).toHaveBeenLastCalledWith("当前平台没有新春会场");
  const openActivity = vi.fn();
  vi.stubGlobal("qq", { openActivity });
  // Both the host's function and the configured address are needed; with either missing, the
  // message would come again.
  vi.stubGlobal("gameArgs", { festivalHost: "https://fest" });
  tap(labGotoFest);
  const query = "_nav_alpha=0&_nav_txtclr=ffffff&_nav_titleclr=ffffff&_nav_anim=true&r=1&_wv=3&_wwv=4";
  expect(openActivity.mock.lastCall![0].url).toBe(`https://fest/v2/vip/tx/p/7445_480816ae?${query}`);
});

test("a withdrawal that the pool can't pay leaves the balance as it is", () => {
  runRedPackets(server.world, true);
  server.change(player => player.did("quickHunt", 4));
  // This player claims 35029 fen and takes it out in two withdrawals, 20000 and 15029, which
  // leaves 4971 of the pool's 40000.
  for (const index of [1, 2]) ask("28.142", { index, optype: 0 });
  for (let times = 0; times < 2; times++) ask("28.142", { index: 0, optype: 1 });
  const other = server.join("晚霞");
  other.ask("28.142", { index: 1, optype: 0 });
  // Drops what the other player has heard so far, so that the next check sees the answers to the
  // withdrawal alone.
  other.hear();
  other.ask("28.142", { index: 0, optype: 1 });
  // The request itself is accepted; that the pool is too small for 20000 fen comes in the second
  // message.
  expect(other.hear()).toMatchObject([
    ["28.142", { errcode: 0, optype: 1 }],
    ["28.143", { errcode: 1 }],
  ]);
  // The failed withdrawal took nothing from the pool, and its player isn't counted among those
  // paid.
  expect(answerPage(server.world, new URLSearchParams())).toEqual({ errcode: 0, total: 1, remaining_amount: 4971 });
});

test("the event ends; at the next spring festival its tasks begin anew, and the money is still there", () => {
  const other = server.join("晚霞");
  // Finds the newest state in what this player has heard since the last call.
  const stateOf = () => other.hear().findLast(([id]) => id === "28.141")?.[1] as netData.stShouQSprintTask;
  begin();
  other.ask("28.142", { index: 1, optype: 0 });
  tap(buttonOf("新春报到"));
  tap(screenOf(QQHBRwdGotTip.getMe()).btnClose);
  pass(1000);
  runRedPackets(server.world, false);
  pass(16);
  tap(ui().btnGetRMB);
  // A withdrawal after the end is refused, and the balance on the screen stays.
  expect([message.mock.lastCall, ui().labRestRMB.text]).toEqual([["红包活动没有开放"], "350元"]);
  SysRef.qqHBManager.closeMe();
  expect([entrance(), stateOf().isopen]).toEqual([false, false]);
  other.ask("28.142", { index: 0, optype: 1 });
  // One refusal is all there is: no second message follows, as no payout was tried.
  expect(other.hear()).toMatchObject([["28.142", { errcode: 1 }]]);

  // Moves the clock on to the given moment. Months count from 0 in these dates, so 0 is January
  // and 1 is February.
  const until = (date: Date) => pass(date.getTime() - Date.now());
  until(new Date(2031, 0, 16, 1));
  expect(entrance()).toBe(true);
  // The claim mark of the first task is back to 0 and its cash can be earned again, while the
  // 35000 fen of the earlier run remain.
  expect(stateOf()).toMatchObject({ isopen: true, rmb: 35_000, task: [{ val1: 1, val2: 0, val3: 1 }, { val3: 0 }] });
  until(new Date(2031, 1, 7, 1));
  expect(entrance()).toBe(false);
});

test("links of the event bring a greeting, a gift, or the gift of a code", async () => {
  // Acts as if the page had been opened with this query: earlier requests are dropped, then the
  // server's readiness makes the manager greet the player.
  const comeBy = (query: string) => {
    LoginInfo.urlVal = new URLVariables(query);
    takeRequests();
    tell(SERVER_READY);
  };
  runRedPackets(server.world, true);
  comeBy("springMod=2&springActiveNum=123456");
  const welcome = screenOf(QQHBWelcome.getMe());
  // The number from the link is shortened for show: 123456 becomes 12万.
  expect(welcome.labPlayerNum.text).toBe("12万");
  tap(welcome.btnJoin);
  pass(1000);
  expect([SysRef.qqHBManager.isOpen, QQHBWelcome.getMe().isOpen]).toEqual([true, true]);
  for (const panel of [SysRef.qqHBManager, QQHBWelcome.getMe()]) panel.closeMe();

  // the host's own link goes before the page's
  vi.stubGlobal("qq", { getLaunchOptionsSync: () => ({ path: "game?springMod=1" }) });
  const gifts = () => mailbox.of(server.player).letters.map(({ title }) => title);
  // The page's link asks for a greeting, but the host's link says 1, so the gift is asked for and
  // arrives as a letter.
  comeBy("springMod=2");
  await expect.poll(gifts).toEqual(["新春见面礼"]);
  comeBy("springMod=2");
  // There is nothing to poll for when no second letter should come, so the test simply waits for
  // the answer.
  await settle();
  expect([gifts().length, QQHBWelcome.getMe().isOpen]).toEqual([1, false]);
  vi.stubGlobal("qq", undefined);

  const codes = () => takeRequests().filter(([id]) => id === "23.1");
  comeBy("act=coupons");
  // The code is sent once, together with the client's version as its type.
  expect(codes()).toEqual([["23.1", { m_ucCode: "pqbt2931", m_ucCodeType: Global.CVER }]]);
  expect(server.player.bag.count(RECRUIT)).toBe(1);
  ACGRender.loginOK = true;
  // the line is still there when he comes back to the game
  Object.assign(ACGRender.net!, { connected: true });
  // A scene change tries the code again when the player is logged in; the mark of the earlier
  // request keeps it from being sent twice.
  EventBridge.getMe().event("sceneChange");
  expect(codes()).toEqual([]);
  pass(1000);
  ItemGetPanel.getMe().closeMe();
});
