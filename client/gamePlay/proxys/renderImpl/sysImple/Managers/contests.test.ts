/*
 * Checks how the managers of contests react to what the server tells them. A typical test opens a
 * screen, feeds answers by command id, lets time pass, and compares what is shown or which
 * requests went out. The managers come from SysRef and are shared by all tests here, so state left
 * by one answer can outlast its test. takeRequests hands over what was sent since its last call,
 * which is why it is often called once beforehand just to drop the requests of opening.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { SysRef } from "#sys/SysRef";
import { answer, day, open, pass, screenOf, startScreens, takeRequests, tap } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import "./arena/ArenaManager";
import "./clan/ClanManager";
import "./chapionship/ChapionShipManager";
import { QuizPanel } from "./chapionship/QuizPanel";
import { RaceInfoType } from "./chapionship/RaceInfoType";
import { CBTopListPanel } from "./clan/battle/CBTopListPanel";
import "./clan/battle/ClanBattleManager";
import "./clan/boss/ClanBossManager";
import "./combat/CombatChlgManager";
import "./combat/CombatInfoManager";
import "./crossServer/csArena/CSArenaManager";
import { CSArenaSucPanel } from "./crossServer/csArena/CSArenaSucPanel";
import "./crossServer/kingsContest/ZhuwangFmtManager";
import "./crossServer/kingsContest/ZhuwangHeroPool";
import "./crossServer/kingsContest/ZhuwangManager";
import "./crossServer/kingsContest/skills/ZhuwangCardSkill";
import { KRSeasonRstPanel } from "./crossServer/kingsRoad/KRSeasonRstPanel";
import "./crossServer/kingsRoad/KingsRoadManager";
import "./csChapion/CsChapionManager";
import { CsChapionQuiz } from "./csChapion/CsChapionQuiz";
import { CsChapionTop } from "./csChapion/CsChapionTop";
import { LimitFunPanel } from "./funEntrance/LimitFunPanel";
import { LadderDazenPanel } from "./ladder/LadderDazenPanel";
import "./ladder/LadderManager";
import { partsOf } from "./Others/ListCell";
import "./race/RaceTowerManager";
import "./teamArena/TeamArenaManager";
import { TeamArenaMatchPanel } from "./teamArena/TeamArenaMatchPanel";
import "./video/VideoManager";
import "./wargod/battle/WgBattleInfoManager";

// servers of others say less than the local one
startScreens();
giveGameTables();
const message = vi.spyOn(SendMsgTools, "message");
vi.spyOn(LimitFunPanel.prototype, "setVis").mockReturnValue();
vi.spyOn(world.data, "openSrvDay", "get").mockReturnValue(100);
vi.spyOn(SysRef.csChapion, "chapionOpen", "get").mockReturnValue(true);
// The void matters: vitest runs a function returned from beforeEach as a cleanup, and mockClear
// returns the mock itself. Only the recorded calls go, the spy stays.
beforeEach(() => void message.mockClear());

// Each manager has its own command and field for the seconds left. The default of 0 describes a
// phase that is already over, which makes the manager ask for the next one.
test.each([
  { manager: SysRef.teamArenaManager, tell: (lSec = 0) => answer("31.141", { rType: 2, lSec }) },
  { manager: SysRef.csChapion, tell: (timeval = 0) => answer("31.92", { actstage: 1, roundstage: 1, timeval }) },
])("a phase of which nothing is left isn't asked about over and over ($#)", ({ manager, tell }) => {
  manager.openMe();
  pass(500);
  takeRequests();
  tell();
  let asked = 0;
  // Seventy steps of 100 make 7000 in all. Each request is answered at once with 0 again, so a
  // manager that asked on every such answer would count far more than three.
  for (let tenth = 0; tenth < 70; tenth++) {
    pass(100);
    if (!takeRequests().length) continue;
    asked++;
    tell();
  }
  expect(asked).toBe(3);
  // the next phase lasts until all tests are over
  tell(day);
});

// The match is told before the first data of the page. The later answer must neither close the
// match panel nor cause a message.
test("a found match stays when the page of the team arena comes for the first time", () => {
  open(SysRef.teamArenaManager);
  answer("31.147", { teamId: 7, secval: 30 });
  pass(500);
  answer("31.141", { rType: 2, lSec: 500, teamId: 7 });
  expect([TeamArenaMatchPanel.getInstance().isOpen, message.mock.calls]).toEqual([true, []]);
});

// The record of 77 is asked for, but the answer names nobody, so it has to be taken without
// comparing ids.
test("a record of the kings' road shows, whosever number comes with it", () => {
  KRSeasonRstPanel.getMe().showRstOfTar(77);
  const { labWinT } = screenOf(KRSeasonRstPanel.getMe());
  answer("31.77", { info: { winCount: 4 } });
  expect(labWinT.text).toBe("4");
});

// The second answer carries only the kind of operation and the index 3, without saying that the
// fight was collected; the manager has to conclude that itself.
test("a fight is collected that the answer doesn't tell of", () => {
  open(SysRef.videoManager);
  answer("2.71", { infos: [{ fightindex: 3 }] });
  answer("2.73", { opttype: 4, recordindex: 3 });
  expect([SysRef.videoManager.hasCollect(3), message.mock.lastCall]).toEqual([true, ["收藏成功"]]);
});

// The same command first brings a guild and then none. The missing Clandb has to be read as having
// left, not as an answer without news.
test("a guild without a record is none: its hall closes", () => {
  answer("6.29", { Clandb: { dwID: 4, szName: "晨星阁" } });
  open(SysRef.clanManager);
  answer("6.29", {});
  expect(SysRef.clanManager.isOpen).toBe(false);
});

test("the last boss of the guild stays when all are done", () => {
  answer("6.29", { Clandb: { dwID: 4, szName: "晨星阁" } });
  const { listBoss, labName } = open(SysRef.clanBossManager);
  // With n bosses the server names n + 1 once the last is done. The selection has to stay at n -
  // 1, the last index, and its name must not be empty.
  answer("6.45", { index: listBoss.array.length + 1 });
  expect([listBoss.selectedIndex, labName.text]).toEqual([listBoss.array.length - 1, expect.stringMatching(/./)]);
});

test("who was refused his matches of the war gods can ask again", () => {
  const { btnRecord } = open(SysRef.wbInfoManager);
  takeRequests();
  tap(btnRecord);
  // A refusal comes by the general command 2.6, which names the refused request as 31 and 111. It
  // has to end the waiting for that answer, or the second tap would send nothing.
  answer("2.6", { maincmd: 31, subcmd: 111, code: 1 });
  tap(btnRecord);
  expect(takeRequests().map(([id]) => id)).toEqual(["31.111", "31.111"]);
});

test("a bow before a champion has no answer: the list is asked for", () => {
  const { listClan } = open(CBTopListPanel.getMe());
  answer("31.56", { infos: [{ nSeason: 1, szClanName: "晨星阁" }] });
  pass(100);
  takeRequests();
  tap(partsOf<{ btnLike: typeof listClan }>(listClan.cells[0]).btnLike);
  pass(1000);
  // The first request is the bow, the second fetches the list again. The arrays must be equally
  // long, so one more request would fail too.
  expect(takeRequests()).toMatchObject([
    ["31.42", { eType: 6 }],
    ["31.42", { eType: 8 }],
  ]);
});

test("a bet across servers has no answer: the offer is asked for", () => {
  open(SysRef.csChapion);
  answer("31.100", { briefinginfo: { battleTmpId: 5, roundstage: 2 }, nResVal: 10, myside: 2 });
  tap(screenOf(CsChapionQuiz.getMe()).btnQuizLeft);
  const { btnAdd, btnConfim } = screenOf(QuizPanel.getMe());
  tap(btnAdd);
  // Only what the confirmation sends is to be compared, so everything from opening the panels and
  // raising the stake is dropped here.
  takeRequests();
  tap(btnConfim);
  pass(1000);
  expect(takeRequests()).toMatchObject([
    ["31.103", { battleTmpId: 5 }],
    ["31.95", { nType: 8 }],
  ]);
});

test("a bet stays also where the free coins come before the match", () => {
  answer("2.6", { maincmd: 16, subcmd: 55 });
  answer("16.53", { noticetype: RaceInfoType.QUIZ, versusInfo: { fightid: 7 } });
  const { btnQuizRight } = open(SysRef.chapionQuizPanel);
  // The bet on fight 7 comes before the answer with the round. That later answer must not reset
  // the button, which stays disabled with its label for a bet already made.
  answer("16.58", { updatetype: 1, betinfo: { betinfo: { betonside: 1, betnum: 10 }, fightinfo: { fightid: 7 } } });
  answer("16.49", { roundperiod: 1 });
  expect([btnQuizRight.label, btnQuizRight.disabled]).toEqual(["已投注", true]);
});

// The hero has a rank and no other field, so whatever is drawn from him must bear missing values.
// A label that isn't a number would fail too, since NaN is not greater than 999.
test("challenges of the ladder are counted also with a hero of whom only the place is told", () => {
  const { labFightTime } = open(SysRef.ladderManager);
  answer("31.36", { heros: [{ therank: 1 }] });
  answer("31.22", { fightbuytime: 1000 });
  expect(Number(labFightTime.text)).toBeGreaterThan(999);
  expect(() => LadderDazenPanel.getMe().refreshInfo()).not.toThrow();
});

// Each row pairs an answer that makes a page outdated with the single request that should follow.
// The requests of opening are dropped first, so they can't be mistaken for the reload.
test.each([
  {
    screen: SysRef.ladderManager,
    tell: () => answer("31.23", { thecode: 11 }),
    request: ["31.20", { querytype: 0 }],
  },
  {
    screen: SysRef.teamArenaManager,
    tell: () => answer("2.6", { maincmd: 31, subcmd: 140, code: 30 }),
    request: ["31.140", { eType: 0 }],
  },
  {
    screen: CsChapionTop.getMe(),
    tell: () => answer("31.97", { nRetcode: 1 }),
    request: ["31.95", { nType: 5 }],
  },
  {
    screen: SysRef.raceTower,
    tell: () => answer("16.65", {}),
    request: ["16.63", { querytype: 0 }],
  },
])("a page that has become old is asked for again ($#)", ({ screen, tell, request }) => {
  screen.openMe();
  pass(500);
  takeRequests();
  tell();
  pass(1000);
  expect(takeRequests()).toMatchObject([request]);
});

test("a chest of the arena is claimed as soon as its rewards come", () => {
  answer("16.7", { fighttime: 1000, rankindex: 1 });
  open(SysRef.arenaManager);
  SysRef.arenaManager.reqRwd();
  answer("16.17", {});
  // The answer has no content, yet it moves the first chest to claimed, while the second stays
  // ready to be asked for next.
  expect(SysRef.arenaManager.chests.map(({ state }) => state).slice(0, 2)).toEqual(["claimed", "ready"]);
});

test("after a line-up of the contest of kings was taken, skills are chosen for its heroes", () => {
  // The position of an id in the arguments becomes its cardpos: 10305 stands at 0, 20405 at 1 and
  // 30505 at 2. Without ids the group is there but empty.
  const tell = (...ids: number[]) =>
    answer("31.129", {
      leftsec: 1000,
      groups: [{ setinfos: ids.map((cardonlyid, cardpos) => ({ cardonlyid, cardpos })) }],
    });
  tell();
  SysRef.sendRpcNotice("31.131", {});
  takeRequests();
  // Code 20 for 31.129 brings up the choice of skills. The line-up is still empty then, so the
  // list can only fill when the heroes are told below.
  answer("2.6", { maincmd: 31, subcmd: 129, code: 20 });
  const { listCard } = screenOf(SysRef.zhuwangCardSkill);
  pass(1000);
  expect(takeRequests()).toMatchObject([
    ["31.128", { nType: 9 }],
    ["31.128", { nType: 1 }],
  ]);
  tell(10305, 20405, 30505);
  expect(listCard.array).toHaveLength(3);
});

test("a challenge without an opponent's team has no fight, only a result", () => {
  open(SysRef.csArenaManager);
  // The result comes first and has an empty fresult, so there is no fight to show. The win told
  // under the same resultid 5 must still open the panel of success.
  answer("31.8", { resultid: 5, fresult: {} });
  answer("31.7", { resultid: 5, myfinalwin: true });
  pass(500);
  expect(CSArenaSucPanel.getMe().isOpen).toBe(true);
});

test("a new season of the war god begins without the rounds of the last one", () => {
  const { wbInfoManager } = SysRef;
  const rounds = [0, 1, 2].map(belongtype => ({ belongtype, roundindex: 3, subperiod: 2 }));
  answer("31.105", { seasonver: 3, period: 9, singlefieldinfo: rounds });
  // Same season, new period, no rounds: the known ones have to be kept. Only the change of
  // seasonver from 3 to 4 may drop them.
  answer("31.105", { seasonver: 3, period: 10 });
  expect(wbInfoManager.getRoundInfo(1)?.roundindex).toBe(3);
  answer("31.105", { seasonver: 4, period: 1 });
  expect(wbInfoManager.getRoundInfo(1)).toBeUndefined();
});
