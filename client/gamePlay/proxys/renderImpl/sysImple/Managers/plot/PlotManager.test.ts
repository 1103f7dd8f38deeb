/*
 * Runs whole plots against a faked map and avatars' side, with time moved on by hand. `play`
 * writes rows into the plot table and sends the notice that starts them; the fakes then record
 * which commands went out, and the tests compare these with the clock. The recorded commands, the
 * places of figures and the plot counter are shared by all tests, so the first must be emptied and
 * running plots must end between them.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { MapUtil } from "#client/gamePlay/proxys/mapImpl/MapUtil";
import { stage } from "#engine/Stage";
import { SysRef } from "#sys/SysRef";
import { giveBattleTables } from "#test/kit/battle";
import { pass, startScreens, tap, tell } from "#test/kit/screens";
import { giveGameTables, giveTables, tableFor } from "#test/kit/tables";
import "../sound/SoundCtrl";
import { PlotActionType } from "./PlotActionType";
import { PlotActors } from "./PlotActors";
import { PlotCommand } from "./PlotCommand";
import "./PlotManager";
import { PlotTpl } from "./PlotTpl";

const { RESPAWN_CRET, MOVE, CAST_SKILL, DELETE_CRET, SPEAK } = PlotActionType;
const [caster, target] = [91, 92];
const [arrow, spark] = [1, 2];

startScreens();
giveGameTables();
giveBattleTables({}, [{ id: arrow }, { id: spark }]);

const places = new Map<number, { x: number; y: number }>();
const avatars = {
  getRolePixPoint: (id: number) => places.get(id) ?? null,
  hideSomething: vi.fn(),
  roleChat: vi.fn(),
};
/** What the map and the creatures' side were told: names, and whom it was about. */
const told: [name: string, body: Record<string, unknown>][] = [];
/**
 * `void` drops the number that `push` returns, so the fakes answer nothing.
 */
const keep = (name: string, body?: unknown): void => void told.push([name, body as Record<string, unknown>]);
world.avatar = { handleLogicCommand: keep, avatarProxy: avatars } as never;
// Map and avatars write to the same list, which keeps the order of commands across both sides.
world.map = { handleLogicCommand: keep };
ACGRender.logicLeader = { handleMapCommand: vi.fn() } as never;
const names = () => told.map(([name]) => name);

let plots = 0;
/**
 * Each call takes a new plot id. A row's own `startTime` replaces the 0, since it is spread last.
 */
const play = (...rows: Record<string, string | number>[]): void => {
  const plotID = ++plots;
  giveTables(tableFor("mydb_plot_tbl", PlotTpl, ...rows.map(row => ({ plotID, startTime: 0, ...row }))));
  tell(PlotCommand.PLAY_PLOT_CG, { btCGID: plotID });
};
/**
 * Also sets the figure's place in pixels, because the faked map doesn't place anybody; without it
 * a cast would find no start and no target.
 */
const person = (actorID: number, x: number) => {
  places.set(actorID, MapUtil.grid2Pix({ x, y: 5 }));
  return { type: RESPAWN_CRET, actorID, actorTplID: 1_000_001, targetCoord: `${x}-5`, curHP: 100, maxHP: 100 };
};

beforeEach(() => {
  // Long enough for the plot of the test before to run out, so its late commands are gone before
  // the list is emptied.
  pass(3000);
  told.length = 0;
  vi.clearAllMocks();
});

test("actions come at their times, none before those that stand ahead of it; then the game is back", () => {
  const { plotManager } = SysRef;
  const line = (speakText: string, startTime: number) => ({ type: SPEAK, actorID: caster, speakText, startTime });
  // The third line is due at 200 but stands behind one due at 500, so at 400 only the first has
  // been spoken and by 600 three have. The fourth has -1 and is dropped. The game comes back 1000
  // ms after the list is empty.
  play(line("一", 0), line("二", 500), line("三", 200), line("四", -1));
  const said = () => avatars.roleChat.mock.calls.map(([{ message }]) => message);
  expect([plotManager.plotMode, ACGRender.myMain.visible, avatars.hideSomething.mock.lastCall?.[0].bHide]).toEqual([
    true,
    false,
    true,
  ]);
  pass(400);
  expect(said()).toEqual(["一"]);
  pass(200);
  expect(said()).toEqual(["一", "二", "三"]);
  pass(1100);
  expect([plotManager.plotMode, ACGRender.myMain.visible, avatars.hideSomething.mock.lastCall?.[0].bHide]).toEqual([
    false,
    true,
    false,
  ]);
});

test("whoever skips a plot ends it, with all who came for it", () => {
  // The walk at 60 seconds keeps the plot waiting, so only the skip button can end it here.
  play(person(caster, 5), { type: MOVE, actorID: caster, targetCoord: "9-5", startTime: 60_000 });
  pass(100);
  expect(names()).toEqual(["mapCreateCret"]);
  const skip = ACGRender.myFloat.children.at(-1)!;
  expect([skip.x, skip.y]).toEqual([stage.width - 200, stage.height - 93]);
  tap(skip.size(100, 50));
  expect([SysRef.plotManager.plotMode, skip.onStage, names().at(-1)]).toEqual([false, false, "removeCret"]);
});

test("a blow arrives after its flight, throws its target back and shakes the map", () => {
  const cast = { type: CAST_SKILL, actorID: caster, skillID: arrow, targetActors: target, skillDamage: 30 };
  // The shot leaves 500 ms after the cast and needs 1000 ms for 15 cells, so nothing has hit at
  // 1460 ms and the blow has landed by 1610. The late `DELETE_CRET` keeps the plot from ending
  // before that.
  play(person(caster, 5), person(target, 20), { ...cast, spEffect: 6 }, { type: DELETE_CRET, startTime: 3000 });
  pass(560);
  const hits = () => told.filter(([name]) => name === "avatarRoleBeaten").map(([, body]) => body);
  pass(900);
  expect(hits()).toEqual([]);
  pass(150);
  expect(hits()).toMatchObject([{ targetTmpId: target, targetDamage: 30, targetResHp: 70, nCoordX: 22, nCoordY: 5 }]);
  expect([PlotActors.get(target)?.curHP, names().includes("mapShakeScreen")]).toEqual([70, true]);
  const thrown = { dwTmpId: target, dwTarget: caster, pos: MapUtil.grid2Pix({ x: 22, y: 5 }) };
  expect(told).toContainEqual(["skillSpaceMove", thrown]);
  expect(PlotActors.get(target)?.location).toEqual({ wCurX: 22, wCurY: 5 });
});

test("the player's own figure, which is number 0, can be hit as well", () => {
  // Guards against 0 being taken for "no target". Three cells take 200 ms, so the hit falls at
  // about 700 ms.
  play(person(caster, 5), person(0, 8), { type: CAST_SKILL, actorID: caster, skillID: arrow, targetActors: "0" });
  pass(900);
  expect(told).toContainEqual(["avatarRoleBeaten", expect.objectContaining({ targetTmpId: 0 })]);
});

test("a plot without rows starts nothing", () => {
  tell(PlotCommand.PLAY_PLOT_CG, { btCGID: 4000 });
  expect(SysRef.plotManager.plotMode).toBe(false);
});
