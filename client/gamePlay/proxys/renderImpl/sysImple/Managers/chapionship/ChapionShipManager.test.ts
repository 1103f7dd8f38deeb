/*
 * Plays the championship from the player's seat, against the server's own championship and arena
 * features: the tests open windows, tap buttons and let time go by, then check texts, buttons and
 * messages. beforeEach equips the player and sets the hour at which each test starts, and goTo
 * moves on from there to a later part of a round. Some tests also feed the client single notices,
 * to reach states that play would not bring about at that moment.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { seconds, WealthType } from "#server/feature";
import { arena } from "#server/features/arena/arena";
import { setPoints } from "#server/features/arena/season";
import { championship } from "#server/features/championship/championship";
import { contest } from "#server/features/championship/contest";
import { inWeek } from "#server/features/contests/timetable";
import { role } from "#server/features/role";
import { chat } from "#server/features/social/chat";
import { profiles } from "#server/features/social/profiles";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { answer, liveIn, open, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { CoinType } from "../shop/CoinType";
import "../arena/ArenaManager";
import { CsChpionBarrage } from "../csChapion/CsChpionBarrage";
import { partsOf } from "../Others/ListCell";
import { BarrageChild } from "./BarrageChild";
import { ChapionReportPanel } from "./ChapionReportPanel";
import { ChapionRwdPanel } from "./ChapionRwdPanel";
import "./ChapionShipManager";
import { world } from "#client/game/acg/logic/world";
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { inSeconds } from "#client/game/resource/format/times";
import { ChapionTop3Panel } from "./ChapionTop3Panel";
import { QuizPanel } from "./QuizPanel";
import { QuizRecordPanel } from "./QuizRecordPanel";
import { RaceInfoType } from "./RaceInfoType";

startScreens();
const server = joinWorld(role, ...heroFeatures, profiles, arena, championship, chat);
startAvatars();
const message = vi.spyOn(SendMsgTools, "message");
const { chapionShipManager: manager, chapionQuizPanel: betting, chapionTop32Panel: bracket } = SysRef;

/** Lets time go by until a part of a round begins. */
function goTo(stage: number, round: number, part: number): void {
  for (
    let now = contest.phase(server.world)!;
    [now.stage, now.round, now.part].join() !== [stage, round, part].join();
  ) {
    // Time passes exactly to the end of the running part, so no part is jumped over. The wanted
    // part has to lie ahead, as time only goes forward.
    pass((now.to - seconds()) * 1000);
    now = contest.phase(server.world)!;
  }
  // Half a second more lets the notices about the new part reach the windows.
  pass(500);
}

beforeEach(() => {
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 30);
    setLineUp(player, 1, [70307, 30407, 10205, 30607], { lev: 60 });
    setPoints(player.world, player.id, 1300);
  });
  // The championship draws its players from the arena ranking, so the points are set before time
  // moves on.
  pass((inWeek(server.world, 0, 3, 9.5) - seconds()) * 1000);
  // The spy is shared by all tests; clearing it keeps lastCall from showing a message of the setup
  // or of the test before.
  message.mockClear();
});

/**
 * The cast gives a part both the members of a button and those of a label, so that one helper
 * serves for tapping and reading.
 */
const partOf = (list: List, cell: number, name: string) =>
  partsOf<Record<string, Button & Label>>(list.cells[cell])[name];

