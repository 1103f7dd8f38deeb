import type { ACGBootstrap } from "#client/game/acg/bootstrap/ACGBootstrap";
import { world } from "#client/game/acg/logic/world";
import type { ACGMap } from "#client/game/acg/map/ACGMap";
import { RpcDecoderFac } from "#client/game/acg/netconnection/business/RpcDecoderFac";
import { RpcEncoderFac } from "#client/game/acg/netconnection/business/RpcEncoderFac";
import type { CommandLeader } from "#client/game/acg/render/ACGRender";
import type { DisplayMaster } from "#client/game/display/master/DisplayMaster";
import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";
import type { BundleContextAbstract } from "#client/vudra/framework/BundleContextAbstract";
import type { Point } from "#engine/Container";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { SysRef } from "#sys/SysRef";
import type { Data } from "../logicImpl/Data";
import type { MapChange } from "../logicImpl/logicNotice/MapChangeCus";
import { QueryTools } from "../logicImpl/QueryTools";
import { avatars } from "./avatars";
import { CretMoveCus } from "./cmd/CretMoveCus";
import { MapCmd } from "./cmd/MapCmd";
import { MapCrets } from "./MapCrets";
import { MapUtil } from "./MapUtil";
import { MapWalker } from "./MapWalker";
import { Particle } from "./particle/Particle";
import { ParticleGener } from "./particle/ParticleGener";
import { Screen } from "./screen/Screen";
import { TaskWalks } from "./TaskWalks";
import { MapEffTpl } from "./tpl/MapEffTpl";
import { MapGateTpl } from "./tpl/MapGateTpl";
import { MapTpl } from "./tpl/MapTpl";

/** Milliseconds between two looks at how the player is doing. */
const MAP_BEAT = 500;
/** How far one may go from an NPC without ending the talk, in cells on each axis. */
const TALK_RANGE = 10;

/**
 * The world map. It shows the map that the player comes to and lets him and the other creatures walk there. The server
 * brings no map to this client; until it does, only the tables, the "ready" message and the particles are used.
 */
export class MapProxy {
  private static _ins?: MapProxy;

  readonly crets = new MapCrets(this);
  readonly walker = new MapWalker(this);
  readonly walks = new TaskWalks(this);
  /** Made on the first map. */
  private _screen?: Screen;
  private _mapType = 0;
  /** The NPC that the player talks to, 0 for none. */
  private _curTalkNPCTmpId = 0;
  /** Whether a story wants the fog of war; nothing draws it. */
  warFog = true;

  static getInstance(): MapProxy | undefined {
    return MapProxy._ins;
  }

  static get data(): Data {
    return world.data;
  }

  constructor(
    readonly leader: ACGMap,
    readonly context: BundleContextAbstract,
  ) {
    MapProxy._ins = this;
  }

  setUp(): void {
    TplBase.registerTpl("mydb_mapinfo_tbl", MapTpl);
    TplBase.registerTpl("mydb_mapgate_tbl", MapGateTpl);
    TplBase.registerTpl("mydb_MapEffect_tbl", MapEffTpl);
    const encoders = RpcEncoderFac.getIns();
    encoders?.registerEncoder(MapCmd.REQ_MOVE, "netData.stCretMove");
    const decoders = RpcDecoderFac.getIns();
    decoders?.registerDecoder(MapCmd.UPDATE_MOVE, "netData.stCretMoveRet", CretMoveCus);
    decoders?.registerDecoder(MapCmd.SPACE_MOVE, "netData.stAfterSpaceMove");
  }

  get screen(): Screen | undefined {
    return this._screen;
  }
  get logic(): CommandLeader | undefined {
    return this.context.getLeaderByTotem("logic");
  }
  private get boot(): ACGBootstrap | undefined {
    return this.context.getLeaderByTotem("boot");
  }
  private get display(): DisplayMaster | undefined {
    return this.context.getLeaderByTotem("display");
  }
  get logger() {
    return this.leader.logger;
  }
  /** Whether the program runs for its developers. */
  get debugs(): boolean {
    return this.context.getProperty("system.debug") === "true";
  }

  /** Called every 30 ms, whether there is a map or not. */
  update(): void {
    ParticleGener.updateInstances(timer.now);
    Particle.updateInstances(timer.now);
  }

  // ---- the player comes to a map

  handleMapInit({ location, btMapType }: MapChange): void {
    this._mapType = btMapType;
    if (location.dwMapId !== this._screen?.currentMapId) this.coverScreen();
    if (this._screen) {
      world.tellAvatars("avatarMoveAllCrets");
      MapUtil.curCfg.changeMapNPCInfos([]);
      this._screen.effects.forgetMapEffects();
    } else {
      this.initializeMap();
      timer.loop(MAP_BEAT, this, this.runMapLogic);
    }
    const { map } = world.data;
    this._screen!.currentMapName = map?.szMapName ?? map?.templateInfo?.name ?? "";
    const gates = QueryTools.getTplList("mydb_mapgate_tbl") ?? [];
    this._screen!.loadMap(
      location.dwMapId,
      gates.filter(({ mapId }) => mapId === location.dwMapId),
    );
  }

