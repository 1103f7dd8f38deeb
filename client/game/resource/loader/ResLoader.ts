import { roots } from "protobufjs";
import { showFailure } from "#client/game/acg/bootstrap/failure";
import { HttpTestValue } from "#client/game/acg/logic/statistics/HttpTestValue";
import { checkVersion } from "#client/game/acg/login/business/clientVersion";
import { PrebuiltSchemas } from "#client/game/acg/netconnection/business/PrebuiltSchemas";
import { loadSchemas, type MessageTypes } from "#client/game/acg/netconnection/wire/Schemas";
import { ByteArray } from "#client/simAPI/ByteArray";
import type { BundleContextAbstract } from "#client/vudra/framework/BundleContextAbstract";
import { Leader } from "#client/vudra/framework/Leader";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { page } from "#engine/host/page";
import { silenceOfLine } from "#engine/load/fetching";
import { loader } from "#engine/load/Loader";
import { keepScenes } from "#engine/scene/Scene";
import type { SceneNode } from "#engine/scene/SceneNode";
import { type Callback, timer } from "#engine/Timer";
import { loadFonts } from "#engine/text/fonts";
import { answers, requests } from "#messages/commands";
import { ResourceStored } from "../pattern/resource/stored/ResourceStored";
import { TplBase } from "../pattern/resource/templates/TplBase";
import { TplParser } from "../pattern/resource/templates/TplParser";
import { TplType } from "../pattern/resource/templates/TplType";
import type { ResType } from "../utils/ResType";
import { resKinds, urlProperty } from "../utils/resKinds";
import { getFullResUrl, resBaseUrls } from "../utils/resUrls";
import { showBlackScreenBg } from "./impl/blackScreen";
import { unpackFightRecords } from "./impl/fightRecords";
import { LoaderTask } from "./impl/LoaderTask";
import { getPlatform, loadSubpack } from "./impl/platform";
import { pageEnding, VersionedUrls } from "./impl/VersionedUrls";
import { LoaderNotice } from "./LoaderNotice";

/** What the loading screen shows of a stage. */
export interface LoadProgress {
  /** Share of the stage, 0 to 1. */
  progress: number;
  desc: string;
  curDoor: number;
  maxDoor: number;
}

/** The role that the player chose is there; from then on tables are needed. */
const ROLE_SELECTED = "1.7";

/** Two stand twice; the progress counts all. */
const protoFiles = [
  "about_login.proto",
  "about_logic_1.proto",
  "about_package.proto",
  "about_package_2.proto",
  "about_quest.proto",
  "about_fight.proto",
  "about_mail.proto",
  "about_racerank.proto",
  "about_relation.proto",
  "about_trade.proto",
  "about_activities.proto",
  "about_pet.proto",
  "about_activities.proto",
  "about_equip.proto",
  "about_clan_1.proto",
  "about_pet.proto",
  "about_gamesuper_1.proto",
  "about_battleserver.proto",
];

/** Layouts and tables come in two parts: first those that are seen before the game itself is there. */
const LOGIN_SCENES = "ui.json";
const GAME_SCENES = "gameUI.json";
const LOGIN_TABLES = "templates";
const GAME_TABLES = "gameTemplates";

/** What the later stages load, and the pictures of the login behind them. */
const ahead: [ResType, string][] = [
  ["template", "nameTable"],
  ["template", "bannedWords"],
  ["uiCfg", LOGIN_SCENES],
  ["uiAtlas", "baseUI.json"],
  ["template", LOGIN_TABLES],
  ["uiAtlas", "denglu.json"],
  ["uiCommon", "img_year.png"],
];

/** So many frames the login takes until it is drawn. */
const loginFrames = 3;

/** When the line has brought nothing for so long, a load has failed, whoever is patient, in milliseconds. */
const patience = 45_000;

/** The parts of the game's program, as the page names them. */
const MANAGERS = "game:managers";
const SCREENS = "game:screens";
const PROGRAM_MISSING = "加载程序错误";

/** A stage that the game can't go on without has failed; the message names it, and the cause is for developers. */
class StageError extends Error {}