test("a player bets on the match that is offered, sees it fought and is paid", async () => {
  const page = open(manager);
  // The label shows what is left until the next part: from half past nine, 11:10:00 leads to
  // 20:40.
  expect([page.boxInfo.visible, page.imgOpen.visible, page.labTime.text]).toEqual([true, false, "11:10:00"]);
  tap(page.btnQuiz);
  const quiz = screenOf(betting);
  expect([quiz.btnLook.disabled, quiz.btnQuizLeft.label, quiz.boxLeft.dataSource?.card.length]).toEqual([
    true,
    "投注",
    6,
  ]);
  expect(quiz.btnQuizLeft.gray).toBe(false);
  tap(quiz.btnQuizRight);
  const dialog = screenOf(QuizPanel.getMe());
  tap(dialog.btnConfim);
  expect(message.mock.lastCall).toEqual(["竞猜币不足"]);
  for (let step = 0; step < 5; step++) tap(dialog.btnAdd);
  // A stake of 60 promises 108, which is 1.8 times as much. The same two numbers come back in the
  // record once the match is fought.
  expect([dialog.labCnt.text, dialog.labGetNum.text, dialog.labWealthNum.text]).toEqual(["60/1000", "108", "120"]);
  tap(dialog.btnConfim);
  pass(500);
  expect([QuizPanel.getMe().isOpen, quiz.btnQuizRight.label, quiz.btnQuizLeft.disabled]).toEqual([
    false,
    "已投注",
    true,
  ]);
  // The sum holds his own 60 and may hold bets of others on the same side, so only a lower bound
  // is certain.
  expect(Number(quiz.labRight.text)).toBeGreaterThanOrEqual(60);
  // whoever comes into the game after his bet may hear of the coins only with it
  const fightinfo = manager.raceInfo[RaceInfoType.QUIZ]!.versusInfo;
  // This answer carries no coins, so the figures checked below can come only from the update that
  // follows. There itemid holds the sum of the left side and itemcount that of the right.
  answer("16.45", { fightid: 1 });
  const betinfo = { betinfo: { betonside: 1, betnum: 60 }, fightinfo, popularity: { itemid: 7, itemcount: 60 } };
  answer("16.58", { updatetype: 1, betinfo });
  expect([quiz.labLeft.text, quiz.labRight.text]).toEqual(["7", "60"]);

  goTo(0, 1, 2);
  const { winner } = contest.offered(server.world)!;
  expect([quiz.btnLook.disabled, quiz.boxRight.dataSource?.win]).toEqual([false, winner]);
  expect(quiz.btnQuizLeft.gray).toBe(true);
  tap(quiz.btnRecord);
  const { listRecord } = screenOf(QuizRecordPanel.getMe());
  // He has bet on the right side, which is 1: winner 1 brings him 108, winner 0 costs him his 60.
  // The fight decides which, so the test accepts either as long as it fits the winner.
  expect(partOf(listRecord, 0, "labEermyScroe").text).toBe(winner ? "得到108" : "失去60");
  tap(partOf(listRecord, 0, "btnLook"));
  await play(600);
  expect(SysRef.chapionShipField.isOpen).toBe(true);
  // Ends the battle, after which the field has to close and the manager's page has to stand open
  // again, being the field's endOpenPanel.
  SysRef.chapionShipField.checkFinishChlg();
  await play(600);
  expect([SysRef.chapionShipField.isOpen, manager.isOpen]).toEqual([false, true]);
});

test("a bet that waits for its coins goes to no other match", () => {
  tap(open(manager).btnQuiz);
  tap(screenOf(betting).btnQuizRight);
  const dialog = screenOf(QuizPanel.getMe());
  for (let step = 0; step < 5; step++) tap(dialog.btnAdd);
  // The dialog is left unconfirmed while the next round comes. It has to close by itself, or a
  // late confirmation would concern another match.
  goTo(0, 2, 1);
  expect(QuizPanel.getMe().isOpen).toBe(false);
});

test("another season begins before the player's eyes", () => {
  const { labTipTime } = open(manager);
  const before = labTipTime.text;
  // The clock is a week ahead only while the notice is handled, and is then put back, because the
  // tests share world.data.
  world.data.srvSysSec += inSeconds.week;
  tell(DAY_CHANGED);
  world.data.srvSysSec -= inSeconds.week;
  expect(labTipTime.text).toMatch(/^赛季时间/);
  expect(labTipTime.text).not.toBe(before);
});

test("a season begins on its first day, also when the server counts from the evening before: summer time has begun since", () => {
  liveIn("Europe/Berlin");
  // The zone is set first, since these dates are read in local time. Months count from 0, so this
  // is 26 March at 23:00, and the clocks go forward on the 31st. Plain steps of 24 hours from here
  // would give 3.26 as the first day and 4.2 as the last, which is eight days instead of seven.
  world.data.openSrvSec = new Date(2030, 2, 26, 23).getTime() / 1000;
  world.data.srvSysSec = new Date(2030, 3, 1).getTime() / 1000;
  expect(open(manager).labTipTime.text).toBe("赛季时间: 3.27-4.2");
});

test("the next opening hides nothing while the championship runs", () => {
  const page = open(manager);
  // The opening told here lies 604800 seconds ahead, which is a week, while open is true. The page
  // must go on showing the running championship instead of counting down.
  answer("16.54", { open: true, nextopentime: seconds() + 604_800 });
  expect([page.boxInfo.visible, page.imgOpen.visible]).toEqual([true, false]);
});

