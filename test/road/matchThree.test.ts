/*
 * Plays a stage in the page by touch. `look` reads the tiles and the remaining moves from the
 * running view, `move` works out a swap from them and taps it, and polling `move` repeats that
 * until the counter gets where the test wants it. The server's world sets the scene beforehand and
 * shows the stars won afterwards.
 */
import { expect, test } from "vitest";
import { matchStage } from "#client/gamePlay/rules/matchThree";
import { WealthType } from "#server/feature";
import { startActivity } from "#server/features/activities/activities";
import { Board, type Tile } from "#sys/Managers/activity/mirror/game/Board";
import { Round } from "#sys/Managers/activity/mirror/game/Round";
import type { MirrorManager } from "#sys/Managers/activity/mirror/MirrorManager";
import { bestMove } from "#test/kit/boards";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;

/** What lies on the board, where its cells are on the page, and how many moves are left. */
const look = () =>
  game.page.evaluate(() => {
    const manager = globalThis.classes!(
      "gamePlay.proxys.renderImpl.sysImple.Managers.activity.mirror.MirrorManager",
    ) as unknown as typeof MirrorManager;
    const { listMirror, labStep } = manager.getMe().uiLoader!.view as never as import("#ui/xiaoxiaoleUI").xiaoxiaoleUI;
    const { x, y } = listMirror.localToGlobal({ x: 0, y: 0 });
    const end = listMirror.localToGlobal({ x: listMirror.width, y: listMirror.height });
    // the stage is as wide as the page
    const scale = innerWidth / 750;
    // Turns stage units into page pixels. On a page 375 wide the scale is 0.5, so a board 720
    // units wide has nine cells of 720 × 0.5 / 9 = 40 pixels.
    return {
      tiles: listMirror.array as readonly Tile[],
      left: Number(labStep.text),
      place: { x: x * scale, y: y * scale, size: ((end.x - x) * scale) / 9 },
    };
  });

const [first] = world.tables.get("mydb_yuansudazhansanxiao_tbl").as(matchStage);

/** Swaps the two tiles that clear most, with two quick taps. */
async function move(): Promise<number> {
  const { tiles, left, place } = await look();
  // When no move is found nothing is tapped, and the next poll looks at the board again.
  for (const cell of bestMove(new Round(first, 100, {}, Math.random, new Board(tiles))) ?? []) {
    // Cells are numbered row by row: cell 22 is column 4 in row 2, counted from 0. The added half
    // aims at its middle.
    const [column, row] = [cell % 9, Math.floor(cell / 9)];
    await game.page.touchscreen.tap(place.x + (column + 0.5) * place.size, place.y + (row + 0.5) * place.size);
  }
  // This is the count from before the swap, so a poll sees the effect of a move one call later.
  return left;
}

test("a stage is played with quick taps, begun anew, and played to its last move", async () => {
  world.change(() => player.wallet.set(WealthType.LEVEL, 30));
  startActivity(world, 42042);
  for (const button of ["btnMirror", "box0", "btnCha", "listMirror"]) await game.tap(button);
  // A stage begins with 25 moves, so any lower number proves that a swap was accepted.
  await expect.poll(move, { interval: 300 }).toBeLessThan(25);

  for (const button of ["btnClose", "btn3"]) await game.tap(button);
  await expect.poll(async () => (await look()).left).toBe(25);
  // taps while tiles fall do nothing
  await expect.poll(move, { timeout: 200_000, interval: 300 }).toBe(0);
  await game.see("boxPt", 60_000);
  expect(player.wallet.get(WealthType.MATCH_STARS)).toBeGreaterThan(0);
  await game.tap("btn3");
  await game.tap("btnCha");
  await expect.poll(async () => (await look()).left).toBe(25);
  expect(game.errors).toEqual([]);
}, 400_000);