/**
 * Leads the resource bundle: it loads what the game needs from the loading screen to the login, one stage after the other,
 * and tells the others at the milestones. Features read tables only from "baseLoadingOk" on.
 */
export class ResLoader extends Leader {
  static readonly getFullResUrl = getFullResUrl;
  static readonly showBlackScreenBg = showBlackScreenBg;

  /** Brings the classes of the managers; the program's entry knows where they are. */
  static loadGamePlay = async (): Promise<void> => {};
  /** Brings those that nobody needs before "baseLoadingOk". */
  static loadScreens = async (): Promise<void> => {};

  private _urls = new VersionedUrls();
  /** The player looks at the login: a broken line keeps the rest from him for a while, but takes nothing away. */
  private _isLoginOpen = false;
  private _isLeaving = false;
  /** The program of the screens is on its way; in a mini-game it comes with the managers. */
  private _screens?: Promise<boolean>;

  constructor(context: BundleContextAbstract, level = 0) {
    super(context, level);
    TplParser.getIns();
  }

  override initializeLeader(): void {
    loader.once("outdated", this, this.renewPage);
    for (const [type, kind] of Object.entries(resKinds)) {
      const url = this.getProperty(urlProperty(type, kind));
      if (url) resBaseUrls.set(type, String(url));
    }
  }

  /** There was an update since the page was opened. One that is as old after loading anew comes from somebody's memory. */
  private renewPage(): void {
    if (page.isReloaded) return;
    this._isLeaving = true;
    page.reload();
  }

  // ---- what others ask for

  override getLeaderNoticeList(): readonly string[] {
    return [LoaderNotice.START_SECOND_LOADING, ROLE_SELECTED];
  }

  override execute(notice: TotemNotice): void {
    if (notice.getName() === LoaderNotice.START_SECOND_LOADING) void this.go(this.startSecondLoading);
    else if (ResourceStored.rawTplData) timer.once(50, this, this.go, [this.endLoading]);
  }

  handleBootCommand(command: string, _body?: unknown): void {
    if (command === LoaderNotice.START_PRELOADING) void this.go(this.startPreLoading);
  }

  handleLogicCommand(
    command: string,
    body: { id?: string; backFunction?: Callback; sex?: number; szName?: string },
  ): void {
    const { id = "", backFunction } = body;
    switch (command) {
      case LoaderNotice.GET_RANDOM_NAME:
        return TplParser.getIns().getRandomRoleName(body as { sex: number });
      case LoaderNotice.BASE_UI_GET:
        backFunction?.(loader.find(getFullResUrl("uiACBase", id)) as never);
        return;
      case LoaderNotice.GET_ICON_RESOURCE:
        LoaderTask.getTask("icon").run(id, backFunction);
    }
  }

  // ---- the sequence

  /** Runs stages; when one fails, the player reads which, and may try again. */
  private async go(stages: () => Promise<void> | void): Promise<void> {
    try {
      await stages.call(this);
    } catch (error) {
      if (this._isLeaving) return;
      const { message, cause } =
        error instanceof StageError ? error : new StageError("游戏资源无法读取", { cause: error });
      this.logger.error(message);
      if (cause) this.logger.error((cause as Error).stack);
      showFailure(`${message}\n请检查网络后重试`, cause && this.framework.isDebug ? String(cause) : "");
    }
  }

  private async startPreLoading(): Promise<void> {
    const [names, isCurrent] = await Promise.all([this.loadNames(), this.isCurrent()]);
    if (!isCurrent) return getPlatform()?.checkUpdateGame();
    TplParser.getIns().parse(names);
    await this.startSecondLoading();
  }

  private async loadNames(): Promise<ArrayBuffer> {
    await this.loadResCfg();
    this._dispatchProgress("(字体加载中...)", 2)(0);
    this.fetchAhead();
    // until they are there, texts show in the device's own
    void loadFonts();
    return this.need("template", "nameTable", 3, "(名字库加载中...)", "加载名字库错误");
  }

