/*
 * Runs the real resource leader on the files in build/res, with the line, the page and the
 * platform's answer replaced, and checks which milestones are told and what the player reads when
 * a stage fails. `load` makes one whole run: it sets the source, starts a framework with the
 * leader and a listener, and turns queue and timer by hand until the page reloads or
 * "baseLoadingOk" is heard. The loader's cache, the tables and the listener's notices outlive a
 * run, so `load` empties them itself.
 */
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { deflateSync, inflateSync } from "node:zlib";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { BundleContext } from "#client/vudra/framework/BundleContext";
import { Framework } from "#client/vudra/framework/Framework";
import { FrameworkEnvConfiger } from "#client/vudra/framework/FrameworkEnvConfiger";
import { FrameworkEvent } from "#client/vudra/framework/FrameworkEvent";
import { Leader } from "#client/vudra/framework/Leader";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { registerClass } from "#client/vudra/tools/classes";
import { Logger } from "#client/vudra/tools/log/Logger";
import { create } from "#engine/create";
import { page } from "#engine/host/page";
import { LineError } from "#engine/load/fetching";
import { loader } from "#engine/load/Loader";
import { onReport } from "#engine/report";
import { hasScene } from "#engine/scene/Scene";
import { Page } from "#engine/Texture";
import { timer } from "#engine/Timer";
import { ResourceStored } from "../pattern/resource/stored/ResourceStored";
import { TplBase } from "../pattern/resource/templates/TplBase";
import { LoaderTask } from "./impl/LoaderTask";
import { ResActivator } from "./ResActivator";
import { type LoadProgress, ResLoader } from "./ResLoader";

/**
 * Stands in the order of sending. The listener subscribes by the same list, so a milestone taken
 * out here isn't heard either.
 */
const milestones = ["resVerOk", "startLogin", "throwStatistics", "gamePlayLoaded", "preLoadingOK", "baseLoadingOk"];

/** Hears what the resource bundle tells the others. */
class Listener extends Leader {
  /**
   * Static, because the bundle makes the listener itself and `load` has no instance to ask.
   */
  static notices: TotemNotice[] = [];

  override getLeaderNoticeList(): readonly string[] {
    return [...milestones, "showProgress"];
  }

  override execute(notice: TotemNotice): void {
    Listener.notices.push(notice);
  }
}

let runs = 0;
/**
 * Goes on from run to run, so that the shared timer never sees time go back.
 */
let clock = 0;

/** Starts the resource bundle and one that listens. */
function startBundles(): { framework: Framework; leader: ResLoader } {
  const prefix = `loading${runs++}`;
  const activators = {
    resource: ResActivator,
    boot: class {
      start(context: BundleContext): void {
        context.addBundle(create(Listener, context));
      }
      stop(): void {}
    },
  };
  const framework = create(Framework);
  // Without "system.loadUI" the leader would skip both layout files, and their failures could not
  // be tested.
  framework.setProperties({ "system.resCfgVer": "1.0", "system.loadUI": "true" });
  const bundles = Object.entries(activators).map(([totem, Activator]) => {
    registerClass(`${prefix}.${totem}.Activator`, Activator);
    return { symbolicName: `${prefix}.${totem}`, name: totem, totem, activator: `${prefix}.${totem}.Activator` };
  });
  new FrameworkEnvConfiger(
    ({ symbolics }) => {
      framework.symbolics = symbolics;
    },
    () => {},
  ).parse({ type: "env", bundles });
  framework.dispatchFrameworkEvent(new FrameworkEvent(FrameworkEvent.START));
  framework.dispatchFrameworkEvent(new FrameworkEvent(FrameworkEvent.BUNDLE_LOADED));
  return { framework, leader: framework.totemManager.getLeaderByTotem("resource") as ResLoader };
}

/** Addresses that a broken line keeps away once. */
const broken = new Set<string>();
/** Files of another publisher, by their addresses. */
const foreign = new Map<string, Buffer>();

