/*
 * Checks the ranking and the daily tasks of the contest on their real screens. The first test
 * opens the ranking against the simulated server, then feeds it hand-made messages to fix order,
 * place and reward. The second sets the day's counters on the server and follows a task from open
 * to claimed. Both use the same server and player, enlisted anew at the start of each test.
 */
import { expect, test } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { kingsContest } from "#server/features/kingsContest/kingsContest";
import { todayOf } from "#server/features/kingsContest/standing";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { enlist, untilContest } from "#test/kit/kingsContest";
import { answer, open, pass, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../../../item/ItemGetPanel";
import { partsOf } from "../../../Others/ListCell";
import "../../../card/cardBase/CardBagManager";
import "../ZhuwangFmtManager";
import "../ZhuwangHeroPool";
import "../ZhuwangManager";
import "./ZhuwangRank";
import type { ContestGoal } from "./ZhuwangTaskBox";
import "./ZhuwangTaskManager";

startScreens();
const server = joinWorld(role, ...heroFeatures, kingsContest);
// Managers that the contest calls but that aren't loaded here; every feature counts as available.
standIn({
  funcopenManager: { sysAvailable: () => true },
  actEntranceManager: { setBtnState: () => {}, setEndTime: () => {} },
});
tell(BASE_LOADED);
pass(untilContest(server.world));
const { zhuwangRank: ranking, zhuwangTask: tasks } = SysRef;

const part = (list: List, row: number, name: string) =>
  partsOf<Record<string, Container & Label & Button>>(list.cells[row])[name];

test("who has reached his points first stands first, and the player finds his place and his reward", () => {
  server.change(player => enlist(player));
  // The ranking finds the player by name, so his login must match the name used in the messages
  // below.
  LoginInfo.loginRole = "s1.晚霞";
  const ui = open(ranking);
  expect([ui.labMyRank.text, ui.listRank.array.length > 10]).toEqual(["暂未上榜", true]);
  const infos = [
    { szName: "s2.朝露", playVal: 130, doTime: 20 },
    { szName: "s1.晚霞", playVal: 130, doTime: 10 },
    { szName: "s3.孤舟", playVal: 500, doTime: 30 },
  ];
  // Sends a ranking with the given percentage and returns the place, the reward's name and the
  // number of its items.
  const show = (Myper: number, others = infos) => {
    answer("31.138", { myInfo: infos[1], infos: others, Myper });
    pass(200);
    return [ui.labMyRank.text, ui.labRank.text, ui.listMyItem.array.length];
  };
  // 500 points lead. The two with 130 are parted by doTime, 10 before 20, which makes the player
  // second although he was sent in the middle and the leader last.
  expect(show(5)).toEqual(["2", "前5%", 3]);
  expect(ui.listRank.array.map((_, row) => part(ui.listRank, row, "labName").text)).toEqual([
    ...["s3.孤舟", "s1.晚霞", "s2.朝露"],
  ]);
  expect([ui.labMyRankName.text, part(ui.listRank, 0, "labRankName").text]).toEqual(["校尉三阶", "将军四阶"]);
  // 6 is just past the row for 5 percent, so the next one, for 10, applies.
  expect(show(6)).toEqual(["2", "前10%", 3]);
  // Place and reward are independent: he is still second in the list, but 101 lies beyond the last
  // row.
  expect(show(101)).toEqual(["2", "未上榜", 0]);
  // Neither in the list nor with a percentage: no place and no reward.
  expect(show(0, [infos[0]])).toEqual(["暂未上榜", "未上榜", 0]);
  tap(ui.tabType.items[1]);
  expect([ui.boxRank.visible, ui.boxRwd.visible, ui.listRwd.array.length]).toEqual([false, true, 6]);
});

test("a task waits before those that are open, is claimed once, and then stands last", () => {
  server.change(player => {
    enlist(player);
    // Four matches are enough for the tasks that need 1 and 3, but not for the one that needs 5.
    Object.assign(todayOf.of(player), { matches: 4, wins: 0 });
  });
  open(SysRef.zhuwang);
  pass(1000);
  const { listTask } = open(tasks);
  const row = (index: number) => [part(listTask, index, "labPoint").text, part(listTask, index, "btnOper").label];
  const order = () => (listTask.array as ContestGoal[]).map(({ task }) => task.index);
  expect([order(), row(0), row(2)]).toEqual([
    [1, 2, 3, 4, 5, 6, 7],
    ["1/1", "领取"],
    ["4/5", "前往"],
  ]);
  const gold = () => server.player.wallet.get(WealthType.GOLD);
  const before = gold();
  tap(part(listTask, 0, "btnOper"));
  pass(1000);
  expect(gold() - before).toBe(20_000);
  ItemGetPanel.getMe().closeMe();
  pass(500);
  // The claimed task has gone to the end, and the next finished one has moved up to the first row.
  expect([order(), row(0)]).toEqual([
    [2, 3, 4, 5, 6, 7, 1],
    ["3/3", "领取"],
  ]);
  listTask.scrollTo(6);
  pass(100);
  // After scrolling, the position of a cell no longer tells its row, so the cell is sought by the
  // task it shows.
  const last = listTask.cells.find(cell => (cell as { dataSource?: ContestGoal }).dataSource?.task.index === 1)!;
  const { btnOper } = partsOf<{ btnOper: Button }>(last);
  expect([btnOper.label, btnOper.disabled]).toEqual(["已领取", true]);
  listTask.scrollTo(0);
  pass(100);
  // The second row is now task 3, at 4 of 5, whose button leads away and closes the panel.
  tap(part(listTask, 1, "btnOper"));
  expect(tasks.isOpen).toBe(false);
});
