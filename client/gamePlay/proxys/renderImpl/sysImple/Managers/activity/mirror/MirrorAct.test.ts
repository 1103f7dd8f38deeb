/*
 * Plays the match-3 event through its real screens against a test server that runs in the same
 * process. The setup joins a player, raises the level and starts the event; the tests then tap on
 * screens or hand in scores, and let time pass so that messages and windows can follow. Their
 * expected numbers assume a running event and a player without stars. Together they cover the way
 * from map to result, the server's counting, chests and pass, and a submission that got lost.
 */
import { expect, test } from "vitest";
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { world } from "#client/game/acg/logic/world";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { WealthType } from "#server/feature";
import { activities, endActivity, startActivity } from "#server/features/activities/activities";
import { matchThree } from "#server/features/activities/matchThree";
import { allPasses } from "#server/features/passes";
import { role } from "#server/features/role";
import { rankings } from "#server/features/social/rankings";
import { SysRef } from "#sys/SysRef";
import { open, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { MessageBoxTree } from "../../Others/MessageBoxTree";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../../reward/RewardManager";
import "../ActivityManager";
import "./MirrorAct";
import { MirrorInfoTip } from "./MirrorInfoTip";
import { MirrorManager } from "./MirrorManager";
import { PassTip } from "./PassTip";
import "./zl/MirrorZLAct";

const EVENT = 42042;

startScreens();
const server = joinWorld(role, activities, allPasses, matchThree, rankings);
tell("baseLoadingOk");
server.change(player => player.wallet.set(WealthType.LEVEL, 30));
startActivity(server.world, EVENT);
pass(100);

const page = () => open(SysRef.mirrorAct);
const board = () => screenOf(MirrorManager.getMe());
const stage = (id: number) => QueryTools.findTpl(id, "mydb_yuansudazhansanxiao_tbl")!;
const dot = (type: number) => RDBinder.tipType(type);
/** Tells the server of games with these scores. */
const play = (...games: [stage: number, score: number][]) => {
  for (const [id, score] of games) {
    SysRef.mirrorAct.submitRes(stage(id), score);
    pass(300);
    PassTip.getMe().closeMe();
    pass(300);
  }
};
const GREAT = 50_000;

test("a stage is chosen on the map, played to its last move, and brings its prize", () => {
  const ui = page();
  // Stage 1 has no star yet, so the second box is gray, and tapping it must not open the stage's
  // window.
  expect([SysRef.mirrorAct.star, SysRef.mirrorAct.chapter, ui.box1.gray]).toEqual([0, 1, true]);
  tap(ui.box1);
  expect(MirrorInfoTip.getMe().isOpen).toBe(false);
  tap(ui.box0);
  tap(screenOf(MirrorInfoTip.getMe()).btnCha);
  pass(500);
  // The board closes the event page when it opens, hence the false in the middle.
  expect([MirrorManager.getMe().isOpen, SysRef.mirrorAct.isOpen, board().labStep.text]).toEqual([true, false, "25"]);
  // whoever isn't sure begins anew
  tap(board().btnClose);
  tap(screenOf(MessageBoxTree.getMe()).btn3);
  SysRef.mirrorAct.submitRes(stage(1), GREAT);
  pass(500);
  const result = screenOf(PassTip.getMe());
  // The expected score is five times the third goal, taken from the table, so a changed row
  // doesn't break the test.
  expect([result.labPt.text, result.imgStar3.gray, result.boxItem.visible]).toEqual([
    String(5 * stage(1).goal3),
    false,
    true,
  ]);
  expect(SendMsgTools.msgTexts, "the window alone tells the gains").toEqual([]);
  tap(result.btn3);
  pass(500);
  // Going on to the next stage opens its window above the board and leaves the board open behind
  // it.
  expect([MirrorInfoTip.getMe().isOpen, MirrorManager.getMe().isOpen]).toEqual([true, true]);
  MirrorInfoTip.getMe().closeMe();
  // Closed by hand, as the stage window only takes a finished game with it, and here the score was
  // handed in without a move being made.
  MirrorManager.getMe().closeMe();
  pass(500);
  // Closing the board brings the event page back, and the three stars have opened the second
  // stage.
  expect([SysRef.mirrorAct.isOpen, SysRef.mirrorAct.star, page().box1.gray]).toEqual([true, 3, false]);
});

test("the server counts what is open, keeps the best game, and gives the first prize once", () => {
  const visitor = server.join("晚霞");
  const ask = (index: number, score: number) => {
    // Drops what was heard earlier, so that only the answer to this request is found. Without an
    // answer the result is undefined and the expectation fails.
    visitor.hear();
    visitor.ask("28.135", { index, score });
    return visitor.hear().flatMap(([id, body]) => (id === "28.136" ? [body as netData.stXiaoXiaolePrize] : []))[0];
  };
  server.world.change(() => visitor.player.wallet.set(WealthType.LEVEL, 30));
  const { goal1, goal2 } = stage(1);
  // Stage 2 is still closed without a star in stage 1, so even a great score counts for nothing.
  expect(ask(2, GREAT)).toMatchObject({ star: 0, prizes: [] });
  expect(ask(1, -5)).toMatchObject({ star: 0, score: 0 });
  expect(ask(1, goal1 - 1)).toMatchObject({ star: 0, prizes: [] });
  // Reaching the second goal at once brings both stars and the stage's prizes.
  expect(ask(1, goal2)).toMatchObject({ star: 2, prizes: [{ itemid: 701002 }, { itemid: 701001 }] });
  // The answer rates this weaker game alone, with one star; the wallet below still holds the two
  // of the best game.
  expect(ask(1, goal1)).toMatchObject({ star: 1, prizes: [] });
  expect(visitor.player.wallet.get(WealthType.MATCH_STARS)).toBe(2);
  // The client's own player scores less than the visitor, so the ranking has to list goal2 before
  // goal1.
  play([1, goal1]);
  page();
  SysRef.mirrorAct.openInfoTip(stage(1));
  pass(100);
  const places = screenOf(MirrorInfoTip.getMe()).listRank.array as { szName: string; dwValue: number }[];
  expect(places.map(({ dwValue }) => dwValue)).toEqual([goal2, goal1]);
  // a game that ends after the event brings nothing, but is answered
  endActivity(server.world, EVENT);
  // The client keeps a score until it is answered and sends it again at SERVER_READY, so even a
  // worthless game needs its answer.
  expect(ask(2, GREAT)).toMatchObject({ index: 2, star: 0 });
});

test("a star in each stage of a chapter opens its chest, and stars climb the pass", () => {
  expect(dot(RDType.MIRROR)).toBe(false);
  play(...[1, 2, 3, 4, 5, 6].map((id): [number, number] => [id, GREAT]));
  expect([dot(RDType.MIRROR), dot(RDType.MIRROR_ZL)]).toEqual([true, true]);
  const ui = page();
  pass(100);
  // With six stages won the next one is the seventh, which lies in chapter 2. One of five chests
  // is reached: 1 / 5 = 0.2.
  expect([SysRef.mirrorAct.chapter, ui.proRwd.value]).toEqual([2, 0.2]);
  const bits = () => (ui.listTask.array as { hasGet: boolean; canGet: boolean }[]).map(({ hasGet }) => hasGet);
  // The second chest isn't reached yet, so a tap shows its contents; the first one is reached and
  // is taken by the tap.
  tap(ui.listTask.cells[1]);
  expect(ui.imgPreview.visible).toBe(true);
  tap(ui.listTask.cells[0]);
  pass(500);
  expect([bits(), dot(RDType.MIRROR)]).toEqual([[true, false, false, false, false], false]);

  ItemGetPanel.getMe().closeMe();
  pass(500);
  // Level 24 is just too low for the pass, and 25 is enough.
  server.change(player => player.wallet.set(WealthType.LEVEL, 24));
  tap(ui.labZL);
  expect([SysRef.mirrorZLAct.isOpen, dot(RDType.MIRROR_ZL)]).toEqual([false, false]);
  server.change(player => player.wallet.set(WealthType.LEVEL, 25));
  tap(ui.labZL);
  pass(500);
  expect(SysRef.mirrorZLAct.isOpen).toBe(true);
  const passUI = screenOf(SysRef.mirrorZLAct);
  // Six stages with three stars each make the 18 points.
  expect([passUI.labPoints.text, SysRef.mirrorZLAct.acted]).toEqual(["18", false]);
  const before = world.data.bag.getItemCountByBaseId(702020);
  tap((passUI.listRwd.getCell(5) as unknown as { parts: { btnGet: ScaleButton } }).parts.btnGet);
  pass(500);
  expect([world.data.bag.getItemCountByBaseId(702020) > before, dot(RDType.MIRROR_ZL)]).toEqual([true, false]);
});

test("a score that was lost with the line is told again", () => {
  page();
  const send = SysRef.sendRpcNotice;
  // Swallows the submission. The real function is put back before time passes, so nothing else
  // gets lost.
  SysRef.sendRpcNotice = () => {};
  SysRef.mirrorAct.submitRes(stage(1), GREAT);
  SysRef.sendRpcNotice = send;
  pass(500);
  expect(PassTip.getMe().isOpen).toBe(false);
  // No answer has cleared the kept score, so this signal sends it a second time.
  tell(SERVER_READY);
  pass(500);
  expect([PassTip.getMe().isOpen, SysRef.mirrorAct.star]).toEqual([true, 3]);
});
