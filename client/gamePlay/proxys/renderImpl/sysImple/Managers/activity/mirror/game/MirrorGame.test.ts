/*
 * Plays stages on the game's own screen against a test world, by tapping cells and moving the
 * clock forward. A test calls `begin` first, since it opens the stage and sets the `ui` that the
 * other helpers read. These wrap the tiles on show in a fresh `Board` to pick a move, tap its
 * cells, and then let enough time pass for the steps that the game has put on the timer. The tests
 * share one world and one manager, so each begins its stage anew.
 */
import { expect, test, vi } from "vitest";
import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { Container } from "#engine/Container";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { matchThree } from "#server/features/activities/matchThree";
import { role } from "#server/features/role";
import { rankings } from "#server/features/social/rankings";
import { SysRef } from "#sys/SysRef";
import { pass, screenOf, startScreens, tapAtOnce, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { xiaoxiaoleUI } from "#ui/xiaoxiaoleUI";
import "../../ActivityManager";
import "../MirrorAct";
import { MirrorInfoTip } from "../MirrorInfoTip";
import { MirrorManager } from "../MirrorManager";
import { PassTip } from "../PassTip";
import { Board, COL, type Tile } from "./Board";

startScreens();
const server = joinWorld(role, activities, matchThree, rankings);
tell("baseLoadingOk");
server.change(player => player.wallet.set(WealthType.LEVEL, 30));
startActivity(server.world, 42042);
pass(100);

let ui: xiaoxiaoleUI;
const begin = (stage = 1) => {
  MirrorManager.getMe().open(QueryTools.findTpl(stage, "mydb_yuansudazhansanxiao_tbl")!);
  ui = screenOf(MirrorManager.getMe());
};
const tiles = () => ui.listMirror.array as readonly Tile[];
const tapCells = (...cells: readonly number[]) => tapAtOnce(...cells.map(cell => ui.listMirror.getCell(cell)!));
/** Makes the first move that there is, as quick as a finger can. */
const move = () => tapCells(...new Board(tiles()).checkCanClear()!);
/** Neighbours whose swap clears nothing. */
const undone = (): readonly number[] => {
  const board = new Board(tiles());
  // The right neighbour must be in the same row. Both directions are asked because `isMove` looks
  // only at the tile that lands on its second cell.
  const cell = board.valid.find(
    cell => cell % COL < COL - 1 && !board.isMove(cell, cell + 1) && !board.isMove(cell + 1, cell),
  )!;
  return [cell, cell + 1];
};
/**
 * Ice is left out, so two looks are equal when the same tiles lie in the same places.
 */
const look = () => tiles().map(({ type, effType }) => `${type}${effType}`);

test("two taps swap tiles, and taps on falling tiles do nothing", () => {
  begin();
  const before = look();
  // a swap that clears nothing is undone
  tapCells(...undone());
  // The swap takes 200 ms and the way back another 200, after which taps count again.
  pass(600);
  expect([look(), ui.labStep.text]).toEqual([before, "25"]);
  move();
  pass(400);
  move();
  expect(ui.labStep.text).toBe("24");
  pass(15_000);
  // The second move came at 400 ms, in the middle of the clearing, so only one step is used.
  expect([ui.labStep.text, Number(ui.labPt.text) >= 30, look().length]).toEqual(["24", true, 81]);
  move();
  pass(300);
  expect(ui.labStep.text).toBe("23");
});

test("whoever waits is shown one move, also after a swap that was undone", () => {
  begin();
  let sky!: Container;
  const play = vi.spyOn(ResGetTools, "playSkEffect").mockImplementation(layer => {
    sky = layer;
    return layer.addChild(new Container()) as SkeletonEffect;
  });
  pass(10_100);
  expect(sky.children.length).toBe(1);
  // The undone swap stops the waiting and starts it again 400 ms later. The old hint still hangs
  // there and must be replaced, not joined by a second.
  tapCells(...undone());
  pass(11_000);
  expect(sky.children.length).toBe(1);
  play.mockRestore();
});

test("a replay in the middle of a wave begins anew, and nothing of the old game comes after it", () => {
  begin();
  move();
  // The ice breaks at 200 + 500 ms and tiles would drop at 200 + 1000, so a drop is still waiting
  // when the new stage begins.
  pass(700);
  begin(2);
  const before = look();
  pass(5000);
  expect([look(), ui.labStep.text, ui.labPt.text, ui.labRoundNum.text]).toEqual([before, "25", "0", "第一章 第2关"]);
});

test("a stage is played to its end, and the server tells the stars", () => {
  begin();
  for (let time = 0; !PassTip.getMe().isOpen && time < 400; time++) {
    // Taps during a wave are ignored. Without a move the clock just runs on, until the tiles are
    // dealt anew or the bonus is over.
    if (new Board(tiles()).checkCanClear() && Number(ui.labStep.text)) move();
    pass(1500);
  }
  pass(500);
  const result = screenOf(PassTip.getMe());
  const score = Math.round(Number(ui.labPt.text));
  expect([ui.labStep.text, result.labPt.text]).toEqual(["0", String(score)]);
  const { goal1 } = QueryTools.findTpl(1, "mydb_yuansudazhansanxiao_tbl")!;
  expect(SysRef.mirrorAct.star > 0).toBe(score >= goal1);
  // whoever looks at the next stage and doesn't play it is back on the map
  SysRef.mirrorAct.openInfoTip(QueryTools.findTpl(2, "mydb_yuansudazhansanxiao_tbl")!);
  pass(500);
  MirrorInfoTip.getMe().closeMe();
  pass(500);
  expect([MirrorManager.getMe().isOpen, SysRef.mirrorAct.isOpen]).toEqual([false, true]);
});