  private async startSecondLoading(): Promise<void> {
    this.bannedWordsOk(await this.need("template", "bannedWords", 4, "(屏蔽字库加载中...)", "加载屏蔽字库错误"));
    await this.loadUICfg(LOGIN_SCENES, 5);
    await this.need("uiAtlas", "baseUI.json", 6, "(基础UI资源加载中...)", "加载基础UI资源错误");
    await this.loadTemplates(LOGIN_TABLES, 7);
    this.parseTemplates();
    this.send("startLogin");
    this._isLoginOpen = true;
    // whom this device knows waits for it, before he sees his login
    await this.loadGamePlay();
    // whoever has everything already would else see the login only when all of it has been read
    await new Promise<void>(resolve => timer.frameOnce(loginFrames, undefined, resolve));
    // the first pack of another publisher has all tables
    const isWhole = TplBase.templates.has(TplType.ITEM);
    const tables = this.loadProtobuf().then(() => (isWhole ? undefined : this.loadTemplates(GAME_TABLES, 10)));
    await Promise.all([tables, this.loadScreens(), this.loadUICfg(GAME_SCENES)]);
    LoaderTask.clearTask("template");
    this.endLoading();
  }

  private endLoading(): void {
    this.parseTemplates();
    this.send("baseLoadingOk");
  }

  /** From here on every address gets its version, and the loading screen can show its pictures. */
  private async loadResCfg(): Promise<void> {
    this._urls = new VersionedUrls(String(this.getProperty("system.resCfgVer") ?? ""));
    loader.formatUrl = url => this._urls.customFormat(url);
    loader.pageEnding = pageEnding;
    const packed = await this.need("resCfg", "resCfg", 1, "(资源版本号加载中...)", "加载资源版本号错误");
    this._urls.read(inflate(packed));
    this.send("resVerOk");
    showBlackScreenBg();
  }

  /** Fetches what later stages need while the present ones are busy. Each asks again in its turn, and finds it or waits. */
  private fetchAhead(): void {
    for (const [type, id] of ahead) loader.load(getFullResUrl(type, id), { kind: resKinds[type].load, priority: 4 });
  }

  private isCurrent(): Promise<boolean> {
    return new Promise((resolve, reject) => checkVersion(resolve, () => reject(new StageError("获取游戏版本错误"))));
  }

  /** The schemas of all messages. Nobody needs them before the player leaves the login. */
  private async loadProtobuf(): Promise<void> {
    const platform = getPlatform();
    const progress = this._dispatchProgress("(协议加载中...)", 9);
    progress(0);
    try {
      if (platform?.wxApp) await loadSubpack(platform, "protos", progress);
      ResourceStored.pbRoot = platform?.wxApp
        ? new PrebuiltSchemas(roots["default"] as object)
        : await this.loadProtoFiles(progress);
      unpackFightRecords(ResourceStored.pbRoot);
    } catch (error) {
      throw new StageError("加载协议错误", { cause: error });
    }
    this.send("preLoadingOK");
  }

  private async loadProtoFiles(progress: (share: number) => void): Promise<MessageTypes> {
    const fetchText = async (file: string): Promise<string> => {
      const text = await loader.get<string>(`protobuf/${file}`, { cache: false, patient: true });
      if (text === undefined) throw new Error(`${file} could not be loaded`);
      return text;
    };
    let loaded = 0;
    const schemas = await loadSchemas(protoFiles, fetchText, () => progress(++loaded / protoFiles.length));
    schemas.checkWhole([...Object.values(requests), ...Object.values(answers)].filter(Boolean));
    return schemas;
  }

  private async loadGamePlay(): Promise<void> {
    this.send("throwStatistics", { event: HttpTestValue.EVENT_SECOND_LOAD_START });
    const progress = this._dispatchProgress("(程序加载中...)", 8);
    progress(0);
    const platform = getPlatform();
    if (platform?.wxApp) await this.startProgram(true, () => loadSubpack(platform, "gamePlay", progress));
    else
      await this.startProgram(this.fetchProgram(MANAGERS, progress), () => {
        // while the managers are made the line needn't rest
        this._screens = this.fetchProgram(SCREENS);
        return ResLoader.loadGamePlay();
      });
    this.send(LoaderNotice.GAME_PLAY_LOADED);
  }

  private bannedWordsOk(packed: ArrayBuffer): void {
    const data = inflate(packed);
    data.readUTF();
    ResourceStored.bannedWords = data.readUTFBytes(data.readInt()).toUpperCase().split("\r\n");
  }

