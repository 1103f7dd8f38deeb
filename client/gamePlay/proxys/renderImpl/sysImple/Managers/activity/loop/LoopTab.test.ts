/*
 * Plays loop events against a simulated server, from the start command to the prizes in the mail.
 * `command` sends the numbered orders that start an event or set its count, `server` lets rivals
 * act, and `answer` feeds the client a message directly. The goals are read with `look`, which
 * gives each one as its progress and its button. The tests share the setup at the top, so those
 * that open a hub close it at the end.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { activities } from "#server/features/activities/activities";
import "#server/features/activities/commands";
import { loops } from "#server/features/activities/loops";
import { developers } from "#server/features/developers";
import { mail } from "#server/features/mail";
import { role } from "#server/features/role";
import { settings } from "#server/features/settings";
import { rankings } from "#server/features/social/rankings";
import { mailbox } from "#server/world/letters";
import { SysRef } from "#sys/SysRef";
import { startAvatars } from "#test/kit/battle";
import { answer, ask, day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { partsOf } from "../../Others/ListCell";
import { RankType } from "../../rank/RankType";
import type { RewardLine } from "../GoalCell";
import type { TabEntry } from "../listTabs";
import "./LimitLoopQuick";
import "./LimitLoopQuickRank";
import "./LimitLoopTakeAway";
import "./LoopDailyIns";
import "./LoopQuickRankList";
import "./PointGoldLimit";
import "./PointGoldNewSer";
import "./PointGoldRankList";
import "./PointGoldRankNewSer";

const QUICK = 2023;
const INGOT = 701002;
const START = 151;
const COUNT = 152;

startScreens();
startAvatars();
const gold = { openMe: vi.fn() };
standIn({ funcopenManager: { panelCanOpen: () => true, sysAvailable: () => true }, goldManager: gold });
const server = joinWorld(role, settings, developers, activities, loops, mail, rankings);
tell(BASE_LOADED);
Object.assign(LoginInfo, { loginRole: "s1.晨星" });

const command = (nIndex: number, szinput: string) => ask("9.9", { nIndex, szinput });
/**
 * Cells without a progress text show no goal and are left out.
 */
const buttons = (list: List) =>
  list.cells.map(cell => partsOf<{ labPro: Label; btnGet: Button }>(cell)).filter(({ labPro }) => labPro.text);
const look = (list: List) => buttons(list).map(({ labPro, btnGet }) => `${labPro.text} ${btnGet.label}`);

test("what is counted brings rewards, and prizes for the best when the event is over", () => {
  const rivals = ["晚霞", "远山"].map(name => server.join(name).player);
  command(START, `${QUICK}`);
  SysRef.limitManager.openByType(2, 23);
  const { listRwd, btnRank, btnRwd } = screenOf(SysRef.limitLoopQuick);
  expect(look(listRwd)[0]).toBe("0/3 前往");
  expect(SysRef.limitLoopQuick.getExtraPayCountByQuick()).toBe(1);

  // the count comes after the details
  server.resultsFirst = true;
  // A count of 9 reaches the goals at 3 and 8, but not the one at 15.
  command(COUNT, `${QUICK}_9`);
  expect(look(listRwd).slice(0, 3)).toEqual(["3/3 领取", "8/8 领取", "9/15 前往"]);
  const before = world.data.bag.getItemCountByBaseId(703012);
  tap(buttons(listRwd)[0].btnGet);
  expect(world.data.bag.getItemCountByBaseId(703012) - before).toBe(2);
  // The claimed goal moves behind those still open.
  expect(listRwd.array.map(line => (line as RewardLine).tpl.subID)).toEqual([2, 3, 4, 5, 6, 1]);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);

  // With 10 and 8 against the player's 9, he comes second.
  server.change(() => {
    rivals[0].did("quickHunt", 10);
    rivals[1].did("quickHunt", 8);
  });
  tap(btnRank);
  const prizes = screenOf(SysRef.limitLoopQuickRank);
  expect([prizes.imgMyRank.skin, prizes.listMyItem.visible]).toEqual([expect.stringContaining("2nd"), true]);
  tap(prizes.btnClose);
  tap(btnRwd);
  const ranking = screenOf(SysRef.loopQuickRankList);
  expect([ranking.labRank.text, ranking.labVal.text, ranking.listRank.array.length]).toEqual(["2", "9", 3]);
  expect(ranking.box0.dataSource).toMatchObject({ szName: "s1.晚霞", disInfo: { bodyId: 70 } });
  // The ranking is a friend of the hub, so opening it leaves the tab open.
  expect(SysRef.limitLoopQuick.isOpen).toBe(true);
  // the answers of other rankings come under the same id
  answer("16.2", { retmsgValid: true, _type: RankType.CP, info: [{ szName: "s1.晨星", dwValue: 5 }] });
  // Had the foreign answer been taken, the player's 5 from it would stand here.
  expect(ranking.labVal.text).toBe("9");

  // one of them isn't there any more when it ends
  server.world.leave(rivals[0]);
  // Seven days end the event: its ranking closes, its tab goes and its benefit falls to 0.
  pass(7 * day);
  expect(SysRef.loopQuickRankList.isOpen).toBe(false);
  expect((open(SysRef.limitManager).listTab.array as TabEntry[]).map(({ tpl }) => tpl.mainID)).not.toContain(QUICK);
  expect(SysRef.limitLoopQuick.getExtraPayCountByQuick()).toBe(0);
  const prizeOf = (id: number) =>
    server.world.change(() =>
      mailbox.of(server.world.player(id)!).letters.flatMap(({ title, things }) =>
        // what he hasn't claimed comes, too
        title === "作战排行" ? [things[0]] : [],
      ),
    );
  // In the order of ranks: the winner, who left before the end, gets 3000, the player 2000 and the
  // third 1500.
  expect([rivals[0].id, server.player.id, rivals[1].id].map(prizeOf)).toEqual(
    [3000, 2000, 1500].map(value => [{ type: INGOT, value }]),
  );

  // the next one begins with nobody ranked
  command(START, `${QUICK}`);
  command(COUNT, `${QUICK}_1`);
  ask("16.1", { _type: RankType.OA_LOOP_QUICK });
  SysRef.loopQuickRankList.openMe();
  expect([screenOf(SysRef.loopQuickRankList).listRank.array.length, ranking.labVal.text]).toEqual([1, "1"]);
  SysRef.loopQuickRankList.closeMe();
  SysRef.limitManager.closeMe();
});

