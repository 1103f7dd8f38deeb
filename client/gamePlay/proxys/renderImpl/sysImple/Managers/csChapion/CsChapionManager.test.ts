/*
 * Drives the championship windows against a simulated server and a clock that the tests move by
 * hand. Each test brings the world to a certain phase, taps through the page as a player would,
 * and reads labels, buttons and the last message shown. The server, the world and the windows are
 * shared by the whole file, so the setup before each test only renews the player and forgets old
 * messages. Two helpers move the clock, one to the start of a contest and one past the end of the
 * running phase.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { seconds, WealthType } from "#server/feature";
import { arena } from "#server/features/arena/arena";
import { battles } from "#server/features/battles";
import { contest } from "#server/features/crossServerChampionship/contest";
import { crossServerChampionship } from "#server/features/crossServerChampionship/crossServerChampionship";
import { climb, standings } from "#server/features/ladder/places";
import { replays } from "#server/features/replays/replays";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { answer, open, pass, screenOf, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../arena/ArenaManager";
import { QuizPanel } from "../chapionship/QuizPanel";
import { partsOf } from "../Others/ListCell";
import "../video/VideoManager";
import "./CsChapionManager";
import { CsChapionQuiz } from "./CsChapionQuiz";
import { CsChapionRacePanel } from "./CsChapionRacePanel";
import { CsChapionRank } from "./CsChapionRank";
import { CsChapionRecord } from "./CsChapionRecord";
import { CsChapionReport } from "./CsChapionReport";
import { CsChapionTop } from "./CsChapionTop";
import { CsChapionTop64 } from "./CsChapionTop64";

startScreens();
const server = joinWorld(role, ...heroFeatures, battles, replays, arena, crossServerChampionship);
startAvatars();
const message = vi.spyOn(SendMsgTools, "message");
const { csChapion: manager } = SysRef;
const { world } = server;

/** Lets time go by until the next phase has begun, and the client has asked for it. */
function nextPhase(): void {
  // Phases are counted in seconds and `pass` takes milliseconds. There has to be a running phase:
  // outside a contest this throws.
  pass((contest.phase(world)!.to - seconds()) * 1000);
  pass(2000);
}

beforeEach(() => {
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 45);
    setLineUp(player, 1, [70307, 30407, 10205, 30607], { lev: 100 });
    // Puts the player on the last place of the standings, which is enough to take part in the
    // selection.
    climb(world, player.id, standings(world).at(-1)!);
  });
  // The tests look at the last message, which must not be one left over from the test before.
  message.mockClear();
});

/** Goes to the morning of the first contest. */
function goToOpening(): void {
  pass((contest.clock.nextStart(world) - seconds()) * 1000);
  // the client hears the exact time again
  world.change(() => world.letPass(0));
  pass(1000);
}

test("before its day it is closed, and tells when it opens", () => {
  expect(manager.openMe()).toBe(false);
  expect(message.mock.lastCall).toEqual(["开服第15天开启"]);
});

test("a player bets on the pair of a round, watches it, and finds his coins", async () => {
  goToOpening();
  const page = open(manager);
  expect([page.boxInfo.visible, page.labTime.text.slice(0, 3), page.labRise.text]).toEqual([
    true,
    "00:",
    "您正参加选拔赛",
  ]);
  // During the selection there is no pair to bet on yet, so the button only gives a message.
  tap(page.btnQuiz);
  expect(message.mock.lastCall).toEqual(["当前没有竞猜"]);
  nextPhase();
  tap(page.btnQuiz);
  // The first visit in the betting phase brings coins, which the bet below is made with.
  expect(message.mock.lastCall).toEqual(["获得60冠军竞猜币"]);
  const quiz = screenOf(CsChapionQuiz.getMe());
  pass(1000);
  expect([quiz.labRoundPeriod.text, quiz.labTime.text]).toEqual(["竞猜阶段", page.labTime.text]);
  tap(quiz.btnQuizLeft);
  const dialog = screenOf(QuizPanel.getMe());
  tap(dialog.btnAdd);
  tap(dialog.btnConfim);
  // Gives the reply to the bet time to arrive; only then do the buttons change.
  pass(500);
  expect([quiz.btnQuizLeft.label, quiz.btnQuizRight.disabled]).toEqual(["已投注", true]);

  nextPhase();
  // The betting window closes by itself when its phase is over.
  expect(CsChapionQuiz.getMe().isOpen).toBe(false);
  // whoever looks at the pair now sees it fight, once
  const { csChapionField: field } = SysRef;
  tap(page.btnQuiz);
  await play(600);
  expect(field.isOpen).toBe(true);
  // Ends the battle early; the field then closes and leads back to the page.
  field.checkFinishChlg();
  await play(600);
  expect([field.isOpen, manager.isOpen]).toEqual([false, true]);
  tap(page.btnQuiz);
  tap(screenOf(CsChapionQuiz.getMe()).btnRecord);
  const [bet] = screenOf(CsChapionRecord.getMe()).listRecord.cells;
  const parts = partsOf<{ labAttacjScore: Label; btnLook: Button }>(bet);
  // The bet was on the left side. A `winner` that is set means the right side won and 6 coins are
  // lost; otherwise the bet brings 10.
  expect(parts.labAttacjScore.text).toBe(contest.offered(world)!.winner ? "失去6" : "得到10");
  tap(parts.btnLook);
  await play(600);
  expect(field.isOpen).toBe(true);
});