  private async loadScreens(): Promise<void> {
    if (this._screens) await this.startProgram(this._screens, ResLoader.loadScreens);
  }

  /**
   * Fetches the files of a part of the program; false when one can't be had. Browsers never ask again for one that a broken
   * line has kept away, so it comes before they do.
   */
  private async fetchProgram(part: string, show?: (share: number) => void): Promise<boolean> {
    const files = page.filesOf(part);
    const shares = files.map(() => 0);
    const fetched = files.map((file, at) =>
      this.arrival(
        (done, progress) =>
          loader.load(file, { kind: "arraybuffer", caller: this, patient: true, cache: false, progress, done }),
        share => {
          shares[at] = share;
          show?.(shares.reduce((sum, one) => sum + one) / shares.length);
        },
      ),
    );
    return !(await Promise.all(fetched)).includes(undefined);
  }

  private async startProgram(fetched: boolean | Promise<boolean>, start: () => Promise<void>): Promise<void> {
    if (!(await fetched)) throw new StageError(PROGRAM_MISSING);
    try {
      await start();
    } catch (error) {
      // a mistake in a class of the game shows here too
      throw new StageError(PROGRAM_MISSING, { cause: error });
    }
  }

  private async loadUICfg(file: string, door?: number): Promise<void> {
    if (this.getProperty("system.loadUI") !== "true") return;
    const caption = "(基础UI资源加载中...)";
    keepScenes(await this.need<Record<string, SceneNode>>("uiCfg", file, door, caption, "加载界面配置错误"));
  }

  private async loadTemplates(pack: string, door: number): Promise<void> {
    ResourceStored.rawTplData = await this.need("template", pack, door, "(模板信息加载中...)", "加载模板信息错误");
  }

  private parseTemplates(): void {
    if (ResourceStored.rawTplData) TplParser.getIns().parse(ResourceStored.rawTplData);
    ResourceStored.rawTplData = undefined;
  }

  // ---- one resource

  /** Loads what the game can't go on without. */
  private async need<T = ArrayBuffer>(
    type: ResType,
    id: string,
    door: number | undefined,
    caption: string,
    failure: string,
  ): Promise<T> {
    const resource = await this.load<T>(type, id, door, caption);
    if (!resource) throw new StageError(failure);
    return resource;
  }

  private async load<T>(type: ResType, id: string, door: number | undefined, caption: string): Promise<T | undefined> {
    const resource = await this.arrival<T>(
      (done, progress) => {
        // what has a caller comes as soon as the line is back
        const caller = this._isLoginOpen ? this : undefined;
        if (!LoaderTask.getTask(type).run(id, done, caller, undefined, progress)) done(undefined);
        // the stages don't wait for a frame each
        LoaderTask.checkQueue();
      },
      door ? this._dispatchProgress(caption, door) : undefined,
    );
    if (!resKinds[type].cached) loader.clear(getFullResUrl(type, id));
    return resource;
  }

  /** Waits for something that was asked for, as long as the line brings anything. */
  private arrival<T>(
    ask: (done: (loaded?: T) => void, progress: (share: number) => void) => void,
    show?: (share: number) => void,
  ): Promise<T | undefined> {
    return new Promise(resolve => {
      const done = (loaded?: T): void => {
        timer.clearAll(done);
        resolve(loaded);
      };
      const watch = (): void => {
        if (silenceOfLine() > patience) done();
        else timer.once(patience, done, watch);
      };
      timer.once(patience, done, watch);
      ask(done, share => {
        timer.once(patience, done, watch);
        show?.(share);
      });
    });
  }

  /** Makes the function that tells the loading screen how far a stage is. */
  private _dispatchProgress(desc: string, curDoor = 0, maxDoor = 10): (share: number) => void {
    let progress = 0;
    return share => {
      // what a broken line has cut off begins anew
      progress = Math.max(progress, share);
      this.send("showProgress", { progress, desc, curDoor, maxDoor } satisfies LoadProgress);
    };
  }
}

function inflate(packed: ArrayBuffer): ByteArray {
  const data = new ByteArray(packed);
  data.uncompress();
  return data;
}