test("the golden touch counts in the hub where its event runs", () => {
  command(START, "4016");
  SysRef.newSerManager.openByType(4, 16);
  const { listRwd, btnRank, btnRwd } = screenOf(SysRef.pointGoldNewSer);
  tap(buttons(listRwd)[0].btnGet);
  expect(gold.openMe).toHaveBeenCalledOnce();
  tap(btnRwd);
  const ranking = screenOf(SysRef.pointGoldRankList);
  // Nobody is ranked yet, so the player's own count, 0, is shown; it comes from `pointGoldNewSer`,
  // whose hub is open.
  expect([ranking.labRank.text, ranking.labVal.text, ranking.box0.dataSource]).toEqual(["未上榜", "0", undefined]);
  tap(ranking.btnClose);
  tap(btnRank);
  const { labRank, imgMyRank, listMyItem, listRank } = screenOf(SysRef.pointGoldRankNewSer);
  const stand = (rank: number) => {
    answer("28.22", { mainid: 4, subid: 4017, rank });
    return [labRank.text, Boolean(imgMyRank.skin), listMyItem.visible && listMyItem.array.length];
  };
  // -1 is unranked, 0 shows as a number without a prize, 1 has a medal, 7 falls within a range,
  // 100 still gets a prize and 101 doesn't.
  expect([-1, 0, 1, 7, 100, 101].map(stand)).toEqual([
    ["未上榜", false, false],
    ["0", false, false],
    ["", true, 4],
    ["7", false, 4],
    ["100", false, 3],
    ["101", false, false],
  ]);
  // Three things of 106 with two gaps of 6: 318 + 12 = 330. Rank 101 has no prize, so the list
  // keeps the width it got for rank 100.
  expect(listMyItem.width).toBe(330);
  const ranges = listRank.cells.map(cell => partsOf<{ labRank: Label }>(cell).labRank.text);
  expect(ranges.slice(0, 4)).toEqual(["", "", "", "4-10"]);
  SysRef.newSerManager.closeMe();
});

test("other features have more of an event only while it runs", () => {
  const benefits = () => [
    SysRef.limitLoopTakeAway.getExtraNeedCountByTakeAway(),
    SysRef.loopDailyIns.getExtraCountByLoop(),
    SysRef.loopDailyIns.getLoopMyCnt(),
  ];
  answer("13.50", { info: [{ type: 8, num: 4 }] });
  // Only the order event runs; daily instances have a benefit of 0, which becomes a factor of 1.
  expect(benefits()).toEqual([20, 1, 0]);
  answer("13.50", { info: [{ type: 23, num: 6 }] });
  // The new message doesn't name type 8, so that benefit ends, while type 23 brings a factor of
  // 0.8 and a count of 6.
  expect(benefits()).toEqual([0, 0.8, 6]);
  answer("13.50", {});
  // Without an entry the factor returns to 1, but the count keeps its last value, 6, so a ranking
  // can still show it.
  expect(benefits()).toEqual([0, 1, 6]);
});
