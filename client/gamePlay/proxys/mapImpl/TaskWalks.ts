import { world } from "#client/game/acg/logic/world";
import { Logger } from "#client/vudra/tools/log/Logger";
import type { Point } from "#engine/Container";
import type { Cret } from "../logicImpl/materias/Cret";
import { QueryTools } from "../logicImpl/QueryTools";
import { avatars } from "./avatars";
import type { MapProxy } from "./MapProxy";
import { MapUtil } from "./MapUtil";
import type { MapGateRow } from "./tpl/MapGateTpl";

/** Where a creature is to go. */
export interface TaskPos {
  tmpID: number;
  dwMapId: number;
  /** A cell; -1 and -1 for nowhere. */
  pos: Point;
  /** Whether one can stand on the cell itself. */
  posCanMove: boolean;
  hideAuto: boolean;
}

/** The way through a gate: from its cell on one map to a cell on the next. */
export type Leg = Pick<MapGateRow, "mapId" | "dMapId" | "gateX" | "gateY" | "dGateX" | "dGateY">;

const isSame = (a: Point | undefined, b: Point): boolean => a?.x === b.x && a.y === b.y;

/** Walks creatures to where they are to be, also through the gates of several maps. */
export class TaskWalks {
  /** The gates that are left of each walk to another map. A creature keeps its walk when it gets another temporary id. */
  private readonly _mapRoutine = new Map<Cret, { legs: Leg[]; target: TaskPos }>();
  private readonly _lastMovePos = new WeakMap<Cret, Point>();

  constructor(private readonly _map: MapProxy) {}

  move2TaskPos(target: TaskPos): void {
    const cret = world.data.crets.get(target.tmpID);
    const mapId = world.data.map?.dwBaseId;
    if (!cret || mapId === undefined) return;
    if (target.dwMapId === mapId) return this.moveHere(cret, target);
    const legs = this.getMapRoutines(mapId, target.dwMapId);
    if (!legs) return;
    this._mapRoutine.set(cret, { legs, target });
    this.takeGate(cret, legs);
  }

  private moveHere(cret: Cret, { pos, posCanMove }: TaskPos): void {
    if (isSame(pos, { x: -1, y: -1 })) return;
    if (avatars()?.getRole(cret.tmpID)?.isMoving && isSame(this._lastMovePos.get(cret), pos)) return;
    this._lastMovePos.set(cret, pos);
    const own = avatars()?.getRoleGridPoint(cret.tmpID) ?? undefined;
    this.moveCret2Pos(cret, MapUtil.getCanMoveSpotAround(own, pos, posCanMove));
  }

  private takeGate(cret: Cret, legs: Leg[]): void {
    const { gateX, gateY } = legs.shift()!;
    this.moveCret2Pos(cret, { x: gateX, y: gateY });
  }

  /** Another map is shown: whoever is on the way goes on. */
  goOn(): void {
    const mapId = world.data.map?.dwBaseId;
    for (const [cret, { legs, target }] of this._mapRoutine) {
      if (world.data.crets.get(cret.tmpID) !== cret) this._mapRoutine.delete(cret);
      else if (legs[0]?.mapId === mapId) this.takeGate(cret, legs);
      else if (target.dwMapId === mapId) {
        this._mapRoutine.delete(cret);
        this.moveCret2Pos(cret, target.pos);
      }
    }
  }

  /** Gives up a creature's walk to another map. */
  clearMapPath(tmpId: number): void {
    const cret = world.data.crets.get(tmpId);
    if (cret) this._mapRoutine.delete(cret);
  }

  /** Runs to a cell, or as near as one can get. */
  moveCret2Pos(cret: Cret, cell: Point | undefined): void {
    const own = avatars()?.getRoleGridPoint(cret.tmpID);
    if (!own || !cell) return;
    const free = MapUtil.curCfg.canMove(cell.x, cell.y) ? cell : MapUtil.getCanMoveSpotAround(own, cell, false);
    const route = this._map.walker.getSuitablePath(cret, free);
    if (!free || !route?.length) return;
    world.tellAvatars("moveMudule", {
      id: cret.tmpID,
      point: route,
      moveType: "run",
      pixPoint: MapUtil.grid2Pix(free, true),
    });
  }

  /** The fewest gates that lead from one map to another; nothing when none do. */
  getMapRoutines(from: number, to: number): Leg[] | undefined {
    const gates = QueryTools.getTplList("mydb_mapgate_tbl");
    if (!gates) Logger.getMe().error("no gates info");
    const ways: Leg[][] = [[]];
    const reached = new Set([from]);
    // the list grows while it is read: every way is followed by those that go one map farther
    for (const legs of ways) {
      const here = legs.at(-1)?.dMapId ?? from;
      if (here === to) return legs;
      for (const gate of gates ?? []) {
        if (gate.mapId !== here || reached.has(gate.dMapId)) continue;
        reached.add(gate.dMapId);
        ways.push([...legs, gate]);
      }
    }
    return undefined;
  }
}
