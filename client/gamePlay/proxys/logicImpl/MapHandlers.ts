import { world } from "#client/game/acg/logic/world";
import { timer, wallClock } from "#engine/Timer";
import { MapEffType } from "../mapImpl/tpl/MapEffType";
import { AI } from "./behave/AI";
import type { BehaveReq } from "./behave/BehaveReq";
import { BehaveType } from "./behave/BehaveType";
import type { MapChange } from "./logicNotice/MapChangeCus";
import type { MapEffect, MapInfo } from "./materias/MapInfo";
import type { GridLocation } from "./materias/SimpleCret";
import { QueryTools } from "./QueryTools";
import { CretType } from "./types/CretType";

/** Milliseconds between two steps of the creatures, and between two looks for those that are far away. */
const LOGIC_BEAT = 16;
const PRUNE_BEAT = 500;
/** How far away things are forgotten, in cells on each axis. */
const SIGHT = 10;
/** The global constant that says when creatures heal, in parts of 10000. */
const HEAL_THRESHOLD = 208;
const CAN_BE_TARGET: readonly number[] = [CretType.PLAYER, CretType.MONSTER, CretType.PET];

/** Enters maps and keeps their creatures acting. The server never brings this client to a map by itself. */
export class MapHandlers {
  private _fps = 60;
  private _frameCnt = 0;
  private _fpsTimer = 0;
  private _lastSceneUpdateTime = 0;
  private _timerInit = false;

  /**
   * @param _isReady whether the main role has been set up
   * @param _entered called when the player comes to a map for the first time
   */
  constructor(
    private readonly _isReady: () => boolean,
    private readonly _entered: () => void,
  ) {}

  /** Frames in the last second; 60 until they are counted. */
  get fps(): number {
    return this._fps;
  }

  /** "2.1": the player comes to a map, or to another place of it. */
  handleMapInit(change: MapChange): void {
    const { data } = world;
    if (this._timerInit) data.operRole?.unLockTarget();
    else this.startBeat();
    this.moveMainRole(change);
    const map: MapInfo = data.map ?? { dwBaseId: 0, dwCurLine: 0, btMapType: 0, effects: [], safeEffects: [] };
    data.sv("map", map);
    map.dwCurLine = change.dwCurLine;
    map.btMapType = change.btMapType;
    if (change.location.dwMapId !== map.dwBaseId) this.readMap(map, change.location.dwMapId);

    for (const [tmpId, cret] of data.crets) if (cret !== data.mainRole) data.crets.delete(tmpId);
    data.simpleCrets.clear();
    data.dropItems.clear();
    world.tellAvatars("avatarChangeMasterTempId", { value: change.dwTmpId });
    world.map?.handleLogicCommand("mapInitMap", change);
    world.tellScreens("uiMapChange", change);
    world.avatar?.avatarProxy?.mapChange(change);
  }

  private startBeat(): void {
    this._timerInit = true;
    AI.healHPPercent = (QueryTools.getTpl(HEAL_THRESHOLD, "mydb_quanju_tbl")?.value ?? 0) / 10000;
    this._fpsTimer = wallClock();
    timer.loop(LOGIC_BEAT, this, this.runLogic);
    timer.frameLoop(1, this, this.countFrame);
    this._entered();
  }

  private moveMainRole({ location, dwTmpId, btDir }: MapChange): void {
    const { mainRole, crets } = world.data;
    crets.delete(mainRole.tmpID);
    crets.set(dwTmpId, mainRole);
    mainRole.sv("location", location);
    mainRole.sv("tmpId", dwTmpId);
    mainRole.sv("dir", btDir);
    world.tellScreens("masterServerGridChange");
  }

  private readMap(map: MapInfo, mapId: number): void {
    if (map.dwBaseId) world.loader?.handleLogicCommand("abandonLoadingTask", {});
    const rows = QueryTools.findTpl(mapId, "mydb_MapEffect_tbl") ?? [];
    const effects: MapEffect[] = rows.map((row, index) => ({ ...row, tmpId: index + 1 }));
    map.effects = effects.filter(({ type }) => type !== MapEffType.FAKE_MONSTER);
    map.safeEffects = effects.filter(({ type }) => type === MapEffType.SAFE_POINT);
    map.templateInfo = QueryTools.getTpl(mapId, "mydb_mapinfo_tbl");
    map.dwBaseId = mapId;
  }

  // ---- the beat

  private countFrame(): void {
    this._frameCnt += 1;
    const now = wallClock();
    const elapsed = now - this._fpsTimer;
    if (elapsed < 1000) return;
    this._fps = Math.round((1000 * this._frameCnt) / elapsed);
    this._frameCnt = 0;
    this._fpsTimer = now;
  }

  private runLogic(): void {
    if (!this._isReady()) return;
    if (timer.now - this._lastSceneUpdateTime >= PRUNE_BEAT) {
      this._lastSceneUpdateTime = timer.now;
      this.pruneScene();
    }
    AI.updateIns();
  }

  /** Forgets figures and items that are too far from the steered role. */
  private pruneScene(): void {
    const { simpleCrets, dropItems, operRole } = world.data;
    const here = operRole?.location;
    if (!here) return;
    const isFar = ({ wCurX, wCurY }: GridLocation) =>
      Math.abs(wCurX - here.wCurX) > SIGHT || Math.abs(wCurY - here.wCurY) > SIGHT;
    for (const [dwTmpId, cret] of simpleCrets) {
      if (!isFar(cret.location)) continue;
      world.map?.handleLogicCommand("removeCret", { dwTmpId, btCretType: CretType.MONSTER, removeType: 1 });
      simpleCrets.delete(dwTmpId);
      world.tellScreens("removeCret", { dwTmpId });
      if (operRole.targetID === dwTmpId) operRole.unLockTarget();
    }
    for (const [dwTmpId, item] of dropItems) {
      if (!isFar({ wCurX: item.dwCurx, wCurY: item.dwCury })) continue;
      world.map?.handleLogicCommand("removeCret", { dwTmpId, btCretType: CretType.DROPITEMS });
      dropItems.delete(dwTmpId);
    }
  }

  // ---- commands of the map and of the screens

  /** Lets the main role hunt, or stops it. */
  hunt(flag: boolean, fromUI = false): void {
    const hunt = { dwType: BehaveType.AUTO_HUNT, dwMapId: world.data.map?.dwBaseId, fromUI };
    this.changeBehave(flag ? hunt : null);
  }

  /** Nothing stops what the main role is doing. */
  changeBehave(behave: BehaveReq | null | undefined): void {
    world.data.mainRole.ai?.changeBehave(behave);
  }

  /** The steered role aims at a creature, or with 0 at none. */
  lockTarget(targetTmpId: number): void {
    const { operRole } = world.data;
    if (targetTmpId) operRole?.lockTarget(targetTmpId);
    else operRole?.unLockTarget();
  }

  /** The same for a creature that was clicked on the map: people of the map are no targets. */
  clickTarget(targetTmpId: number): void {
    const kind = world.data.crets.get(targetTmpId)?.feature?.btCretType ?? CretType.ALL;
    if (targetTmpId === 0 || CAN_BE_TARGET.includes(kind)) this.lockTarget(targetTmpId);
  }
}