  /** Shows the loading screen until the map is there. */
  private coverScreen(): void {
    this.boot?.handleCommand("mapLoading");
    this.leader.send("changeState", "preloading");
  }

  uncoverScreen(): void {
    this.leader.send("changeState", "normal");
  }

  private initializeMap(): void {
    this._screen = create(Screen, this);
    this.display?.getGameStage().getMap().addChild(this._screen);
    this.leader.send("layerInitialize", this._screen.layer);
  }

  /** The grid was read: the player stands on his cell, and the server may go on. */
  setMapConfigData(sameMap: boolean): void {
    const { location, tmpID } = world.data.mainRole;
    if (location) {
      this.crets.momentMove({ wCurX: location.wCurX, wCurY: location.wCurY, dwTmpId: tmpID });
      this._screen?.view.lookAt(MapUtil.curCfg.gridToPix(location.wCurX, location.wCurY));
    }
    this.sendClientReady();
    if (!sameMap) this.baseClipOK();
  }

  private sendClientReady(): void {
    SysRef.sendRpcNotice(MapCmd.REQ_CLIENT_MAP_READY);
  }

  /** Uncovers the map, and lets those go on who are only passing through. */
  private baseClipOK(): void {
    if (!world.avatar || !world.loader || !this.boot || !this.display || !this.logic) return;
    const { width, height } = MapUtil.curCfg;
    world.tellScreens("switch_stage", {
      mapName: this._screen?.currentMapName,
      mapId: this._screen?.currentMapId,
      bigMapW: width,
      bigMapH: height,
      npcs: [],
      gates: [],
      monsters: [],
      mapType: this._mapType,
    });
    MapUtil.curCfg.changeMapNPCInfos([]);
    this.uncoverScreen();
    this.walks.goOn();
  }

  /** The player's avatar is there. */
  startSyncPos(): void {
    this._screen?.startSyncPos();
  }
  stopAsyncPos(): void {
    this._screen?.stopSyncPos();
  }

  createMaster(): void {
    this.crets.createMaster();
    this.walker.lastMoveSendTime = timer.now;
  }

  // ---- while he is there

  private runMapLogic(): void {
    const id = world.data.mainRole.tmpID;
    const cell = avatars()?.getRoleGridPoint(id);
    const alpha = cell && MapUtil.curCfg.isMasked(cell) ? 0.7 : 1;
    if (cell) world.tellAvatars("changeAlpha", { id, alpha, type: 1 });
    this.checkNPCInter();
  }

  handleNPCTalk({ dwTmpId }: { dwTmpId: number }): void {
    this._curTalkNPCTmpId = dwTmpId;
  }

  /** Whoever goes away from an NPC no longer talks to it. */
  checkNPCInter(): void {
    const npc = world.data.crets.get(this._curTalkNPCTmpId)?.location;
    const own = world.data.operRole?.location;
    if (!npc || !own) return;
    const distance = Math.max(Math.abs(npc.wCurX - own.wCurX), Math.abs(npc.wCurY - own.wCurY));
    if (distance > TALK_RANGE) this._curTalkNPCTmpId = 0;
  }

  /** The player walks: he gives up what he was doing for it. */
  sendMoveToPlayer(route: Point[], cell: Point | undefined, dirMove: boolean): void {
    const id = world.data.operRole?.tmpID;
    const end = route.at(-1);
    if (id === undefined || !avatars()?.roleCanMove(id)) return;
    if (end && avatars()?.cretSameDest(MapUtil.pix2Grid(end, true), id)) return;
    this.logic?.handleMapCommand("changeBehave");
    const pixPoint = cell && MapUtil.grid2Pix(cell, true);
    world.tellAvatars("moveMudule", { id, point: route, moveType: "run", pixPoint, dirMove });
    world.tellScreens("showRoutine", route);
    this.walks.clearMapPath(id);
  }

  /** One of the player's own starts a step towards a point of the map. */
  checkSendMove2Server({ tmpID, pos }: { tmpID: number; pos: Point }): void {
    const stand = avatars()?.getMasterGridPoint();
    if (stand) this.walker.sendMove2Server(tmpID, pos, stand);
  }

  // ---- what it asks of the others

  sysMessage(szChatMsg: string): void {
    world.tellScreens("systemMessage", { szChatMsg });
  }

  /** Marks where the player is being taken. */
  renderPathFindingEffect(): void {
    world.tellScreens("uiShowPathFindingEffect");
    if (world.data.operRole?.ai?.autoHunting) this.logic?.handleMapCommand("changeBehave");
  }

  clearPathFindingEffect(): void {
    world.tellScreens("uiClearPathFindingEffect", "fromMapClick");
  }

  stopAutoHunting(): void {
    this.logic?.handleMapCommand("logicStartAutoHunting", { flag: false });
  }

  stopHandleEarthSkill(): void {
    this.logic?.handleMapCommand("logicStopHandleEarthSkill");
  }
}
