/*
 * Plays through a season of the battlefield with the client's screens joined to a server in the
 * same process. The tests move the clock with `goTo`, tap buttons and then read labels, boxes and
 * recorded messages. Server, client and the panels are shared by all the tests, while level,
 * coins, team and the records of the spies are set anew before each. The imports without names
 * matter too: those of the two managers here register them with `SysRef`.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { Period } from "#client/gamePlay/rules/warGodBattlefield";
import { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import { create } from "#engine/create";
import { ExpectedTeams } from "#server/battle/expected";
import { seconds, WealthType } from "#server/feature";
import { battles } from "#server/features/battles";
import { inWeek } from "#server/features/contests/timetable";
import { lineUpsOf, tellLineUps } from "#server/features/heroes/formations";
import { replays } from "#server/features/replays/replays";
import { role } from "#server/features/role";
import { warGodBattlefield } from "#server/features/warGodBattlefield/warGodBattlefield";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { know, open, pass, screenOf, standIn, startScreens, tap, tapAtOnce, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { partsOf } from "../../Others/ListCell";
import "../../video/VideoManager";
import "../WgBattleField";
import { openNews } from "../../Others/atHome";
import { RecTip } from "./RecTip";
import type { MatchBox } from "./runtime/MatchBox";
import { WbBetInfoTip } from "./WbBetInfoTip";
import { WbBetOpenPanel } from "./WbBetOpenPanel";
import { WgBattleBetTip } from "./WgBattleBetTip";
import { WgBattleGroupTip } from "./WgBattleGroupTip";
import "./WargodBattleManager";
import "./WgBattleInfoManager";
import { WgBattleRecsTip } from "./WgBattleRecsTip";
import { WgBattleRecTip } from "./WgBattleRecTip";
import { WgBattleRwdTip } from "./WgBattleRwdTip";
import { WgBattleVsTip } from "./WgBattleVsTip";

startScreens();
know(RecTip, WgBattleVsTip);
const server = joinWorld(role, ...heroFeatures, battles, replays, warGodBattlefield);
startAvatars();
/**
 * Both spies let the call through and merely record it, so `lastCall` tells what the player was
 * told last.
 */
const message = vi.spyOn(SendMsgTools, "message");
const result = vi.spyOn(SendMsgTools, "msgByOper");
/**
 * Can be read here because importing the manager's module has already provided it.
 */
const { wbInfoManager: manager } = SysRef;
const { world } = server;

/** Goes to an hour of one of the season's days, counted from 1. */
function goTo(day: number, hour = 12): void {
  pass((inWeek(world, 1, day, hour) - seconds()) * 1000);
  // the client hears the exact time again
  world.change(() => world.letPass(0));
  // Three more seconds put the clock just past the full hour, so countdowns read 11:59 and some
  // seconds instead of 12:00:00. The tests leave the seconds open.
  pass(3000);
}

beforeEach(() => {
  server.change(player => {
    // Level 45 lies in the first battlefield group, so the page opens at tab 0; a later test
    // raises it to 60 for the second group.
    player.wallet.set(WealthType.LEVEL, 45);
    player.wallet.set(WealthType.KR_RANK, 300);
    const { units } = ExpectedTeams.of(world.tables).make(900_000, 5);
    // The formation refers to heroes by the ids they get when they are added, so adding has to
    // come first.
    lineUpsOf(player)[10].heroes = units.map(({ cardid, lev, pos }) => ({
      id: player.heroes.add(cardid, { lev }).cardonlyid,
      pos,
    }));
    tellLineUps(player);
  });
  // Otherwise `lastCall` could still hold a message of the test before.
  message.mockClear();
  result.mockClear();
});