/** Runs the loading until it ends, and gives what was told. Of the file that is missing so many bytes still come. */
async function load(missing = "none", version = "33", length = 0): Promise<TotemNotice[]> {
  // The leader skips the second pack when the item table is there already, so tables of an earlier
  // run would hide a missing "gameTemplates".
  TplBase.templates.clear();
  const read = (url: string): Buffer => {
    // `delete` is true only while the address is still in the set: the first request breaks, the
    // next one gets the file.
    if (broken.delete(url.split("?")[0])) throw new LineError();
    const path = url.split("?")[0];
    // Parts of the program need only arrive, so one byte does for them; other files are the built
    // ones.
    const file =
      foreign.get(path) ?? (url.startsWith("game:") ? Buffer.alloc(1) : readFileSync(join("build/res", path)));
    // Any part of an address will do, with upper and lower case told apart: "ui.json" does not hit
    // "gameUI.json".
    if (!url.includes(missing)) return file;
    if (!length) throw new Error("404");
    return file.subarray(0, length);
  };
  // A Buffer may be a view into a larger block, and a cut one still has the whole file behind it.
  // The copy holds just the bytes that should come.
  const copy = (data: Buffer): ArrayBuffer => new Uint8Array(data).buffer;
  loader.source = {
    bytes: async url => copy(read(url)),
    text: async url => read(url).toString(),
    picture: async (_url, name) => new Page(name, 8, 8),
    fontFace: async () => {},
  };
  vi.stubGlobal("gameArgs", { cp_pfAPIHost: "http://platform" });
  vi.stubGlobal("fetch", async (url: string) => {
    expect(url).toBe("http://platform/getVer.php?cver=INTERNAL&");
    return new Response(version, { status: missing === "getVer" ? 500 : 200 });
  });
  // what an earlier start fetched ahead
  const ahead = ["nameTable", "bannedWords", "templates", "gameTemplates"].map(name => `template/${name}`);
  const schemas = readdirSync("build/res/protobuf").map(file => `protobuf/${file}`);
  // A file still in the loader's cache would be found without asking the source, and its absence
  // would go unnoticed.
  for (const url of [...ahead, ...schemas, "res/atlas/ui/baseUI.json", "uiCfg/ui.json", "uiCfg/gameUI.json"])
    loader.clear(url);
  const { framework, leader } = startBundles();
  const deliver = (): void => {
    while (framework.totemManager.queueLen) framework.totemManager.nextQueue();
  };
  leader.handleBootCommand("startPreLoading");
  // A failed stage ends in a reload, which is a mock here. Its calls must be cleared before a
  // second run in the same test, or the loop below ends before its first turn.
  const ended = (): boolean =>
    vi.mocked(page.reload).mock.calls.length > 0 ||
    Listener.notices.some(notice => notice.getName() === "baseLoadingOk");
  // Each turn moves the timer on by 1000 and then really waits a moment, so that promises can
  // settle. The limit of 200 turns lets a run that hangs end in a failed expectation.
  for (let i = 0; i < 200 && !ended(); i++) {
    LoaderTask.checkQueue();
    timer.update((clock += 1000));
    deliver();
    await new Promise(resolve => setTimeout(resolve, 1));
  }
  deliver();
  // Takes the notices out as well, so that the next run starts with none.
  return Listener.notices.splice(0);
}

const names = (notices: TotemNotice[]): string[] =>
  notices.map(notice => notice.getName()).filter(name => name !== "showProgress");

beforeEach(() => {
  Logger.getMe().level = "ERROR";
  vi.spyOn(console, "error").mockImplementation(() => {});
  vi.spyOn(page, "reload").mockImplementation(() => {});
  vi.spyOn(page, "alert").mockImplementation(() => {});
  // Gives the name of the part as its only file, so "game:managers" reaches the source as an
  // address that can be missing or broken.
  vi.spyOn(page, "filesOf").mockImplementation(part => [part]);
  Reflect.set(LoaderTask, "_failedUrl", new Map());
});

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

test("the sequence passes its milestones in order, and leaves all that the game needs", async () => {
  const gamePlay = vi.fn(async () => {});
  ResLoader.loadGamePlay = gamePlay;
  const notices = await load();
  expect(names(notices)).toEqual(milestones);
  expect(gamePlay).toHaveBeenCalled();

  const progress = notices.flatMap(notice =>
    notice.getName() === "showProgress" ? [notice.getBody<LoadProgress>()] : [],
  );
  const doors = progress.map(({ curDoor }) => curDoor);
  expect([...new Set(doors)]).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
  expect(doors).toEqual([...doors].sort((a, b) => a - b));
  // One report of 0 at the start and one for each of the 18 entries in the list of schemas,
  // repeated ones included: 1 + 18 = 19.
  expect(progress.filter(({ curDoor }) => curDoor === 9)).toHaveLength(19);

  expect(loader.addressOf("uiCfg/ui.json")).toMatch(/^uiCfg\/ui\.json\?v=\d+$/);
  expect(["chilunjiazai", "zhujiemian1"].map(hasScene)).toEqual([true, true]);
  expect(ResourceStored.bannedWords.length).toBeGreaterThan(0);
  expect(ResourceStored.pbRoot?.find("netData.stItem")).toBeDefined();
  expect([TplBase.templates.size > 1, ResourceStored.rawTplData]).toEqual([true, undefined]);
});

