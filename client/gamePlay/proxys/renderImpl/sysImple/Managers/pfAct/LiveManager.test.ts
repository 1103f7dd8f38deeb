import { beforeEach, expect, test, vi } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { PfApi } from "#client/pf/PfApi";
import type { Button } from "#engine/controls/Button";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { live } from "#server/features/platform/live";
import { role } from "#server/features/role";
import { targets } from "#server/features/targets";
import { SysRef } from "#sys/SysRef";
import { open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import "../funcOpen/FuncOpenManager";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import "../task/DailyTaskManager";
import { LiveIntroPanel } from "./LiveIntroPanel";
import "./LiveManager";

const minute = 60_000;
const LIVE_COIN = 702031;

let hear!: (change: { state: string }) => void;
const host = {
  // Answers through the listener alone, as the manager takes a stream to be running only when that
  // tells it so.
  startGameLive: () => hear({ state: "start" }),
  getGameLiveState: () => ({ isLive: false }),
  onGameLiveStateChange: (listener: typeof hear) => void (hear = listener),
};
vi.stubGlobal("wx", host);
const reports: [address: string, body: object][] = [];
vi.stubGlobal("fetch", async (address: string, request?: { body: string }) => {
  if (address.startsWith("http://data")) reports.push([address, JSON.parse(request!.body)]);
  return Response.json({});
});
/**
 * Empties the list while giving back what was in it, so each check sees only the reports since the
 * last one.
 */
const takeReports = () => reports.splice(0);

startScreens();
const setBtnState = vi.fn();
standIn({ actEntranceManager: { setBtnState } });
// loginOK lets a change of the stream be told to the server at once; showLive lets the entrance
// and the red dot appear.
ACGRender.loginOK = PfApi.getMe().showLive = true;
const server = joinWorld(role, targets, live);
const message = vi.spyOn(SendMsgTools, "message");
Object.assign(LoginInfo, { qid: "q1", appID: "11", loginOnlyID: 501, loginRole: "晨星", srvName: "晨曦", _sid: 3 });
vi.stubGlobal("gameArgs", { dataHost: "http://data" });

const textOf = ({ html }: HtmlText): string => html.replace(/<[^>]*>/g, "");
const dot = () => RDBinder.tipType(RDType.LIVE);
/** Before the player has looked there for the first time. */
const dotAtFirst = dot();
beforeEach(() => {
  // The manager then asks the host, which says that nothing is streamed, so a stream left running
  // by an earlier test doesn't reach into the next.
  tell(SERVER_READY);
  takeReports();
});

const rows = () =>
  screenOf(SysRef.liveManager).listTask.cells.map(cell =>
    partsOf<{ labReqDesc: HtmlText; labProg: Label; btnOper: Button }>(cell),
  );
const look = (count: number) =>
  rows()
    .slice(0, count)
    .map(({ labReqDesc, labProg, btnOper }) => `${textOf(labReqDesc)} ${labProg.text} ${btnOper.label}`);

test("a stream fills tasks, whose rewards are claimed once and reported", () => {
  expect([setBtnState.mock.lastCall?.slice(0, 2), dotAtFirst]).toEqual([[59, true], true]);
  const ui = open(SysRef.liveManager);
  expect([dot(), look(1), textOf(ui.labDailyTime)]).toEqual([false, ["直播10分钟 0/10 前往"], "已直播0分钟"]);

  // With no stream and nothing to claim yet, this tap begins a stream.
  tap(rows()[0].btnOper);
  expect(SysRef.liveManager.isLive).toBe(true);
  pass(9 * minute);
  expect([look(1), dot(), takeReports()]).toEqual([["直播10分钟 9/10 前往"], false, []]);
  // That makes 11 minutes: the row stops at 10/10 while the total says 11. The target is crossed
  // once, so there is one report.
  pass(2 * minute);
  expect([look(1), dot(), textOf(ui.labDailyTime)]).toEqual([["直播10分钟 10/10 领取"], true, "已直播11分钟"]);
  const who = { openid: "q1", roleid: "501", rolename: "晨星", serverid: 3, servername: "晨曦", gameid: "11" };
  const task = { ...who, amount: "10", platformid: 2 };
  expect(takeReports()).toEqual([
    ["http://data/getInfo/getTask.php", { ...task, taskcode: 301, taskname: "直播10分钟" }],
  ]);

  const { btnOper } = rows()[0];
  // The second tap comes before the first is answered, and still only one reward of 10 coins
  // arrives.
  tap(btnOper, btnOper);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  expect([server.player.bag.count(LIVE_COIN), dot()]).toEqual([10, false]);
  expect(takeReports()).toEqual([["http://data/getInfo/getExchange.php", { ...task, name: "直播币" }]]);
  // A claimed task sinks to the end of the list, so the one for 30 minutes moves up.
  expect([look(1), ui.listTask.array.at(-1)]).toMatchObject([["直播30分钟 11/30 前往"], { hasGet: true }]);
});

test("minutes are counted by day, and only while the player is there and streams", () => {
  open(SysRef.liveManager);
  tap(rows()[0].btnOper);
  pass(10 * minute);
  tap(rows()[0].btnOper);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  // The last 9.12 message holds the newest counts. The live page is taken by its place in the
  // list, the minutes by their type.
  const minutesOf = (player: Neighbour): number => {
    const states = player
      .hear()
      .flatMap(([id, body]) => (id === "9.12" ? [body as netData.stSyncDayTargetDataFull] : []));
    return states.at(-1)!.infos[3].infos.find(({ nIndex }) => nIndex === 121)!.nVal;
  };
  const streamer = server.join("晚霞");
  streamer.ask("2.126", { nstate: 1 });
  pass(5 * minute);
  // the line is lost
  server.world.leave(streamer.player);
  pass(30 * minute);
  const back = server.join("晚霞");
  pass(5 * minute);
  // Neither the 30 minutes away nor the 5 after coming back count, since no new stream was begun:
  // 5 stays 5.
  expect(minutesOf(back)).toBe(5);
  back.ask("2.126", { nstate: 1 });
  pass(3 * minute);
  back.ask("2.126", { nstate: 2 });
  pass(3 * minute);
  // Three minutes in the new stream are added, the three after its end are not: 5 + 3 = 8.
  expect(minutesOf(back)).toBe(8);

  // over midnight, when what was claimed can be done anew
  hear({ state: "end" });
  pass(new Date().setHours(23, 50, 30, 0) - Date.now());
  takeReports();
  back.ask("2.126", { nstate: 1 });
  // From 23:50:30 this runs to 00:04:30. Five of the minutes end after midnight, the first at
  // 00:00:30, so the new day has 5.
  pass(14 * minute);
  // The player's own stream had ended, so his first task is back at 0/10. Falling back at midnight
  // isn't reported.
  expect([minutesOf(back), look(1), takeReports()]).toEqual([5, ["直播10分钟 0/10 前往"], []]);
});

test("buttons lead where tasks are done, to the rules, and to the shop", () => {
  const { btnIntro, btnShop } = open(SysRef.liveManager);
  const shop = { openByType: vi.fn() };
  standIn({ shopManager: shop });
  tap(btnShop);
  expect(shop.openByType.mock.calls).toEqual([[1, 15]]);
  tap(btnIntro);
  pass(1000);
  expect([LiveIntroPanel.getMe().isOpen, SysRef.liveManager.isOpen]).toEqual([true, true]);
  LiveIntroPanel.getMe().closeMe();
  pass(1000);
  const friends = { openByTab: vi.fn() };
  standIn({ friendManager: friends });
  // a host that can't stream
  const { startGameLive } = host;
  Object.assign(host, { startGameLive: undefined });
  const { listTask } = screenOf(SysRef.liveManager);
  // The task is looked for among the cells on show, so the list has to be scrolled to it first.
  listTask.scrollTo(listTask.array.length - 1);
  const duel = () => rows().find(({ labReqDesc }) => textOf(labReqDesc).includes("切磋"))!;
  const fight = () => server.change(player => player.did("fought", 2, { type: 23 }));
  tap(duel().btnOper);
  // Where no stream can begin, the tap brings a message and doesn't lead to the friends.
  expect([friends.openByTab.mock.calls, message.mock.lastCall]).toEqual([[], ["当前平台无法开启直播"]]);
  host.startGameLive = startGameLive;
  // it counts in streams only
  fight();
  expect(duel().labProg.text).toBe("0/2");
  hear({ state: "start" });
  tap(duel().btnOper);
  expect(friends.openByTab).toHaveBeenCalledOnce();
  fight();
  // The finished task has moved to the top, as what can be claimed comes first.
  listTask.scrollTo(0);
  expect(look(1)).toEqual(["直播时与其他玩家切磋2次 2/2 领取"]);
});