test("the page tells how far the season has come", () => {
  goTo(1);
  const page = open(manager);
  expect([page.tabWb.selectedIndex, page.tabPeriod.selectedIndex, page.labTime.text]).toEqual([
    0,
    0,
    expect.stringMatching(/^11:59:\d\d$/),
  ]);
  // The dates lie 28 days apart: the end is reckoned from the beginning and the length of the
  // season, not sent by the server.
  expect(page.labSeasonTime.text).toBe("赛季时间:5月22日00点-6月19日00点");
  // Before the selection the client answers by itself, without asking for matches.
  tap(page.btnDazen);
  expect(message.mock.lastCall).toEqual(["暂无比赛"]);
  // While a stage runs, the round's word stands beside the stage's, hence the wide box.
  goTo(3);
  expect([page.labTime.text, page.labTime2.text.slice(0, 10), page.boxStage.width]).toEqual([
    "进行中",
    "本轮比赛倒计时11:",
    276,
  ]);
  // Between two stages the tab already stands at the coming one and counts down to it. No round is
  // known, so the second clock is empty and the box narrow.
  goTo(10);
  expect([page.tabPeriod.selectedIndex, page.labTime.text, page.labTime2.text, page.boxStage.width]).toEqual([
    2,
    expect.stringMatching(/^11:59:\d\d$/),
    "",
    200,
  ]);
  goTo(17);
  expect([page.tabPeriod.selectedIndex, page.labTime.text]).toEqual([4, expect.stringMatching(/^11:59:\d\d$/)]);
  // After the season the stage is held at the last tab, and as its beginning has passed it counts
  // as ended.
  goTo(19);
  expect([page.tabPeriod.selectedIndex, page.labTime.text]).toEqual([4, "已结束"]);
});

/** The match boxes of the schedule that are seen, from the top. */
function seenMatches(): MatchBox[] {
  const { listGroup1, box8, box4, box2, listGroup, boxGroup } = screenOf(WgBattleGroupTip.getMe());
  // Just the left column, which holds the fights with even numbers: index 1 here is the third
  // match of the group.
  if (listGroup.visible) return listGroup1.cells as MatchBox[];
  // A hidden part adds nothing, so an elimination bracket gives 4 + 2 + 1 boxes and the finals
  // give 2 + 1. The last box is the final in both.
  const inBox = (box: typeof box8) => (box.visible ? (box.children as MatchBox[]) : []);
  return boxGroup.visible ? [...inBox(box8), ...inBox(box4), box2] : [];
}
const namesIn = (box: MatchBox) => {
  const { labAttackName, labEnemyName } = partsOf<Record<"labAttackName" | "labEnemyName", { text: string }>>(box);
  return [labAttackName.text, labEnemyName.text];
};
const look = (box: MatchBox) => tap(partsOf<{ btnLook: Button }>(box).btnLook);

test("a player bets on a match, once, and watches it when it was fought", async () => {
  goTo(9);
  const page = open(manager);
  tap(page.btnTop);
  const [, match] = seenMatches();
  look(match);
  const view = screenOf(WgBattleVsTip.getMe());
  // Bets close at 23:00, so at noon a little less than eleven hours are left.
  expect([view.labTime.text, view.btnQuizLeft.label]).toEqual([expect.stringMatching(/^10:59:\d\d$/), "投注"]);
  expect(partsOf<{ name: { text: string } }>(view.boxLeft).name.text).toBe(namesIn(match)[0]);
  tap(view.btnQuizLeft);
  const dialog = screenOf(WgBattleBetTip.getMe());
  expect([dialog.labCnt.text, dialog.labWealthNum.text]).toEqual(["0/200", "300"]);
  // Nothing is staked yet, so confirming sends no bet and the dialog stays.
  tap(dialog.btnConfim);
  expect(WgBattleBetTip.getMe().isOpen).toBe(true);
  for (let coin = 0; coin < 3; coin++) tap(dialog.btnAdd);
  expect([dialog.labCnt.text, dialog.labGetNum.text]).toEqual(["3/200", "5"]);
  tap(dialog.btnConfim);
  // The bet goes through the server, and 0 is the code for success. That answer closes the dialog
  // and refreshes the match behind it.
  expect(result.mock.lastCall).toEqual(["31.108", 0]);
  expect(WgBattleBetTip.getMe().isOpen).toBe(false);
  expect([view.btnQuizLeft.label, view.btnQuizRight.disabled]).toEqual(["已投注", true]);
  pass(1000);
  tap(view.btnRecord);
  const bets = screenOf(WbBetInfoTip.getMe());
  const { labAttacjScore } = partsOf<{ labAttacjScore: { text: string } }>(bets.listRecord.cells[0]);
  expect(labAttacjScore.text).toBe("下注: 3");

  goTo(9, 23.1);
  WbBetInfoTip.getMe().closeMe();
  WgBattleVsTip.getMe().closeMe();
  // Another match than the one he has bet on, and after 23:00, so the refusal comes from the hour
  // and not from the earlier bet.
  look(seenMatches()[2]);
  tap(screenOf(WgBattleVsTip.getMe()).btnQuizRight);
  expect(message.mock.lastCall).toEqual(["当前不是竞猜阶段"]);

  // all that is open tells how it has ended
  manager.openBetInfoTip();
  goTo(9, 23.6);
  // A winside of -1 marks an undecided match. The schedule was left open and has asked again by
  // itself when the stage news came.
  expect(seenMatches().map(({ dataSource }) => dataSource!.winside)).not.toContain(-1);
  const outcome = partsOf<{ labAttacjScore: { text: string }; btnLook: Button }>(
    screenOf(WbBetInfoTip.getMe()).listRecord.cells[0],
  );
  // Either side may win, so both outcomes are allowed: 5 coins won or the stake of 3 lost.
  expect(["得到5", "失去3"]).toContain(outcome.labAttacjScore.text);
  tap(outcome.btnLook);
  const games = screenOf(RecTip.getMe());
  expect(games.labRes.text).toMatch(/^(2:0|2:1|1:2|0:2)$/);
  // Two wins decide a match, so a score with a 0 in it means two games and 2:1 means three.
  expect(games.listRecs.array).toHaveLength(games.labRes.text.includes("0") ? 2 : 3);
  tap(partsOf<{ btnPlay: Button }>(games.listRecs.cells[0]).btnPlay);
  await play(600);
  // The replay takes the place of the page, which comes back when the replay is finished.
  expect([manager.isOpen, SysRef.wgBattleField.isReplay]).toEqual([false, true]);
  SysRef.wgBattleField.checkFinishChlg();
  pass(1000);
  expect(manager.isOpen).toBe(true);
});

