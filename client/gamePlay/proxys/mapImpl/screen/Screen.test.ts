/*
 * Checks the map's view, ground and shake without a Screen or loader around them. The maps have
 * tiles of 100 pixels, so expected positions can be worked out by hand. Time is driven as well:
 * runFrame steps the view's tweens and faked timers step the shake. Within a test the steps build
 * on each other, because the same object carries its state from one expectation to the next.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Container } from "#engine/Container";
import { runFrame } from "#engine/frame";
import { Page, Texture } from "#engine/Texture";
import { drawGrid } from "../engine/drawGrid";
import { MapConfig } from "../engine/MapConfig";
import { MapLayer } from "./MapLayer";
import { MapView } from "./MapView";
import { ScreenShake } from "./ScreenShake";
import { TileMap } from "./TileMap";

/** A map of so many cells; with tiles as large as cells, which keeps numbers small. */
const mapOf = (cols: number, rows: number) =>
  new MapConfig().setDatadata(
    drawGrid(1, Array<string>(rows).fill(".".repeat(cols)), { width: 100, height: 100 }, 100),
  );

/**
 * The tile map adds its preview, tiles and borders in this order, so child 1 holds the tiles and
 * child 2 the borders.
 */
const pictureOf = (tileMap: TileMap) => tileMap.children[1];
const numbersIn = (tileMap: TileMap) =>
  pictureOf(tileMap).children.map(clip => (clip as unknown as { index: number }).index);

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("the view stays on the map, with the player a little below its middle; a small map lies in the middle", () => {
  const screen = new Container();
  const view = new MapView(screen);
  view.setMap(mapOf(6, 40));
  view.resize(750, 1334);
  view.lookAt({ x: 300, y: 2000 });
  // The map is 600 wide, which gives (600 - 750) / 2 = -75; down the map it is 2000 - 667 - 60 =
  // 1273.
  expect([view.viewX, view.viewY, screen.x, screen.y]).toEqual([-75, 1273, 75, -1273]);
  view.lookAt({ x: 0, y: 4000 });
  expect([view.viewX, view.viewY]).toEqual([-75, 2666]);
  view.moveTo(0, 1000);
  view.resize(750, 1434);
  // The middle was 1000 + 667 = 1667, and 1667 - 717 = 950.
  expect(view.viewY, "the same point in the middle").toBe(950);
});

test("a story takes the view away and gives it back, also when the page changes its size meanwhile", () => {
  const view = new MapView(new Container());
  view.setMap(mapOf(40, 40));
  view.resize(750, 1334);
  view.handleTweenCmd({ pos: { x: 400, y: 9999 }, delay: 100, flag: 1 });
  for (const time of [0, 100, 200]) runFrame(time);
  expect([view.viewX, view.viewY, view.following]).toEqual([400, 2666, false]);
  view.handleTweenCmd({ pos: { x: 0, y: 0 }, flag: 0 });
  runFrame(210);
  expect(view.following).toBe(false);
  view.resize(700, 1334);
  expect([view.viewX, view.following]).toEqual([25, true]);
});

test("the ground shows the tiles of the view and one more on each side, and asks for each picture once", () => {
  const tileMap = new TileMap();
  tileMap.reset(mapOf(12, 4));
  tileMap.updateShowClips(-50, 0, 200, 100);
  // The left edge of -50 counts as 0, so columns 0 to 3 and rows 0 to 2 show; a row adds 12 to the
  // number.
  expect(numbersIn(tileMap)).toEqual([0, 1, 2, 3, 12, 13, 14, 15, 24, 25, 26, 27]);
  expect([tileMap.awaitLoadClip[0], tileMap.awaitLoadClip.at(-1)]).toEqual(["yx_00_00.jpg", "yx_02_03.jpg"]);
  const [top, right, bottom, left] = tileMap.children[2].children;
  expect([top, right, bottom, left].map(border => border.visible)).toEqual([true, false, false, true]);

  // Emptied by hand, as loading would do, so that only tiles newly come into view are listed
  // below.
  tileMap.awaitLoadClip = [];
  const texture = new Texture("a", new Page("a", 100, 100));
  tileMap.clipLoaded(3, texture);
  tileMap.updateShowClips(199, 0, 200, 100);
  expect(numbersIn(tileMap)).toContain(0);
  expect(tileMap.awaitLoadClip.map(file => file.slice(3, 8))).toEqual("00_04 00_05 01_04 01_05 02_04 02_05".split(" "));
  tileMap.updateShowClips(1000, 300, 200, 100);
  expect(numbersIn(tileMap)).not.toContain(0);
  expect([top, right, bottom, left].map(border => border.visible)).toEqual([false, true, true, false]);
  // Tile 3 keeps its picture while out of view, tile 4 never got one, and 99 lies beyond the 48
  // tiles.
  expect([tileMap.clipNeedLoad(3), tileMap.clipNeedLoad(4), tileMap.clipNeedLoad(99)]).toEqual([false, true, false]);

  tileMap.dispose();
  expect([texture.page.dropped, tileMap.clipNeedLoad(3), numbersIn(tileMap)]).toEqual([true, true, []]);
  tileMap.reset(mapOf(2, 2));
  tileMap.updateShowClips(0, 0, 750, 1334);
  expect(numbersIn(tileMap)).toEqual([0, 1, 2, 3]);
});

test("a shake grows weaker and ends where it began", () => {
  const layer = new MapLayer();
  const shaker = new ScreenShake(layer);
  const steps = (count: number) =>
    Array.from({ length: count }, () => {
      vi.advanceTimersByTime(32);
      return [layer.x, layer.y];
    });
  shaker.shake();
  // The offset halves after each step aside: 20, 10, 5, then 2.5, which reads back as 2. Step 9
  // ends the shake, and the eleventh reading shows that nothing moves afterwards.
  expect(steps(11).map(([, y]) => y)).toEqual([0, 0, 20, 10, 0, 0, 5, 2, 0, 0, 0]);
  shaker.shake({ mode: 2, times: 1, offsetX: 8, offsetY: 6 });
  expect(steps(6).join(" ")).toBe("0,0 0,0 0,8 6,8 6,0 0,0");
  shaker.shake({ times: 9 });
  steps(3);
  shaker.stopShake();
  expect([layer.y, vi.getTimerCount()]).toEqual([0, 0]);
});
