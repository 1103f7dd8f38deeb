import { world } from "#client/game/acg/logic/world";
import type { LoaderArgs } from "#client/game/resource/loader/impl/LoaderArgs";
import { LoaderTask } from "#client/game/resource/loader/impl/LoaderTask";
import { ResourceStored } from "#client/game/resource/pattern/resource/stored/ResourceStored";
import { Logger } from "#client/vudra/tools/log/Logger";
import type { ClickEvent } from "#engine/ClickEvent";
import { Container, type Point } from "#engine/Container";
import { stage } from "#engine/Stage";
import type { Texture } from "#engine/Texture";
import { timer } from "#engine/Timer";
import { PlotAction } from "#sys/Managers/plot/PlotAction";
import { SysRef } from "#sys/SysRef";
import { avatars } from "../avatars";
import type { MapProxy } from "../MapProxy";
import { MapUtil } from "../MapUtil";
import type { MapGateRow } from "../tpl/MapGateTpl";
import { BloodMask } from "./BloodMask";
import { MapLayer } from "./MapLayer";
import { MapView } from "./MapView";
import { SceneEffects } from "./SceneEffects";
import { ScreenShake } from "./ScreenShake";
import { TileMap } from "./TileMap";

/** Milliseconds between two looks for effects that have come near. */
const SCENE_BEAT = 100;

/** The map as it is seen: its ground, the creatures on it, and the view that follows the player. */
export class Screen extends Container {
  /** -1 until a map is shown. */
  currentMapId = -1;
  currentMapName = "";

  readonly layer = this.addChild(new MapLayer());
  readonly tileMap = this.layer.addChild(new TileMap());
  readonly view = new MapView(this);
  readonly effects = new SceneEffects(this.tileMap);
  readonly shaker = new ScreenShake(this.layer);
  private readonly _bloodMask = this.addChild(new BloodMask());
  /** The folder of the map's pictures, and the tiles that were asked for. */
  private _resID = "";
  private readonly _servedClip = new Set<string>();

  constructor(private readonly _map: MapProxy) {
    super();
  }

  setUp(): void {
    this.tileMap.on("click", this, this.mapMouseClick);
    stage.on("resize", this, this.stageResize);
    timer.loop(SCENE_BEAT, this, this.updateScene);
    this.stageResize();
  }

  get mapConfig() {
    return MapUtil.curCfg;
  }

  private stageResize(): void {
    this.view.resize(stage.width, stage.height);
  }

  // ---- another map

  /** Shows a map; nothing but its place in the view changes when it is shown already. */
  loadMap(mapId: number, gates: readonly MapGateRow[]): void {
    if (mapId === this.currentMapId) return this._map.setMapConfigData(true);
    this.dispose();
    this._resID = world.data.map?.templateInfo?.resID ?? "";
    const grid = ResourceStored.mapCfg.get(this._resID);
    if (!grid) {
      Logger.getMe().error(`no grid of map ${mapId}, ${this._resID}`);
      return this._map.uncoverScreen();
    }
    this.currentMapId = mapId;
    this.effects.gates = gates;
    this.mapConfig.data = grid;
    this.tileMap.reset(this.mapConfig);
    this.view.setMap(this.mapConfig);
    this._map.setMapConfigData(false);
    this.load(`${this._resID}_prev.jpg`, this.mapPreviewLoaded);
  }

  dispose(): void {
    this.currentMapId = -1;
    this._servedClip.clear();
    this.mapConfig.dispose();
    this.tileMap.dispose();
    this.effects.dispose();
  }

  // ---- pictures

  private load(file: string, loaded: (texture: Texture | undefined, args: LoaderArgs) => void): void {
    LoaderTask.getTask("map").run(this._resID, loaded, this, file, undefined, true);
  }

  private mapPreviewLoaded(texture: Texture | undefined, { resID }: LoaderArgs): void {
    if (resID === this._resID) this.tileMap.resetMakerImage(texture);
    else texture?.drop();
  }

  /** Asks for the next tile; one a frame, so that walking stays smooth. */
  private loadClips(): void {
    const tile = this.tileMap.awaitLoadClip.shift();
    if (!tile || this._servedClip.has(tile)) return;
    this._servedClip.add(tile);
    this.load(`tiles/${tile}`, this.mapClipLoaded);
  }

  /** A tile that could not be had is asked for again when it comes into the view again. */
  private mapClipLoaded(texture: Texture | undefined, { resID, resClip = "" }: LoaderArgs): void {
    if (resID !== this._resID) return texture?.drop();
    const [, tile, row, column] = resClip.match(/(yx_(\d+)_(\d+)\.jpg)/)!;
    if (texture) this.tileMap.clipLoaded(Number(column) + Number(row) * this.mapConfig.tcols, texture);
    else this._servedClip.delete(tile);
  }

  // ---- the view

  startSyncPos(): void {
    timer.frameLoop(1, this, this.onLayerFrame);
  }

  stopSyncPos(): void {
    timer.clear(this, this.onLayerFrame);
  }

  /** The creatures move in the same frame; the view follows when they are done. */
  private onLayerFrame(): void {
    timer.callLater(this, this.onLayerFrameCallLater);
  }

  private onLayerFrameCallLater(): void {
    const place = this.getSyncRolePos();
    if (!place) return;
    const { view } = this;
    if (view.following) view.lookAt(place, SysRef.plotManager?.plotMode);
    this.tileMap.updateShowClips(view.viewX, view.viewY, view.viewW, view.viewH);
    this.loadClips();
  }

  /** Where the creature is that the view follows: the player's, or that of a story. */
  private getSyncRolePos(): Point | null | undefined {
    const actor = SysRef.plotManager?.plotMode ? PlotAction.focusActorID : world.data.operRole?.tmpID;
    return actor === undefined ? undefined : avatars()?.getRolePixPoint(actor);
  }

  private updateScene(): void {
    const place = this.getSyncRolePos();
    if (place) this.effects.update(MapUtil.pix2Grid(place, true));
  }

  // ---- the player

  /** Only the ground itself takes the player somewhere. */
  private mapMouseClick({ target, stageX, stageY }: ClickEvent): void {
    if (target !== this.tileMap) return;
    const allowed = world.data.map?.templateInfo?.canOperMove || (this._map.debugs && MapUtil.debugOper);
    if (allowed) this._map.walker.handleMoveCheck(this.tileMap.globalToLocal({ x: stageX, y: stageY }));
  }

  /** The player was hit hard. */
  bloodFlash(): void {
    const place = avatars()?.getRolePixPoint(world.data.operRole?.tmpID ?? 0);
    if (place) this._bloodMask.flash(place.x, place.y);
  }

  clearBloodFlash(): void {
    this._bloodMask.clear();
  }

  /** The map is grey while the player is dead. */
  renderRoleDeadDisplayEffect(dead: boolean): void {
    this.gray = dead;
  }
}
