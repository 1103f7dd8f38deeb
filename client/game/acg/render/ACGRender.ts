import { world } from "#client/game/acg/logic/world";
import type { DisplayMaster } from "#client/game/display/master/DisplayMaster";
import type { ResLoader } from "#client/game/resource/loader/ResLoader";
import type { Data } from "#client/gamePlay/proxys/logicImpl/Data";
import type { BundleContextAbstract } from "#client/vudra/framework/BundleContextAbstract";
import { Leader } from "#client/vudra/framework/Leader";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { findClass } from "#client/vudra/tools/classes";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { guard } from "#engine/report";
import type { Stage } from "#engine/Stage";
import type { LoginLeader } from "../login/LoginLeader";
import type { ILeaderProxy } from "./ILeaderProxy";

/** A leader of the logic side, which takes commands by name. */
export interface CommandLeader extends Leader {
  handleUICommand(name: string, body?: unknown): void;
  handleMapCommand(name: string, body?: unknown): void;
}

/** The connection, as the screens use it. */
export interface ConnectionLeader extends Leader {
  checkSendSes2Srv(commandId: string, body?: object): void;
}

/** Leads the render bundle, where the screens live, and keeps for them the other leaders and the layers of the stage. */
export class ACGRender extends Leader {
  static _this?: ACGRender;
  static myContext?: BundleContextAbstract;

  static displayMaster?: DisplayMaster;
  static logicLeader?: CommandLeader;
  static acgMap?: Leader;
  static acgLogin?: LoginLeader;
  static acgAvatar?: Leader;
  static net?: ConnectionLeader;
  private static _resourceLoader?: ResLoader;
  private static _waiting: (() => void)[] = [];

  static myStage: Stage;
  static myMain: Container;
  static myFloat: Container;
  static myTips: Container;
  static myAlert: Container;
  static mainMask: Container;
  static mySky: Container;
  static myMap: Container;
  static myModule: Container;

  /** Empty until the game-play classes are there. */
  static proxy?: ILeaderProxy;
  /** The loading sequence has finished. */
  static baseLoadingOk = false;
  /** The player is in the game; false again when the connection is lost. */
  static loginOK = false;

  static get logicData(): Data {
    return world.data;
  }

  static get resourceLoader(): ResLoader | undefined {
    ACGRender._resourceLoader ??= ACGRender.myContext?.getLeaderByTotem("resource");
    return ACGRender._resourceLoader;
  }

  constructor(context: BundleContextAbstract, level = 0) {
    super(context, level);
    ACGRender.myContext = context;
  }

  override initializeLeader(): void {
    ACGRender._this = this;
    super.initializeLeader();
    // the messages of the login need them before the game-play classes are there
    ACGRender.displayMaster = this.context.getLeaderByTotem("display");
    ACGRender.readLayers();
  }

  override getLeaderNoticeList(): readonly string[] {
    return ["gamePlayLoaded"];
  }

  override execute(notice: TotemNotice): void {
    this.logger.debug(`render==>execute:${notice.getName()}`);
    if (notice.getName() === "gamePlayLoaded") this.startGamePlay();
    ACGRender.proxy?.execute(notice);
  }

  /** Finds the other leaders and makes the proxy, and with it every manager. */
  private startGamePlay(): void {
    ACGRender.readLeaders();
    ACGRender.readLayers();
    const RenderProxy = findClass("gamePlay.proxys.renderImpl.sysImple.RenderProxy") as new () => ILeaderProxy;
    ACGRender.proxy = create(RenderProxy);
    for (const run of ACGRender._waiting.splice(0)) guard(undefined, run);
  }

  /** Runs something when the managers are there: the login doesn't wait for them. */
  static whenGamePlay(run: () => void): void {
    if (ACGRender.proxy) run();
    else ACGRender._waiting.push(run);
  }

  /** Looks up the leaders that are not known yet. */
  static readLeaders(): void {
    const find = <T extends Leader>(totem: string): T | undefined => ACGRender.myContext?.getLeaderByTotem<T>(totem);
    ACGRender.displayMaster ??= find("display");
    ACGRender.logicLeader ??= find("logic");
    ACGRender.acgMap ??= find("map");
    ACGRender.acgLogin ??= find("login");
    ACGRender.acgAvatar ??= find("avatar");
    ACGRender.net ??= find("netconnection");
  }

  static readLayers(): void {
    const layers = ACGRender.displayMaster?.getGameStage();
    if (!layers) return;
    ACGRender.myStage = layers.getStage();
    ACGRender.myMain = layers.getMain();
    ACGRender.myFloat = layers.getFloat();
    ACGRender.myTips = layers.getTips();
    ACGRender.myAlert = layers.getAlert();
    ACGRender.mainMask = layers.getMainMask();
    ACGRender.mySky = layers.getSky();
    ACGRender.myMap = layers.getMap();
    ACGRender.myModule = layers.getModule();
  }

  /** Hands a direct call to the managers that listed it; lost before they exist. */
  logicCommandHandler(name: string, body?: unknown, type = ""): void {
    ACGRender.proxy?.commandHandler(name, body, type);
  }

  override update(): void {
    ACGRender.proxy?.update();
  }
}