test("a stage that fails ends in a message with a way on", async () => {
  // Each row has the file that is missing, the message, and the last milestone before the end.
  // Without the versions file not even "resVerOk" is told, hence `undefined`.
  for (const [missing, text, last] of [
    ["resCfg/resCfg", "加载资源版本号错误", undefined],
    ["nameTable", "加载名字库错误", "resVerOk"],
    ["getVer", "获取游戏版本错误", "resVerOk"],
    ["game:managers", "加载程序错误", "throwStatistics"],
    ["game:screens", "加载程序错误", "preLoadingOK"],
    ["about_pet", "加载协议错误", "gamePlayLoaded"],
    ["bannedWords", "加载屏蔽字库错误", "resVerOk"],
    ["ui.json", "加载界面配置错误", "resVerOk"],
    ["baseUI.json", "加载基础UI资源错误", "resVerOk"],
    ["template/templates", "加载模板信息错误", "resVerOk"],
    ["gameUI.json", "加载界面配置错误", "preLoadingOK"],
    ["gameTemplates", "加载模板信息错误", "preLoadingOK"],
  ] as const) {
    vi.mocked(page.reload).mockClear();
    const notices = await load(missing);
    expect([missing, names(notices).at(-1)]).toEqual([missing, last]);
    expect(page.alert).toHaveBeenLastCalledWith(`${text}\n请检查网络后重试`);
    expect(page.reload).toHaveBeenCalledOnce();
  }
});

test("so does a file that comes cut, without a word for developers", async () => {
  const schema = readFileSync("build/res/protobuf/baseStructs.proto");
  // The leader names the stage where loading itself fails. The versions file and the second pack
  // arrive, but fail when they are unpacked or parsed, outside any named stage, so the general
  // message shows. "baseStructs" is cut right before a "message" in its second half, where the
  // rest may still read as a schema that merely lacks types.
  for (const [file, length, text] of [
    ["resCfg/resCfg", 50, "游戏资源无法读取"],
    ["about_pet", 100, "加载协议错误"],
    ["baseStructs", schema.indexOf("message", schema.length / 2), "加载协议错误"],
    ["ui.json", 1000, "加载界面配置错误"],
    ["gameTemplates", 1000, "游戏资源无法读取"],
  ] as const) {
    vi.mocked(page.reload).mockClear();
    await load(file, "33", length);
    expect(page.alert).toHaveBeenLastCalledWith(`${text}\n请检查网络后重试`);
    expect(page.reload).toHaveBeenCalledOnce();
  }
});

test("the first pack may have all tables", async () => {
  const packs = ["templates", "gameTemplates"].map(pack => inflateSync(readFileSync(`build/res/template/${pack}`)));
  foreign.set("template/templates", deflateSync(Buffer.concat(packs)));
  // "gameTemplates" is missing in this run, so reaching the last milestone proves that the leader
  // did not need it.
  expect(names(await load("gameTemplates"))).toEqual(milestones);
  foreign.clear();
});

test("a line that breaks while the player looks at the login only delays the rest", async () => {
  for (const file of [
    "game:managers",
    "game:screens",
    "protobuf/about_pet.proto",
    "uiCfg/gameUI.json",
    "template/gameTemplates",
  ])
    broken.add(file);
  expect(names(await load())).toEqual(milestones);
  // An empty set proves that each address was really asked for and broke once; a misspelt one
  // would stay in it.
  expect(broken.size).toBe(0);
});

test("what is wrong with a part of the program is not told the player", async () => {
  const loadGamePlay = ResLoader.loadGamePlay;
  // The leader wraps this error as the cause of a stage's failure, and the alert shows a cause
  // only in debug mode.
  ResLoader.loadGamePlay = () => Promise.reject(new SyntaxError("Unexpected end of input"));
  const uncaught = vi.fn();
  const before = onReport(uncaught);
  await load();
  // Exactly one alert with the plain message, and nothing that reached the handler for uncaught
  // errors.
  expect([vi.mocked(page.alert).mock.calls, uncaught.mock.calls]).toEqual([[["加载程序错误\n请检查网络后重试"]], []]);
  onReport(before);
  ResLoader.loadGamePlay = loadGamePlay;
});

test("an answer to the question for the version that is no number is no version", async () => {
  // "resVerOk" still comes, because the versions file is read while the question for the version
  // is under way.
  expect(names(await load("none", "<html>"))).toEqual(["resVerOk"]);
  expect(page.alert).toHaveBeenLastCalledWith("获取游戏版本错误\n请检查网络后重试");
});

test("an outdated client is told to update, and doesn't go on", async () => {
  // Calls the mocked reload, since `load` would otherwise see no end and use up its turns.
  const checkUpdateGame = vi.fn(() => page.reload());
  class PfApi {
    static getMe = () => ({ wxApp: false, checkUpdateGame });
  }
  registerClass("pf.PfApi", PfApi);
  expect(names(await load("none", "34"))).toEqual(["resVerOk"]);
  expect(checkUpdateGame).toHaveBeenCalledOnce();
});