test("brackets show who has come from where, and rounds that are still to come", () => {
  goTo(11, 23.8);
  const page = open(manager);
  tap(page.btnTop);
  const boxes = seenMatches();
  expect(boxes).toHaveLength(7);
  const first = boxes.slice(0, 4).map(namesIn);
  const [upper, lower] = boxes.slice(4, 6).map(namesIn);
  // The winner of first-round match 0 must stand on the upper semifinal's first side, that of
  // match 1 on its second side, and those of 2 and 3 likewise in the lower one. This fails if the
  // sides are not turned.
  expect(
    [first[0], first[1], first[2], first[3]].map((names, index) => names.includes([...upper, ...lower][index])),
  ).toEqual([true, true, true, true]);
  expect(namesIn(boxes[6])).toEqual(["虚位以待", "虚位以待"]);
  // A match without players has nothing to show, so the tap opens no panel.
  look(boxes[6]);
  expect(WgBattleVsTip.getMe().isOpen).toBe(false);
  // the finals of the earth list
  const schedule = screenOf(WgBattleGroupTip.getMe());
  goTo(14);
  tap(schedule.btnArrow2);
  tap(schedule.listType.cells[4]);
  expect([schedule.labType.text, schedule.listType.visible, schedule.tabGroup.visible]).toEqual([
    "总决赛(地榜)",
    false,
    false,
  ]);
  // Both semifinals have their players, while the final still waits for them.
  expect(seenMatches().map(box => namesIn(box).includes("虚位以待"))).toEqual([false, false, true]);
});