test("a comment crosses the screen unless the player has hidden them", () => {
  const page = open(manager);
  tap(page.btnBarrage);
  const { inputMsg, btnEnter } = screenOf(CsChpionBarrage.getMe());
  tap(btnEnter);
  expect(message.mock.lastCall).toEqual(["请输入"]);
  inputMsg.text = "今晚谁能夺冠";
  tap(btnEnter);
  pass(3000);
  // The container of the comments is not open to other classes, so the test reads it by name
  // through Reflect.
  const comments = Reflect.get(BarrageChild.getMe(), "_root");
  expect([comments.onStage, comments.getChildAt(0).text, CsChpionBarrage.getMe().isOpen]).toEqual([
    true,
    "今晚谁能夺冠",
    false,
  ]);
  // nothing rolls over what is read
  const dialog = QuizPanel.getMe();
  dialog.showPanel({ side: 0, count: 10, max: 10, name: "晚霞", coinType: CoinType.YB });
  pass(600);
  const windows = ACGRender.myFloat.children;
  // A later child is drawn over an earlier one, so the layer that holds the comments has to come
  // before the dialog.
  expect(windows.findIndex(view => view.contains(comments))).toBeLessThan(windows.indexOf(screenOf(dialog)));
  dialog.closeMe();
  pass(600);
  // also for a quick finger
  tap(page.btnNoBarr, page.btnNoBarr);
  // If both taps counted, the second would show the comments again; only the first may have an
  // effect.
  expect([comments.onStage, manager.hideBarrage]).toEqual([false, true]);
  tap(page.btnNoBarr);
  // A minute is enough for the comment to cross the screen, after which it has to be gone from the
  // container.
  pass(60_000);
  expect(comments.children).toEqual([]);
});

test("the bracket shows who meets whom next, and the reports the player's own matches", () => {
  goTo(1, 0, 2);
  const page = open(manager);
  tap(page.btnRecord);
  const reports = screenOf(ChapionReportPanel.getMe());
  expect(reports.listRecord.array.length).toBeGreaterThanOrEqual(5);
  tap(reports.btnClose);
  tap(page.btnTop);
  const ui = screenOf(bracket);
  const [first, fifth, last] = [ui.box1, ui.box5, ui.box7].map(box => partsOf<Record<string, Label>>(box));
  // Either of the two in the first match may win, so the test asks only that the one who stands in
  // the fifth is one of them.
  expect([first.labAttackName.text, first.labEnemyName.text]).toContain(fifth.labAttackName.text);
  expect([fifth.imgLine2.gray, last.labAttackName.text]).toEqual([true, "待定"]);
  tap(fifth.btnLook);
  expect(message.mock.lastCall).toEqual(["比赛尚未开始"]);
  tap(first.btnLook);
  expect(screenOf(SysRef.chapionRacePanel).labPanelTitle.text).toBe("对阵信息");
  SysRef.chapionRacePanel.closeMe();
  tap(ui.tabTop.items[1]);
  pass(500);
  expect([ui.boxTop32.visible, ui.boxTop4.visible, ui.tabGroup.visible]).toEqual([false, false, false]);
});

test("whoever is out finds his last match, also when he comes into the game later", () => {
  const page = open(manager);
  const { [RaceInfoType.JOIN]: own } = manager.raceInfo;
  // Puts the manager in the state of a player without a current match. Reflect is used because
  // raceInfo is typed as read-only.
  Reflect.deleteProperty(manager.raceInfo, RaceInfoType.JOIN);
  tap(page.btnMyRace);
  expect(message.mock.lastCall).toEqual(["您还没有对阵对手"]);
  tell("16.53", { noticetype: RaceInfoType.LAST, versusInfo: own!.versusInfo });
  tap(page.btnMyRace);
  expect(screenOf(SysRef.chapionRacePanel).boxLeft.dataSource?.name).toBe(own!.versusInfo!.attackername);
});

test.each([
  ["btnDazen", ChapionTop3Panel.getMe()],
  ["btnRecord", ChapionReportPanel.getMe()],
] as const)("on a slow line %s opens nothing for somebody who has left", (button, window) => {
  const page = open(manager);
  // The server's answer is held back until the page is closed. It arrives within the second that
  // passes below and must then open no window.
  server.isLate = true;
  tap(page[button]);
  manager.closeMe();
  server.isLate = false;
  pass(1000);
  expect(window.isOpen).toBe(false);
});

test("the first three can be worshipped once a day, and places tell what they bring", () => {
  const page = open(manager);
  tap(page.btnDazen);
  const podium = screenOf(ChapionTop3Panel.getMe());
  tap(podium.btnWorship0);
  pass(500);
  // Only the button of the one who was worshipped is locked; the next stays free.
  expect([podium.labWorship0.text, podium.btnWorship0.disabled, podium.btnWorship1.disabled]).toEqual([
    "1",
    true,
    false,
  ]);
  tap(podium.btnClose);
  tap(page.btnRank);
  const ranking = screenOf(ChapionRwdPanel.getMe());
  expect(ranking.listRank.array).toHaveLength(128);
  expect([Number(ranking.labMyRank.text) > 0, ranking.listRwdRank.array.length > 1]).toEqual([true, true]);
  tap(ranking.tabType.items[1]);
  expect(partOf(ranking.listRwd, 4, "labDesc").text).toBe("第5-8名");
});
