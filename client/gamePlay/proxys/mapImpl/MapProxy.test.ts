/*
 * Drives one ACGMap leader and its MapProxy with commands, server notices and clicks, and checks
 * what reaches the mocks for avatars, screens, logic, server and state notices. The leader is made
 * once, so its proxy, screen and last loaded map carry over from test to test, while world.data,
 * the avatar positions and the recorded calls start afresh. A test therefore calls enter first,
 * which puts the player's location and map into world.data before the map is told to load. The
 * avatar side is a fake that moves nothing by itself, so a test changes places or moving by hand
 * when an avatar should have got somewhere.
 */
import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { type AvatarSide, world } from "#client/game/acg/logic/world";
import { ACGMap } from "#client/game/acg/map/ACGMap";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { ResourceStored } from "#client/game/resource/pattern/resource/stored/ResourceStored";
import { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { registerClass } from "#client/vudra/tools/classes";
import { ClickEvent } from "#engine/ClickEvent";
import { Container, type Point } from "#engine/Container";
import { create } from "#engine/create";
import { runFrame } from "#engine/frame";
import { startConnection } from "#test/kit/connection";
import { giveTables, table } from "#test/kit/tables";
import { Data } from "../logicImpl/Data";
import { Cret } from "../logicImpl/materias/Cret";
import { drawGrid } from "./engine/drawGrid";
import { MapProxy } from "./MapProxy";
import { MapUtil } from "./MapUtil";

const MASTER = 9;
const at = (x: number, y: number): Point => ({ x, y });
/**
 * Cells are 54 by 36 pixels, so cell (1, 1) has its middle at (81, 54).
 */
const middle = (x: number, y: number): Point => ({ x: (x + 0.5) * 54, y: (y + 0.5) * 36 });
const row = (text: string) => text.padEnd(40, ".");
/**
 * The grid is 40 cells wide and 60 high. Column 4 is blocked in the top two rows, and cell (7, 1)
 * is masked, which makes a creature there half transparent.
 */
const grid = [row("....#"), row("....#..m"), ...Array<string>(58).fill(row(""))];

/** Stands in for the side that draws creatures: it knows where they are, and only those move that the test moves. */
const places = new Map<number, Point>();
/**
 * Holds the cell each walking creature is heading for, not pixels as in places; an id without an
 * entry stands still.
 */
const moving = new Map<number, Point>();
const avatar = vi.fn();
const turned = vi.fn();
const cellOf = (id: number) => (places.has(id) ? MapUtil.pix2Grid(places.get(id)!, true) : null);
const avatarProxy = {
  getRole: id => (places.has(id) ? { isMoving: moving.has(id), dir: 0 } : null),
  getRolePixPoint: id => places.get(id),
  getRoleGridPoint: cellOf,
  getMasterPixPoint: () => places.get(MASTER),
  getMasterGridPoint: () => cellOf(MASTER),
  roleCanMove: id => places.has(id),
  cretSameDest: (cell, id) => moving.get(id)?.x === cell.x && moving.get(id)?.y === cell.y,
  RoleChangeDir: turned,
} as Partial<AvatarSide> as AvatarSide;

const screens = vi.fn();
const logic = vi.fn();
const server = vi.fn();
const notices = vi.fn();
let leader: ACGMap;

/**
 * Picks the payloads sent under one command name, in order, so that other commands to the same
 * mock don't disturb an expectation.
 */
const callsOf = (mock: typeof avatar, name: string) =>
  mock.mock.calls.filter(call => call[0] === name).map(call => call[1]);
const command = (name: string, body?: object) => leader.handleLogicCommand(name, body);

function enter(dwMapId: number, wCurX: number, wCurY: number): void {
  const { data } = world;
  const location = { dwMapId, wCurX, wCurY };
  // Must come before mapInitMap: once the grid is read, the proxy takes the player's cell from
  // mainRole.location and not from the command.
  data.mainRole.sv("location", location);
  const templateInfo = { id: dwMapId, resID: `map${dwMapId}`, name: `地图${dwMapId}`, canOperMove: 1 };
  data.sv("map", { dwBaseId: dwMapId, templateInfo, effects: [], safeEffects: [] } as never);
  command("mapInitMap", { location, dwTmpId: MASTER, btDir: 0, btMapType: 2, dwCurLine: 1 });
}

/**
 * Puts a creature into the data and on the avatar side only. The map blocks no cell for it until
 * the test sends mapCreateCret.
 */
function place(tmpId: number, kind: number, x: number, y: number, row: object = {}): Cret {
  const cret = new Cret();
  cret.sv("tmpId", tmpId);
  cret.sv("location", { wCurX: x, wCurY: y });
  cret.sv("feature", { btCretType: kind, Feature: {} });
  cret.getTplInfo = () => row as never;
  world.data.crets.set(tmpId, cret);
  places.set(tmpId, middle(x, y));
  return cret;
}

/** Clicks where a cell is seen. */
function click(x: number, y: number): void {
  const { tileMap } = leader.proxy.screen!;
  // Goes through the tile map's own position, so the right cell is hit wherever the view has
  // scrolled to.
  const point = tileMap.localToGlobal(middle(x, y));
  tileMap.event("click", new ClickEvent("click", tileMap, point.x, point.y));
}

beforeAll(() => {
  const { net } = startConnection([]);
  registerClass("gamePlay.proxys.mapImpl.MapProxy", MapProxy);
  const layer = new Container();
  const others: { [totem: string]: object } = {
    logic: { handleMapCommand: logic },
    boot: { handleCommand: notices },
    display: { getGameStage: () => ({ getMap: () => layer }) },
  };
  vi.spyOn(net.context, "getLeaderByTotem").mockImplementation(totem => others[totem] as never);
  ACGRender.net = { checkSendSes2Srv: server } as never;
  world.render = { logicCommandHandler: screens };
  world.avatar = { handleLogicCommand: avatar, avatarProxy };
  // The proxy announces a new map and uncovers the screen only when avatar, loader, boot, display
  // and logic are all present, so even the unused loader needs an entry.
  world.loader = { handleLogicCommand: vi.fn() };
  const gates = ["1 1 3 9 2 5 5", "2 2 8 8 1 1 1", "3 1 9 9 3 1 1", "4 3 2 2 5 1 1", "5 2 7 7 3 1 1", "6 5 9 9 4 1 1"];
  giveTables(table("mydb_mapgate_tbl", "ID SrcMapID SPointX SPointY DstMapID DPointX DPointY", ...gates));
  // Map 3 gets no grid on purpose; gates lead to it, but it can't be shown.
  for (const id of [1, 2, 4]) ResourceStored.mapCfg.set(`map${id}`, drawGrid(id, grid));
  leader = create(ACGMap, net.context);
  // The same mock also serves as the boot leader's handleCommand, which puts the loading command
  // and the state changes into one ordered list.
  leader.send = notices;
  leader.execute(new TotemNotice("gamePlayLoaded"));
});

beforeEach(() => {
  // Clears recorded calls but keeps implementations, so the getLeaderByTotem spy from beforeAll
  // goes on answering.
  vi.clearAllMocks();
  places.clear();
  moving.clear();
  world.data = new Data();
  world.data.mainRole.sv("tmpId", MASTER);
  // The same object is mainRole, operRole and the entry in crets, so a change of location is seen
  // through all three.
  world.data.crets.set(MASTER, world.data.mainRole);
  world.data.sv("operRole", world.data.mainRole);
  places.set(MASTER, middle(1, 1));
});

test("the server goes on once a map is there; the map that is shown already is not covered again", () => {
  // no map was shown yet
  Reflect.set(leader.proxy, "_screen", undefined);
  enter(1, 1, 1);
  expect(notices.mock.calls.map(call => call.slice(0, 2).join(" "))).toMatchObject([
    "mapLoading",
    "changeState preloading",
    expect.stringContaining("layerInitialize"),
    "changeState normal",
  ]);
  expect(callsOf(screens, "switch_stage")).toMatchObject([{ mapName: "地图1", mapId: 1, bigMapW: 2160, mapType: 2 }]);
  notices.mockClear();
  enter(1, 30, 40);
  expect([notices.mock.calls, callsOf(screens, "switch_stage").length]).toEqual([[], 1]);
  // Each ready message joins to "2.5,", because its second argument is empty; two of them give
  // this string. The server is told even when the same map is loaded again.
  expect(server.mock.calls.join()).toBe("2.5,,2.5,");
  expect(callsOf(avatar, "moveMudule").at(-1)).toEqual({ id: MASTER, point: middle(30, 40), moveType: "momentMove" });
  const { view } = leader.proxy.screen!;
  expect([view.viewX, view.viewY], "the player stands a little below the middle").toEqual([1272, 731]);
});

test("a map without a grid isn't shown, and the loading screen goes again", () => {
  enter(3, 1, 1);
  expect(notices.mock.calls.at(-1)).toEqual(["changeState", "normal"]);
  // An id of -1 equals no real map, so the next map counts as new and is covered while it loads.
  expect([leader.proxy.screen!.currentMapId, server.mock.calls]).toEqual([-1, []]);
});

test("a click walks the player there, or as near as he can get", () => {
  enter(1, 1, 1);
  avatar.mockClear();
  click(1, 1);
  expect([avatar.mock.calls, turned.mock.calls]).toEqual([[], []]);
  // (60, 40) is still in cell (1, 1) but off its middle, so the click turns the player without
  // walking him.
  places.set(MASTER, at(60, 40));
  click(1, 1);
  expect(turned).toHaveBeenCalledExactlyOnceWith(MASTER, 3);
  places.set(MASTER, middle(1, 1));

  // Cell (4, 1) is blocked, so the route ends beside it at (3, 1).
  click(4, 1);
  const [walk] = callsOf(avatar, "moveMudule");
  expect(walk).toMatchObject({ id: MASTER, point: [middle(2, 1), middle(3, 1)], moveType: "run", dirMove: false });
  expect([logic.mock.calls[0][0], callsOf(screens, "showRoutine")]).toEqual(["changeBehave", [walk.point]]);
  // The destination is compared with the end of the route, (3, 1), and not with the blocked cell
  // that was clicked.
  moving.set(MASTER, at(3, 1));
  click(4, 1);
  expect(callsOf(avatar, "moveMudule"), "he is going there already").toHaveLength(1);

  world.data.mainRole.sv("paralysis", true);
  click(1, 5);
  expect(callsOf(screens, "systemMessage")).toEqual([{ szChatMsg: "麻痹状态，不能移动" }]);
  world.data.mainRole.sv("paralysis", false);
  leader.handleUICommand("mapTwennToPos", { pos: at(0, 0), flag: 1 });
  click(1, 5);
  expect(callsOf(avatar, "moveMudule"), "a story has the view").toHaveLength(1);
  leader.handleUICommand("mapTwennToPos", { pos: at(0, 0), delay: 10, flag: 0 });
  // The last frame lies past the delay of 10, after which the view is the player's again and
  // clicks count.
  for (const time of [0, 5, 20]) runFrame(time);
  click(1, 5);
  expect(callsOf(avatar, "moveMudule")).toHaveLength(2);
});

test("the server hears of every cell once", () => {
  enter(1, 1, 1);
  server.mockClear();
  world.data.srvRunMiniSec = 0;
  // The first point is the cell he stands on, and (110, 40) lies in cell (2, 1) again, so four
  // points make two messages.
  for (const pos of [middle(1, 1), middle(2, 1), at(110, 40), middle(3, 2)])
    command("checkSendMove2Server", { tmpID: MASTER, pos });
  expect(server.mock.calls.map(([id, { ncurx, ncury }]) => [id, ncurx, ncury])).toEqual([
    ["2.15", 2, 1],
    ["2.15", 3, 2],
  ]);
  expect(server.mock.calls[0][1]).toMatchObject({
    dir: 255,
    ncurz: 0,
    btsetp: 1,
    wStandX: 1,
    wStandY: 1,
    cretIndex: 0,
  });
  // The client moves its own location on as it sends, without waiting for an answer.
  expect(world.data.mainRole.location).toEqual({ dwMapId: 1, wCurX: 3, wCurY: 2 });
});

test("creatures move as the server says, and block the cells that they stand on", () => {
  enter(1, 1, 1);
  const npc = place(2, 2, 5, 5);
  const pet = place(3, 4, 6, 6, { type: 4, sceneModel: "10001", title: "0" });
  for (const cret of [npc, pet]) leader.handleLogicCommand("mapCreateCret", cret);
  expect(callsOf(avatar, "createMudule")[1]).toMatchObject({ szModel: "10001", szTitle: "", point: middle(6, 6) });
  avatar.mockClear();

  const move = (dwTmpId: number, moveerrorcode: number, wCurX: number, wCurY: number) =>
    leader.execute(new TotemNotice("2.16", { dwTmpId, moveerrorcode, location: { wCurX, wCurY } }));
  move(2, 0, 5, 6);
  expect([MapUtil.curCfg.canMove(5, 5), MapUtil.curCfg.canMove(5, 6)]).toEqual([true, false]);
  move(3, 0, 7, 1);
  // The creature of kind 2 gets no walk command, though its blocked cell has moved from (5, 5) to
  // (5, 6).
  expect(avatar.mock.calls).toEqual([
    ["changeAlpha", { id: 2, alpha: 1 }],
    ["moveMudule", { id: 3, point: middle(7, 1), moveType: "run" }],
    ["changeAlpha", { id: 3, alpha: 0.5 }],
  ]);
  avatar.mockClear();
  move(MASTER, 1, 2, 2);
  // This answer is ignored: neither the avatar nor the stored location leaves (2, 2).
  move(MASTER, 1, 0, 7);
  expect(callsOf(avatar, "moveMudule")).toMatchObject([{ id: MASTER, point: middle(2, 2), moveType: "momentMove" }]);
  expect(world.data.mainRole.location).toEqual({ dwMapId: 1, wCurX: 2, wCurY: 2 });
});

test("whoever has left blocks nothing, also when the player comes anew to the same map", () => {
  enter(1, 1, 1);
  const isFree = () => MapUtil.curCfg.canMove(5, 5);
  command("mapCreateCret", place(2, 2, 5, 5));
  expect(isFree()).toBe(false);
  command("removeCret", { dwTmpId: 2, btCretType: 2 });
  expect(isFree()).toBe(true);
  command("mapCreateCret", place(3, 2, 5, 5));
  // Removed from the data without removeCret, so only loading the map again can free the cell.
  world.data.crets.delete(3);
  enter(1, 1, 1);
  expect(isFree()).toBe(true);
});

test("a walk to another map takes the fewest gates, and goes on under the role's next temporary id", () => {
  enter(1, 1, 1);
  avatar.mockClear();
  const { walks } = leader.proxy;
  const mapsTo = (to: number) => walks.getMapRoutines(1, to)?.map(leg => leg.dMapId);
  // Map 3 is reached by its direct gate from map 1 rather than through map 2. No gate leads to map
  // 6, which gives undefined.
  expect([mapsTo(4), mapsTo(5), mapsTo(6)]).toEqual([[3, 5, 4], [3, 5], undefined]);
  const goTo = (dwMapId: number, pos: Point) =>
    command("mapMove2TaskPos", { tmpID: MASTER, dwMapId, pos, posCanMove: true, hideAuto: true });
  goTo(4, at(12, 3));
  expect(callsOf(avatar, "moveMudule").at(-1)).toMatchObject({ pixPoint: middle(9, 9) });

  // The role is filed under a new id, as the walk must find him by mainRole and not by the id it
  // began with.
  world.data.crets.delete(MASTER);
  world.data.mainRole.sv("tmpId", 33);
  world.data.crets.set(33, world.data.mainRole);
  places.set(33, middle(1, 1));
  enter(4, 1, 1);
  expect(callsOf(avatar, "moveMudule").at(-1)).toMatchObject({ id: 33, pixPoint: middle(12, 3) });
  avatar.mockClear();
  // Coming back to map 4 starts no second run, so the target was dropped once its last leg had
  // begun. The filter leaves out the instant move that each entry makes.
  enter(1, 1, 1);
  enter(4, 1, 1);
  expect(
    callsOf(avatar, "moveMudule").filter(walk => walk.moveType === "run"),
    "he has arrived",
  ).toEqual([]);
});

test("a click on a creature does what its kind is for", () => {
  enter(1, 1, 1);
  place(2, 2, 5, 5);
  // Two creatures of kind 3 differ only in their row's type: 9 starts a behaviour, while 1 is
  // locked as a target.
  place(3, 3, 6, 6, { type: 9 });
  place(4, 3, 6, 7, { type: 1 });
  logic.mockClear();
  for (const id of [2, 3, 4]) leader.handleAvatarCommand("cretClicked", { id, isDouble: false });
  expect(logic.mock.calls).toEqual([
    ["changeBehave", { dwType: 1, dwTargetTmpId: 2, dwDestIdType: 0, dwMapId: 1 }],
    ["changeBehave", { dwType: 6, dwTargetTmpId: 3, dwDestIdType: 0, dwMapId: 1 }],
    ["lockTarget", { targetTmpId: 4, dClick: false }],
  ]);
});