test("brackets, reports, ranking and podium tell how it goes on", () => {
  goToOpening();
  // Goes on until the second part of stage 2. If that never came, the contest would end and
  // `nextPhase` would throw, so the loop cannot run forever.
  while (contest.phase(world)?.stage !== 2 || contest.phase(world)?.part !== 2) nextPhase();
  const page = open(manager);
  tap(page.btnTop);
  const bracket = screenOf(CsChapionTop64.getMe());
  const fifth = partsOf<Record<string, Label>>(bracket.box5);
  // The fifth box already has a name in place of the placeholder, while its second line is still
  // grey.
  expect([fifth.labAttackName.text === "待定", fifth.imgLine2.gray]).toEqual([false, true]);
  tap(partsOf<Record<string, Label>>(bracket.box1).btnLook);
  expect(screenOf(CsChapionRacePanel.getMe()).labRound.text).toMatch(/^\d+\/15$/);
  CsChapionRacePanel.getMe().closeMe();
  CsChapionTop64.getMe().closeMe();
  tap(page.btnRecord);
  expect(screenOf(CsChapionReport.getMe()).listRecord.array.length).toBeGreaterThanOrEqual(4);
  CsChapionReport.getMe().closeMe();
  tap(page.btnRank);
  expect(screenOf(CsChapionRank.getMe()).listRank.array).toHaveLength(128);
  CsChapionRank.getMe().closeMe();
  tap(page.btnDazen);
  const podium = screenOf(CsChapionTop.getMe());
  tap(podium.btnWorship0);
  pass(500);
  expect([podium.labWorship0.text, podium.btnWorship0.disabled]).toEqual(["1", true]);
  expect(message.mock.lastCall).toEqual(["获得冠军积分50"]);

  // in the evening after it, the page counts down to the next one
  while (contest.phase(world)) nextPhase();
  // The countdown shows hours first: 155 of them are 6 days and 11 hours.
  expect([page.boxInfo.visible, page.labTime.text.slice(0, 4)]).toEqual([false, "155:"]);
});

test.each([
  ["btnRecord", CsChapionReport.getMe()],
  ["btnRank", CsChapionRank.getMe()],
  ["btnDazen", CsChapionTop.getMe()],
] as const)("on a slow line %s opens nothing for somebody who has left", (button, window) => {
  goToOpening();
  const page = open(manager);
  // The reply is held back so that the page is closed between question and answer. Closing it
  // after the reply had arrived would not test anything.
  server.isLate = true;
  tap(page[button]);
  manager.closeMe();
  server.isLate = false;
  pass(1000);
  expect(window.isOpen).toBe(false);
});

test("whoever has asked a moment too early still hears that it runs, and when the next one comes", () => {
  goToOpening();
  const page = open(manager);
  const isRunning = () => page.boxInfo.visible;
  // An empty summary stands for a contest that has not begun.
  answer("31.92", {});
  expect(isRunning()).toBe(false);
  // The notice that the contest opens makes the client ask again, and the real state of the server
  // replaces the empty one.
  answer("31.117", { _info: { itemid: 1 } });
  pass(500);
  expect(isRunning()).toBe(true);
  // Here the summary names a wait of 2 seconds; after 3 the client must have asked by itself,
  // without any notice.
  answer("31.92", { timeval: 2 });
  expect(isRunning()).toBe(false);
  pass(3000);
  expect(isRunning()).toBe(true);
  answer("31.92", { actstage: 4 });
  pass(1000);
  // Between 160 and 169 hours, which is about a week.
  expect(page.labTime.text).toMatch(/^16\d:/);
});
