/*
 * Checks the map grid with small maps drawn as text, from reading the file through blocking and
 * route finding to the searches around a target. The signs are packed into the binary layout that
 * MapConfig reads, so each test goes through the real parser. Creatures are looked up in the
 * shared world data, which is renewed before every test. The grid that MapUtil asks is static and
 * is not renewed, so a test that uses MapUtil first sets its own.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SocketUtil } from "#client/game/acg/netconnection/socket/cpp/socket/SocketUtil";
import { ByteArray } from "#client/simAPI/ByteArray";
import type { Point } from "#engine/Container";
import { Data } from "../../logicImpl/Data";
import { Cret } from "../../logicImpl/materias/Cret";
import type { MapInfo } from "../../logicImpl/materias/MapInfo";
import { MapUtil } from "../MapUtil";
import { MapConfig } from "./MapConfig";

const flags: { [sign: string]: number } = { ".": 0, "#": 1, m: 2, s: 4 };

/** A grid file drawn with signs, with cells of 54 x 36 pixels and tiles of 100 x 100. */
function gridFile(...rows: string[]): ByteArray {
  const bytes = new ByteArray();
  // The sizes fall a little short of whole cells, so the counts come out right only when rounded
  // up: two columns give 100 pixels, and 100 / 54 makes 2.
  for (const size of [7, rows[0].length * 54 - 8, rows.length * 36 - 1, 100, 100]) SocketUtil.writeShort(size, bytes);
  bytes.writeByte(54);
  bytes.writeByte(36);
  // bits and bytes that are not the client's
  for (const sign of rows.join("")) for (const byte of [flags[sign] | 0x48, 1, 1, 1]) bytes.writeByte(byte);
  // Reading starts at the current position, which writing has left at the end.
  bytes.position = 0;
  return bytes;
}

const load = (...rows: string[]) => new MapConfig().setDatadata(gridFile(...rows));
const at = (x: number, y: number): Point => ({ x, y });

/** The cells of a way, as texts. */
const way = (config: MapConfig, from: Point, to: Point) =>
  config.handleRoutine(from, to)?.map(({ x, y }) => `${Math.floor(x / 54)},${Math.floor(y / 36)}`);

beforeEach(() => {
  world.data = new Data();
});

test("a grid file gives sizes, counts and flags, and can be read again", () => {
  const file = gridFile(".#", "ms");
  // Both configs read the same bytes, which works only because a successful read puts the position
  // back to 0.
  for (const config of [new MapConfig().setDatadata(file), new MapConfig().setDatadata(file)]) {
    expect(config).toMatchObject({ id: 7, width: 100, height: 71, cols: 2, rows: 2, gcount: 4, tcols: 1, tcount: 1 });
    expect([...config.points]).toEqual([0, 1, 2, 4]);
    expect([config.canMove(0, 0), config.canMove(1, 0), config.canMove(0, 2)]).toEqual([true, false, false]);
    // a column before the first is the last one of the row above
    expect(config.canMove(-1, 2)).toBe(true);
    expect([config.isMasked(at(0, 1)), config.isSafeSpot(1, 1), config.isSafeIndex(9)]).toEqual([true, true, false]);
  }
  // Two by two cells need 16 bytes after the 12 of the header; now 15 are left.
  file.length -= 1;
  const cut = load("..");
  expect(() => cut.setDatadata(file)).toThrow("the grid of map 7 is cut off");
  // The old cells are dropped before the length is checked, so a failed read leaves a grid on
  // which nobody can walk.
  expect(cut.canMove(0, 0)).toBe(false);
});

test("ways go round blocked cells and cut no corner", () => {
  const config = load(
    "..#..", //
    ".#...",
    ".....",
  );
  expect(way(config, at(0, 0), at(1, 0))).toEqual(["0,0", "1,0"]);
  // the free diagonal between two blocked cells is no way
  expect(way(config, at(1, 0), at(3, 0))).toEqual(["1,0", "0,0", "0,1", "0,2", "1,2", "2,2", "3,1", "3,0"]);
  // Only the goal has to be walkable, so a creature whose own cell is blocked can still leave it.
  expect(way(config, at(1, 1), at(1, 2)), "out of a blocked cell").toEqual(["1,1", "1,2"]);
  for (const [from, to] of [
    [at(0, 0), at(0, 0)],
    [at(0, 0), at(1, 1)],
    [at(0, 0), at(0, 3)],
    [at(0, 0), undefined],
  ])
    expect(config.handleRoutine(from, to)).toBeUndefined();
  expect(way(load(".#.", "##.", "..."), at(2, 2), at(0, 0)), "a goal behind walls").toBeUndefined();
});

