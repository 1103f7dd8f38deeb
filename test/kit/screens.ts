import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { onTestFinished, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { RpcDecoderFac } from "#client/game/acg/netconnection/business/RpcDecoderFac";
import { RpcEncoderFac } from "#client/game/acg/netconnection/business/RpcEncoderFac";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { type Managers, managers } from "#client/game/acg/render/managers";
import { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { GameStage } from "#client/game/display/master/ui/components/GameStage";
import { unpackFightRecords } from "#client/game/resource/loader/impl/fightRecords";
import { LoaderTask } from "#client/game/resource/loader/impl/LoaderTask";
import { ResourceStored } from "#client/game/resource/pattern/resource/stored/ResourceStored";
import { Data } from "#client/gamePlay/proxys/logicImpl/Data";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { findClass, registerClass } from "#client/vudra/tools/classes";
import { Logger } from "#client/vudra/tools/log/Logger";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { runFrame } from "#engine/frame";
import { loader } from "#engine/load/Loader";
import { pointer } from "#engine/Pointer";
import { stage } from "#engine/Stage";
import { setControlFinder } from "#engine/scene/components";
import { registerEngineControls } from "#engine/scene/engineControls";
import { keepScenes, type Scene } from "#engine/scene/Scene";
import { timer } from "#engine/Timer";
import { AttrType } from "#sys/Managers/attr/AttrType";
import { GridBase } from "#sys/Managers/grid/GridBase";
import { IconGrid } from "#sys/Managers/grid/IconGrid";
import { QualityType } from "#sys/Managers/item/QualityType";
import type { ManagerBase } from "#sys/Managers/ManagerBase";
import { IntroPanel } from "#sys/Managers/Others/IntroPanel";
// with the tables and results that all managers need
import "#sys/Managers/card/cardBase/CardFrameManager";
import "#sys/Managers/chat/ChatManager";
import "#sys/Managers/Others/OthersManager";
import { managerTable } from "#sys/managerTable";
import { RenderProxy } from "#sys/RenderProxy";
import { forgetRequests } from "#sys/requests";
import { SysRef } from "#sys/SysRef";
import { chilunjiazaiUI } from "#ui/chilunjiazaiUI";
import { readSchemas } from "./connection";
import { device } from "./device";
import { isProvided, silent } from "./silent";
import { keptTables } from "./tables";
import { keepForTests, separateTests } from "./tests";

/** Classes that the ground floor finds by name. */
const sys = "gamePlay.proxys.renderImpl.sysImple";
const found = {
  "gamePlay.ui.chilunjiazaiUI": chilunjiazaiUI,
  "gamePlay.proxys.logicImpl.QueryTools": QueryTools,
  [`${sys}.Managers.attr.AttrType`]: AttrType,
  [`${sys}.Managers.grid.GridBase`]: GridBase,
  [`${sys}.Managers.grid.IconGrid`]: IconGrid,
  [`${sys}.Managers.item.QualityType`]: QualityType,
  [`${sys}.Managers.Others.IntroPanel`]: IntroPanel,
};

const build = join(import.meta.dirname, "../../build/res");

const FRAME = 16;
/** Long times pass in bigger steps, so that a week is over at once. */
const mostSteps = 2000;
/** Every test begins at noon, so that no midnight comes by chance. */
const noon = new Date(2030, 4, 15, 12).getTime();
let now = 0;
/** The moment of noon. */
let start = 0;

export const day = 86_400_000;

/** What goes on while time passes, such as the test's server. */
const companions = new Set<() => void>();

export const goAlong = (action: () => void): void => void companions.add(action);

function setCalendar(): void {
  if (vi.isFakeTimers()) vi.setSystemTime(noon + now - start);
}

/** Lets so many milliseconds pass for the screens, the server and the calendar: `pass(7 * day)`. */
export function pass(ms: number): void {
  const step = Math.max(FRAME, ms / mostSteps);
  for (const end = now + ms; now < end; ) {
    now = Math.min(end, now + step);
    setCalendar();
    for (const action of companions) action();
    ACGRender.proxy?.update();
    runFrame(now);
  }
}

/** Players and server are somewhere else in this test, such as where summer time begins and ends. */
export function liveIn(zone: string): void {
  vi.stubEnv("TZ", zone);
  onTestFinished(() => void vi.unstubAllEnvs());
}

/** Nobody looks longer at what comes and goes before he presses it. */
const PATIENCE = 2000;

/** A window that closes is gone within that time. */
const CLOSING = 200;

/** Where the middle of something is; throws when a finger can't touch it there within so many milliseconds. */
function middleOf(target: Container, patience = 0): { x: number; y: number } {
  const { x, y } = target.localToGlobal({ x: target.width / 2, y: target.height / 2 });
  const hit = stage.hitTest(x, y);
  if (target.contains(hit)) return { x, y };
  if (patience > 0) {
    pass(FRAME);
    return middleOf(target, patience - FRAME);
  }
  throw new Error(`${target.name} can't be pressed: ${hit.name || hit.constructor.name} is there${openerOf(hit)}`);
}

/** Who has opened the screen that a control belongs to. */
function openerOf(control: Container): string {
  for (let node: Container | undefined = control; node; node = node.parent) {
    const opener = UIStage.getInstance().getStagePosConfig(node)?.cmder;
    if (opener) return `, a part of ${opener.constructor.name}`;
  }
  return "";
}

/**
 * Presses the middle of something, as a finger does that has seen what the last tap there has done. Several are pressed so
 * quickly that no answer comes in between.
 */
export function tap(...targets: Container[]): void {
  // what no server answers in this test counts as answered
  forgetRequests();
  const { x, y } = middleOf(targets[0], CLOSING);
  for (let waited = 0; waited < PATIENCE && !pointer.takes(x, y); waited += FRAME) pass(FRAME);
  tapAtOnce(...targets);
}

/** Presses again as an impatient finger does, which has seen no answer yet. */
export function tapAtOnce(...targets: Container[]): void {
  for (const target of targets) {
    const { x, y } = middleOf(target);
    pointer.tap(x, y);
  }
  pass(FRAME);
}

/** Presses something and holds it. */
export function hold(target: Container, ms = 1000): void {
  const { x, y } = middleOf(target);
  pointer.down(x, y);
  pass(ms);
  pointer.up(x, y);
  pass(FRAME);
}

/** Drags something to the middle of something else, or by so many pixels. */
export function drag(from: Container, to: Container | { x: number; y: number }): void {
  const start = middleOf(from);
  const end =
    "localToGlobal" in to
      ? to.localToGlobal({ x: to.width / 2, y: to.height / 2 })
      : { x: start.x + to.x, y: start.y + to.y };
  const steps = 10;
  pointer.down(start.x, start.y);
  for (let step = 1; step <= steps; step++) {
    pass(FRAME);
    pointer.move(start.x + ((end.x - start.x) * step) / steps, start.y + ((end.y - start.y) * step) / steps);
  }
  pass(FRAME);
  pointer.up(end.x, end.y);
  pass(FRAME);
}

/**
 * Puts something in the place of managers: `standIn({ vipManager: { openMe } })`. What isn't given does nothing. Managers
 * whose files the test doesn't import are silent anyway, and all functions open.
 */
export function standIn(others: { readonly [Field in keyof Managers]?: unknown }): void {
  for (const [field, given] of Object.entries(others)) {
    const isPlain = given instanceof Object && Object.getPrototypeOf(given) === Object.prototype;
    const { className = "" } = managerTable.find(entry => entry.field === field) ?? {};
    const manager = isPlain ? silent(className, given) : given;
    for (const target of [SysRef, managers]) Reflect.set(target, field, manager);
  }
}

/** Whatever the test doesn't import says nothing and opens everything. */
function silenceOthers(): void {
  const given: { [field: string]: object } = {
    funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true },
  };
  for (const { field, className, when } of managerTable)
    if (!when && !Reflect.has(managers, field) && isProvided(field, className))
      standIn({ [field]: given[field] ?? {} });
}

const clock = {
  time: 0,
  keep() {
    clock.time = now - start;
  },
  restore() {
    start = now - clock.time;
    setCalendar();
  },
};

/** The managers whose screens are open. */
function findOpen() {
  const layers = [ACGRender.myMain, ACGRender.myFloat, ACGRender.myTips, ACGRender.myAlert];
  const configs = layers.flatMap(({ children }) => children.map(view => UIStage.getInstance().getStagePosConfig(view)));
  return configs.flatMap(config => (config?.isOpen && config.cmder ? config.cmder : []));
}

const screens = {
  open: [] as ReturnType<typeof findOpen>,
  keep() {
    screens.open = findOpen();
  },
  restore() {
    for (const manager of findOpen().reverse()) if (!screens.open.includes(manager)) manager.closeMe();
    pass(500);
    takeRequests();
  },
};

const standIns = {
  all: {},
  keep() {
    standIns.all = { ...managers };
  },
  restore() {
    for (const target of [SysRef, managers]) Object.assign(target, standIns.all);
  },
};

/** Opens a manager's screen, waits until it is at rest, and gives it. */
export function open<UI extends Scene>(manager: ManagerBase<UI>): UI {
  manager.openMe();
  return screenOf(manager);
}

/** The screen of a manager that was opened by something else, once it is at rest. */
export function screenOf<UI extends Scene>(manager: ManagerBase<UI>): UI {
  pass(1000);
  return manager.uiLoader?.view as UI;
}

/** Makes classes known that others reach by name, as the game does with all: `know(ItemTips, SkillTips)`. */
export function know(...classes: (abstract new (...args: never[]) => object)[]): void {
  for (const Class of classes) registerClass(Class.name, Class);
}

/** Sends a request as a manager would, and waits for the answer. */
export function ask<Id extends string>(id: Id, body?: netData.Request<Id>): void {
  SysRef.sendRpcNotice(id, body);
  pass(FRAME);
}

/** Hands a notice or, with `isCall`, a direct call to the managers that listed it. */
export function tell(name: string, body?: unknown, isCall = false): void {
  if (isCall) ACGRender.proxy?.commandHandler(name, body);
  else ACGRender.proxy?.execute(new TotemNotice(name, body));
}

/** Brings a message of the server: it is written and read as its schema says, so a test names only what matters to it. */
export function answer<Id extends keyof netData.Answers & string>(
  id: Id,
  body: netData.Body<netData.Answers[Id]>,
): void {
  const decoder = RpcDecoderFac.getIns()!;
  const path = decoder.findPath(id);
  const type = path && ResourceStored.pbRoot?.find(path);
  if (!type) throw new Error(`no schema says what ${id} carries`);
  const problem = type.verify(body);
  if (problem) throw new TypeError(`${id}: ${problem}`);
  tell(id, decoder.getDecodeData(id, type.encode(body).finish()));
}

const requests: [id: string, body?: object][] = [];

/** What the managers have asked the server since the last look: ids and bodies. Now they may ask the same again. */
export function takeRequests(): [id: string, body?: object][] {
  forgetRequests();
  return requests.splice(0);
}

/**
 * Starts the screens' side of the game without a screen: layers, the player's data, and the managers whose files the test
 * imports. Called once in a test file; then a test is a handful of lines:
 *
 *     startScreens();
 *
 *     test("a letter opens", () => {
 *       const { listMail } = open(SysRef.mailManager);
 *       answer("8.2", { mails: [{ dwMailID: 5, szTitle: "奖励" }] });
 *       takeRequests();
 *       tap(listMail.cells[0]);
 *       expect(takeRequests()).toEqual([["8.3", { dwMailID: 5 }]]);
 *     });
 *
 * `pass` lets time go by, `tell` brings notices such as "baseLoadingOk", `giveTables` of ./tables gives tables.
 */
export function startScreens(): GameStage {
  Logger.getMe().level = "OFF";
  // work takes no time here, so that a slow machine doesn't put off what has a time budget
  vi.spyOn(performance, "now").mockImplementation(() => now);
  vi.useFakeTimers({ toFake: ["Date"], now: noon });
  for (const [name, Class] of Object.entries(found)) registerClass(name, Class);
  registerEngineControls({ Picture: Image });
  setControlFinder(findClass);
  for (const file of ["ui.json", "gameUI.json"])
    keepScenes(JSON.parse(readFileSync(join(build, "uiCfg", file), "utf8")));
  for (const file of readdirSync(join(build, "prefab")))
    loader.keep(`prefab/${file}`, JSON.parse(readFileSync(join(build, "prefab", file), "utf8")));
  // pictures don't matter here: every atlas is there with the next frame
  vi.spyOn(LoaderTask.getTask("uiAtlas"), "run").mockImplementation((_id, done, caller) => {
    timer.frameOnce(1, {}, () => done?.call(caller, undefined as never));
    return true;
  });

  if (!ResourceStored.pbRoot) unpackFightRecords((ResourceStored.pbRoot = readSchemas()));
  const encoder = RpcEncoderFac.getIns() ?? new RpcEncoderFac();
  if (!RpcDecoderFac.getIns()) new RpcDecoderFac();
  ACGRender.net = {
    checkSendSes2Srv(id: string, body?: object) {
      // throws when the body doesn't fit the message
      encoder.getEncodeData(id, body);
      requests.push(body ? [id, body] : [id]);
    },
  } as typeof ACGRender.net;

  const layers = create(GameStage, stage, false);
  layers.setState("normal");
  ACGRender.displayMaster = { getGameStage: () => layers } as typeof ACGRender.displayMaster;
  ACGRender.readLayers();
  world.data = new Data();
  ACGRender.proxy = create(RenderProxy);
  silenceOthers();
  device.start();
  keepForTests(screens, clock, standIns, keptTables, device);
  separateTests();
  return layers;
}
