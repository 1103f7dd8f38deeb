/*
 * Drives the avatar proxy the way the game does, by logic commands to its leader, and checks
 * roles, layers and what the map is told. The map and the sender are mocks, and time moves only
 * when a test runs a frame. One proxy serves all tests, so each starts by clearing the creatures
 * and must undo other changes itself.
 */
import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { ACGAvatar } from "#client/game/acg/avatar/ACGAvatar";
import { world } from "#client/game/acg/logic/world";
import { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { registerClass } from "#client/vudra/tools/classes";
import { Logger } from "#client/vudra/tools/log/Logger";
import { Container, type Point } from "#engine/Container";
import { create } from "#engine/create";
import { runFrame } from "#engine/frame";
import { Pointer } from "#engine/Pointer";
import { stage } from "#engine/Stage";
import { giveGameTables } from "#test/kit/tables";
import { Data } from "../logicImpl/Data";
import { Cret } from "../logicImpl/materias/Cret";
import { AvatarHideType } from "./AvatarHideType";
import { AvatarProxy } from "./AvatarProxy";
import { FlyWord } from "./words/FlyWord";

const MASTER = 101;
const [PLAYER, NPC, MONSTER] = [1, 2, 3];
const CELL = 54;
/**
 * Cell 2, for instance, is x = 2 * 54 = 108.
 */
const at = (cell: number, y = 0): Point => ({ x: cell * CELL, y });

const map = { handleLogicCommand: vi.fn(), handleAvatarCommand: vi.fn() };
const send = vi.fn();
let leader: ACGAvatar;
let proxy: AvatarProxy;
let now = 0;
/**
 * The clock runs on through all tests, since frames take absolute times; a test counts only the
 * milliseconds it passes itself.
 */
const pass = (ms: number) => runFrame((now += ms));
const tell = (name: string, body?: object, kind?: string) => leader.handleLogicCommand(name, body, kind);

function arrive(tmpId: number, kind = MONSTER, point = at(0), more: object = {}) {
  const cret = new Cret();
  cret.sv("tmpId", tmpId);
  // At this speed one cell takes 300 ms, which the times in the walking tests rest on.
  const dwMoveSpeed = 300;
  cret.sv("feature", { btCretType: kind, dwMoveSpeed, Feature: { arModels: ["1001", 0, 0, 0, 0] } });
  const data = { cret, point, ...more };
  // The player's own role has a creation command of its own, so the id decides which one is sent.
  tell(tmpId === MASTER ? "createMaster" : "createMudule", data);
  // The result is undefined when the proxy makes no role, despite the assertion; one test relies
  // on that.
  return proxy.getRole(tmpId)!;
}

beforeAll(() => {
  Logger.getMe().level = "OFF";
  giveGameTables();
  registerClass("gamePlay.proxys.avatarImpl.AvatarProxy", AvatarProxy);
  world.data = new Data();
  world.data.mainRole.sv("tmpId", MASTER);
  // Guild 7 is what later tests compare other creatures with.
  world.data.mainRole.sv("feature", { dwGuildId: 7, head: 0, btVipLev: 0, Feature: {} });
  world.map = map;
  leader = create(ACGAvatar, { logger: Logger.getMe() } as never);
  leader.send = send;
  // This comes before the notice that the game is loaded: such an early command must not throw, or
  // the whole setup fails.
  tell("moveMudule", { id: 1 });
  leader.execute(new TotemNotice("gamePlayLoaded"));
  leader.execute(new TotemNotice("layerInitialize", stage.addChild(new Container())));
  proxy = leader.avatarProxy!;
  pass(0);
});

beforeEach(() => {
  // Clearing the map spares the player's own role, so it has to be removed by its id first.
  tell("removeMudule", { id: MASTER });
  tell("avatarMoveAllCrets");
  // Comes last, so that calls made while clearing up don't count in the test.
  vi.clearAllMocks();
});

test("everybody is shown as what he is", () => {
  const kinds = [
    arrive(MASTER, PLAYER),
    arrive(102, PLAYER),
    arrive(103, NPC),
    arrive(104, MONSTER),
    arrive(105, MONSTER, at(0), { templateInfo: { type: 4 } }),
    arrive(106, MONSTER, at(0), { templateInfo: { type: 9 } }),
  ];
  expect(kinds.map(({ roleType }) => roleType)).toEqual(["master", "player", "npc", "monster", "pet", "stuff"]);
  // A creature of an unknown kind gets no role.
  expect(arrive(107, 9)).toBeUndefined();
  expect(send).toHaveBeenCalledWith("addMasterOk", { id: MASTER, point: at(0) });
  // A second arrival under a used id destroys the old role and takes its place.
  const again = arrive(102, PLAYER);
  expect([kinds[1].destroyed, proxy.getRole(102) === again]).toEqual([true, true]);
});

test("each walks at his own speed", () => {
  const walkers = [arrive(MASTER, PLAYER), arrive(102, PLAYER), arrive(103)];
  for (const { tmpID: id } of walkers) tell("moveMudule", { id, point: [at(1)], moveType: "run" });
  // Of the three walkers, only the player's own role has its step checked for the server.
  expect(map.handleLogicCommand.mock.calls).toEqual([["checkSendMove2Server", { tmpID: MASTER, pos: at(1) }]]);
  pass(150);
  // Half of 300 ms brings two of them half a cell, 27. Other players walk 1.05 times slower and
  // need 315 ms for a cell.
  expect(walkers.map(({ x }) => x)).toEqual([27, 27 / 1.05, 27]);
  pass(150);
  expect(walkers.map(({ isMoving }) => isMoving)).toEqual([false, true, false]);
  // Two walkers have arrived by now, but the map hears of one stop only.
  expect(map.handleAvatarCommand.mock.calls).toEqual([["checkMove2MouseDir"], ["roleStopMove"]]);
  // Now 316 ms have passed, just over the 315 that the other player needs.
  pass(16);
  expect(walkers[1].x).toBe(CELL);
});

test("a new way takes the place of the old one, but monsters go both", () => {
  const player = arrive(102, PLAYER);
  const monster = arrive(103);
  for (const id of [102, 103]) {
    // The doubled point checks that a step without distance doesn't hold up the way.
    tell("moveMudule", { id, point: [at(1), at(1), at(2)], moveType: "run" });
    tell("moveMudule", { id, point: at(0), moveType: "run" });
  }
  // The player's goal is already that of the second command.
  expect(proxy.cretSameDest({ x: 0, y: 0 }, 102)).toBe(true);
  for (let i = 0; i < 3; i++) pass(315);
  expect([player.x, player.isMoving]).toEqual([0, false]);
  // The monster has finished its first way at 2 * 54 = 108 and still has the second one to go, so
  // it counts as moving.
  expect([monster.x, monster.isMoving]).toEqual([2 * CELL, true]);
});

test("who is put elsewhere at once stands there, also out of a dash", () => {
  const role = arrive(102, PLAYER);
  arrive(103, MONSTER, at(4));
  tell("skillSpaceMove", { dwTmpId: 102, dwTarget: 103, pos: at(4) });
  pass(150);
  // Halfway through the dash from cell 0 to 4 the role is at cell 2, and its motion is locked, so
  // an attack motion is refused.
  expect([role.x, role.gotoAndPlay(false, "attack", true)]).toEqual([2 * CELL, false]);
  tell("moveMudule", { id: 102, point: at(9), moveType: "momentMove" });
  // Long enough for the dash to have ended: were it still running, it would have pulled the role
  // back to cell 4.
  pass(400);
  expect([role.x, role.doll.motion, role.motionLocking]).toEqual([9 * CELL, "idle", false]);
});

test("attack motions take turns", () => {
  const role = arrive(102, PLAYER);
  const skillTpl = { id: 5, wieldSingle: "1", motionArr: ["attack", "attack2"] };
  const played = [1, 2, 3].map(() => {
    tell("attackCret", { attackerID: 102, skillTpl });
    return role.doll.motion;
  });
  // The third attack starts over with the first motion of the list.
  expect(played).toEqual(["attack", "attack2", "attack"]);
});

test("who stands further down is in front, and effects are above all", () => {
  const effect = proxy.roleLayer.addChild(new Container());
  // The roles arrive out of order on purpose: 113 and 112 share y = 5, where the lower id goes
  // behind, and 111 at y = 9 stands in front of both.
  const [c, a, b] = [arrive(113, MONSTER, at(0, 5)), arrive(111, MONSTER, at(0, 9)), arrive(112, MONSTER, at(0, 5))];
  // Sorting need not be finished on arrival, so it gets some frames.
  for (let i = 0; i < 20; i++) pass(1);
  expect(proxy.roleLayer.children).toEqual([b, c, a, effect]);
  // The layer is shared, and a later test expects nothing but the player's role in it.
  effect.destroy();
});

test.each([
  ["monster", MONSTER, {}],
  ["pet", MONSTER, { templateInfo: { type: 4 } }],
  ["npc", NPC, {}],
])("a dead %s is gone before it has faded", (kind, type, more) => {
  const role = arrive(103, type, at(0), more);
  tell("playerDead", { id: 103 });
  // The id is free at once, while the role itself lives on to fade out.
  expect([role.roleType, proxy.getRole(103), role.destroyed]).toEqual([kind, undefined, false]);
  pass(1000);
  // The shadow is checked separately, because it must not outlast its role.
  expect([role.destroyed, role.shadow?.destroyed]).toEqual([true, true]);
});

test("another map leaves only the player, also under his new id", () => {
  const master = arrive(MASTER, PLAYER);
  const other = arrive(109, PLAYER);
  // Id 109 is already taken by another player, who has to make way for the new owner.
  tell("avatarChangeMasterTempId", { value: 109 });
  expect([proxy.getRole(109) === master, proxy.avatarList.size, other.destroyed]).toEqual([true, 1, true]);
  arrive(103);
  tell("avatarDropItem", { item: { dwItemTmpId: 1, dwCurx: 0, dwCury: 0 } });
  tell("createMudule", { x: 0, y: 0, type: 1, effectId: 40002, tmpId: 1, hidePlayer: 1 }, "mapEffect");
  tell("avatarPlayerSkill", { dwType: 4, dwTargetId: 103, effectId: "40002", skillInfo: {} });
  expect([proxy.dropItemList.size, proxy.mapEffectList.size, proxy.skillEffectList.size]).toEqual([1, 1, 1]);
  tell("avatarMoveAllCrets");
  expect([proxy.dropItemList.size, proxy.mapEffectList.size, proxy.skillEffectList.size]).toEqual([0, 0, 0]);
  // One entry comes from the list and one from the layer, so neither may hold anybody else.
  expect([...proxy.avatarList.values(), ...proxy.roleLayer.children]).toEqual([master, master]);
  // The clearing before each test removes the player by the old id, so it has to be given back.
  tell("avatarChangeMasterTempId", { value: MASTER });
});

test("the pointer finds creatures, and the ground between them", () => {
  const finger = new Pointer(stage);
  const pressed = vi.fn();
  proxy.avatarLayer.parent!.on("mousedown", undefined, pressed);
  const role = arrive(103, MONSTER, { x: 300, y: 600 });
  arrive(102, PLAYER, { x: 100, y: 600 });
  arrive(MASTER, PLAYER, { x: 500, y: 600 });
  // Roles stand with their feet at y = 600, so a tap at 550 hits the body.
  finger.tap(100, 550);
  finger.tap(300, 550);
  expect(map.handleAvatarCommand.mock.calls).toEqual([102, 103].map(id => ["cretClicked", { id, isDouble: false }]));
  // A tap on a creature doesn't reach the layer's parent, and the touched one gets a highlight
  // filter.
  expect([role.mouseOver, role.doll.filters.length, pressed.mock.calls.length]).toEqual([true, 1, 0]);
  finger.tap(500, 550);
  // The player's own role lets the pointer through to the stage, which also ends the highlight on
  // the monster.
  expect([role.mouseOver, role.doll.filters.length, finger.over]).toEqual([false, 0, stage]);

  // Guild 7 is the player's own; with template type 27 such a creature can't be clicked.
  role.data.cret!.feature!.dwGuildId = 7;
  role.data.templateInfo = { type: 27 };
  vi.clearAllMocks();
  finger.tap(300, 550);
  expect(map.handleAvatarCommand).not.toHaveBeenCalled();
});

test("the player hides whom he doesn't want to see", () => {
  const mate = arrive(102, PLAYER);
  mate.data.cret!.feature!.dwGuildId = 7;
  const stranger = arrive(103, PLAYER);
  const early = arrive(100, PLAYER);
  // Hiding by guild takes the doll off its role, while HIDE_DRAMA switches the whole role's
  // visibility, which is checked apart.
  const seen = () => [mate, stranger].map(role => role.doll.parent === role);
  const hide = (type: number, bHide: boolean) => proxy.hideSomething({ type, bHide });
  hide(AvatarHideType.HIDE_GUILD_OTHER, true);
  expect(seen()).toEqual([true, false]);
  hide(AvatarHideType.HIDE_GUILD_SAME, true);
  // Lifting one of two active settings must bring back only those whom the other doesn't hide.
  hide(AvatarHideType.HIDE_GUILD_OTHER, false);
  expect(seen()).toEqual([false, true]);
  hide(AvatarHideType.HIDE_GUILD_SAME, false);
  hide(AvatarHideType.HIDE_DRAMA, true);
  // Player 100 stays visible where 102 is hidden.
  expect([mate, early].map(({ visible }) => visible)).toEqual([false, true]);
  // By now each setting is lifted again, so the shared proxy hides nobody in the next test.
  hide(AvatarHideType.HIDE_DRAMA, false);
  expect([mate.visible, ...seen()]).toEqual([true, true, true]);
});

test("health that goes without a blow has a word of its own", () => {
  arrive(103);
  const words = () => proxy.avatarLayer.children.filter(child => child instanceof FlyWord).length;
  const lose = (pzHP: number) => tell("avatarCretHpChange", { dwTmpId: 103, pzHP, balanceType: 1024 });
  // A loss of 0 makes no word.
  lose(0);
  expect(words()).toBe(0);
  lose(30);
  expect(words()).toBe(1);
});