test("creatures and NPCs block the cells that they stand on", () => {
  const config = load("...", "s.#");
  const { crets } = world.data;
  const place = (tmpId: number, btCretType: number, wCurX: number, wCurY: number) => {
    const cret = new Cret();
    cret.sv("tmpId", tmpId);
    cret.sv("feature", { btCretType, Feature: {} });
    cret.sv("location", { wCurX, wCurY });
    crets.set(tmpId, cret);
    config.handleCretAdded(tmpId);
  };
  world.data.mainRole.sv("tmpId", 9);

  place(1, 1, 0, 1);
  expect(config.canMove(0, 1), "a player in the safe zone").toBe(true);
  place(2, 2, 0, 1);
  expect(config.canMove(0, 1), "an NPC there").toBe(false);
  place(9, 1, 1, 0);
  expect(config.canMove(1, 0), "the player's own role").toBe(true);
  place(3, 3, 1, 0);
  expect(config.canMove(1, 0), "a monster that may be walked through").toBe(true);
  world.data.sv("map", { templateInfo: { collideMon: 1 } } as MapInfo);
  // Whether a creature blocks is decided when it is added, so the changed map setting counts only
  // after adding it again.
  config.handleCretAdded(3);
  expect(config.canMove(1, 0), "a monster that may not").toBe(false);

  config.addCollideCret(4, 1);
  config.handleCretRemove(3);
  expect(config.canMove(1, 0), "one of two has left").toBe(false);
  config.removeCollideCret(4, 1);
  expect(config.canMove(1, 0)).toBe(true);

  config.handleCretAdded(3);
  crets.delete(3);
  // The cell comes from the config's own record of who blocks what, not from the creature's
  // location, which can't be looked up any more.
  config.handleCretRemove(3);
  expect(config.canMove(1, 0), "the server took it away first").toBe(true);

  config.addCollideCret(4, 1);
  // Number 5 is cell 2,1, which the file itself blocks, so forgetting the creature must not open
  // it.
  config.addCollideCret(5, 5);
  config.changeMapNPCInfos([{ gridX: 0, gridY: 0 }]);
  expect([config.canMove(1, 0), config.canMove(2, 1)], "nobody but the NPC is left").toEqual([true, false]);
  config.addCollideCret(4, 0);
  config.removeCollideCret(4, 0);
  expect(config.canMove(0, 0), "an NPC stands there too").toBe(false);
  // Both cells are beside the NPC at 0,0, but only the first is safe.
  expect([config.maskPlayer(0, 1), config.maskPlayer(1, 1)]).toEqual([true, false]);
});

test("a free cell beside no other free one is a fault of the file", () => {
  load("..#", "###").checkIsolatedCoord();
  // The free cell at 1,0 touches 2,1 only diagonally, which does not count.
  expect(() => load("..#", "##.", "###").checkIsolatedCoord()).toThrow("有被不可行走点夹起来的可行走点，坐标x=2y=1");
});

test("points of the shown map change in place or as copies", () => {
  MapUtil.curCfg = new MapConfig();
  const point = at(100, 100);
  expect(MapUtil.transPos(point, true)).toEqual({ x: 81, y: 90 });
  expect(MapUtil.pix2Grid(point)).toBe(point);
  expect(point).toEqual({ x: 1, y: 2 });
  expect(MapUtil.grid2Pix(at(0, 0))).toEqual({ x: 27, y: 18 });
});

test("the nearest free cell around a target lies on the nearest ring, on one's own side", () => {
  MapUtil.curCfg = load(
    "...........", //
    "....###....",
    "....###....",
    "....###....",
    "...........",
  );
  expect(MapUtil.getCanMoveSpotAround(at(0, 2), at(3, 2))).toEqual({ x: 3, y: 2 });
  expect(MapUtil.getCanMoveSpotAround(at(0, 2), at(3, 2), false)).toEqual({ x: 2, y: 2 });
  // Rings 0 and 1 lie wholly inside the block; ring 2 is the first with free cells, and 3,2 is its
  // nearest to 0,2.
  expect(MapUtil.getCanMoveSpotAround(at(0, 2), at(5, 2))).toEqual({ x: 3, y: 2 });
  expect(MapUtil.getCanMoveSpotAround(at(10, 2), at(5, 2))).toEqual({ x: 7, y: 2 });
  // the rings stop short of oneself
  expect(MapUtil.getCanMoveSpotAround(at(3, 2), at(5, 2))).toBeUndefined();
  expect(MapUtil.getCanMoveSpotAround(at(5, 2), at(5, 2))).toBeUndefined();

  // the cell before the first column is no neighbour, though its number is that of the last one
  MapUtil.curCfg.addCollideCret(1, 22);
  // Number 22 is cell 0,2, the target itself, so the search has to go on to ring 1.
  expect(MapUtil.getCanMoveSpotAround(at(0, 4), at(0, 2))).toEqual({ x: 0, y: 3 });
  expect(MapUtil.curCfg.handleRoutine(at(0, 2), at(-1, 2))).toBeUndefined();
  MapUtil.curCfg.removeCollideCret(1, 22);

  // The nearest free cell to stand on is 3,0, two steps from the target, so a tolerance of 1 fails
  // and 2 succeeds.
  expect(MapUtil.canMoveTo(at(0, 0), at(5, 2), 1)).toBe(false);
  expect(MapUtil.canMoveTo(at(0, 0), at(5, 2), 2)).toBe(true);
  vi.spyOn(Math, "random").mockReturnValue(0.5);
  // Half of 11 columns and 5 rows rounds down to 5,2, the middle of the block.
  expect(MapUtil.getRandomMoveableCoord(at(0, 0))).toBeUndefined();
  vi.spyOn(Math, "random").mockReturnValue(0.99);
  expect(MapUtil.getRandomMoveableCoord(at(0, 0))).toEqual({ x: 10, y: 4 });
});