test("he sees his match with his present team, and all of them; the first tap counts", () => {
  goTo(9);
  server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 60));
  const page = open(manager);
  // The page follows his present level, but his matches remain in the group where he began; the
  // answer to `btnDazen` moves the tab back to 0.
  expect(page.tabWb.selectedIndex).toBe(1);
  let hero = { CardID: 10204, Level: 44 };
  standIn({
    cardFormatManager: { getCardsOfType: () => [hero], getZhenfa: () => 0, getCP: () => hero.Level * 1000 },
  });
  tap(page.btnDazen);
  const own = screenOf(WgBattleRecTip.getMe());
  expect(page.tabWb.selectedIndex).toBe(0);
  // Both sides are read, since he may stand on either.
  const powers = () => [own.boxLeft, own.boxRight].map(box => partsOf<{ cp: { text: string } }>(box).cp.text);
  expect([own.labTime.text, powers().includes("战力：44000")]).toEqual([expect.stringMatching(/^10:59:\d\d$/), true]);
  hero = { CardID: 10204, Level: 60 };
  tell("formatrefresh", undefined, true);
  expect(powers()).toContain("战力：60000");
  WgBattleRecTip.getMe().closeMe();
  tap(page.btnRecord);
  const all = screenOf(WgBattleRecsTip.getMe());
  expect(all.listRecs.array).toHaveLength(8);
  expect(partsOf<{ detail: Button }>(all.listRecs.cells[0]).detail.disabled).toBe(true);
  WgBattleRecsTip.getMe().closeMe();
  pass(1000);
  // The first tap sets `_recs`, and as long as it is set `askMatches` ignores the second. The one
  // answer therefore opens the list of all matches.
  tapAtOnce(page.btnRecord, page.btnDazen);
  pass(1000);
  expect([WgBattleRecsTip.getMe().isOpen, WgBattleRecTip.getMe().isOpen]).toEqual([true, false]);
  // nor does a late answer open beside what he wants to see since, though that is still to be loaded
  WgBattleRecsTip.getMe().closeMe();
  pass(1000);
  // The tap on `btnRank` clears `_recs`, so `showMatches` drops the answer when it comes.
  tapAtOnce(page.btnRecord, page.btnRank);
  pass(1000);
  expect([WgBattleRecsTip.getMe().isOpen, WgBattleRwdTip.getMe().isOpen]).toEqual([false, true]);
});

test("the ranks of each list have their rewards", () => {
  goTo(1);
  const page = open(manager);
  page.tabWb.selectedIndex = 2;
  tap(page.btnRank);
  const { listRank, tabType } = screenOf(WgBattleRwdTip.getMe());
  const shown = () =>
    listRank.cells.slice(0, 3).map(cell => {
      const { labRank, imgRank } = partsOf<{ labRank: { text: string }; imgRank: { skin: string } }>(cell);
      // The first two ranks have a picture and no text; the third row shows its text.
      return labRank.text || imgRank.skin;
    });
  expect(shown()).toEqual(["ui/baseUI/1st.png", "ui/baseUI/2nd.png", "四强"]);
  // Tab 2 of the page is handed on as `bType`, and the six rows shown belong to the heaven list,
  // `gType` 0.
  expect(
    (listRank.array as { tpl: { bType: number; gType: number } }[]).map(({ tpl }) => [tpl.bType, tpl.gType]),
  ).toEqual(Array(6).fill([2, 0]));
  tabType.selectedIndex = 1;
  expect((listRank.array as { tpl: { gType: number } }[])[0].tpl.gType).toBe(1);
});

test("limits and pictures follow the stage", () => {
  goTo(9);
  // Period 7 is the third stage, (7 - 3) / 2 = 2, while 8 is even and lies between stages. Round 0
  // looks up index -1 and falls back to an empty text.
  expect([manager.getMaxBet(Period.GROUPS), manager.getPeriod(7), manager.getPeriod(8), manager.getRound2(0)]).toEqual([
    200,
    "ui/wushentan/tx_tts.png",
    undefined,
    "",
  ]);
});

test("once a day a player at home is told that bets are taken, and how to get there", () => {
  // the season's entrance hangs in the town too
  const view = { boxLimit: create(Container) };
  // `openNews` offers the notice as it would be offered to a player at home.
  standIn({ actEntranceManager: { isOpen: true, view }, funEntranceManager: { offerNews: openNews } });
  goTo(8);
  expect(WbBetOpenPanel.getMe().isOpen).toBe(false);
  // Bets open with the first hour of day 9; on day 8 there was nothing to tell.
  goTo(9, 0);
  const news = screenOf(WbBetOpenPanel.getMe());
  expect([WbBetOpenPanel.getMe().isOpen, news.listItems.array[0]]).toMatchObject([true, { type: 701002, value: 800 }]);
  tap(news.btnGo);
  pass(1000);
  expect([WbBetOpenPanel.getMe().isOpen, manager.isOpen]).toEqual([false, true]);
  manager.closeMe();
  // Bets are still taken at 14:00, so it is the limit of once a day that keeps the notice closed.
  goTo(9, 14);
  expect(WbBetOpenPanel.getMe().isOpen).toBe(false);
});
