import { world } from "#client/game/acg/logic/world";
import type { Point } from "#engine/Container";
import { timer } from "#engine/Timer";
import { SysRef } from "#sys/SysRef";
import { LogicUtil } from "../logicImpl/LogicUtil";
import type { Cret } from "../logicImpl/materias/Cret";
import { avatars } from "./avatars";
import { MapCmd } from "./cmd/MapCmd";
import { getNextGridOfDir } from "./engine/cells";
import type { MapProxy } from "./MapProxy";
import { MapUtil } from "./MapUtil";

/** What the player reads when a state keeps the role where it is. */
const held = [
  ["shackled", "定身状态，不能移动"],
  ["paralysis", "麻痹状态，不能移动"],
  ["beatenDown", "击倒状态，不能移动"],
] as const;

/** Finds the ways of creatures on the shown map, walks the player where he clicks, and tells the server of each step. */
export class MapWalker {
  /** When the last step was told. */
  lastMoveSendTime = 0;

  constructor(private readonly _map: MapProxy) {}

  /** The way of a creature to a cell, without where it stands; nothing when it can't go or is going there already. */
  getSuitablePath(cret: Cret, cell: Point | undefined): Point[] | undefined {
    const own = avatars()?.getRoleGridPoint(cret.tmpID);
    if (!own || !cell || avatars()?.cretSameDest(cell, cret.tmpID)) return undefined;
    if (cret.lifeState === 1) return undefined;
    if (cret === world.data.operRole && !this._map.screen?.view.following) return undefined;
    const reason = held.find(([state]) => cret[state]);
    if (reason) this._map.sysMessage(reason[1]);
    return reason ? undefined : MapUtil.curCfg.handleRoutine(own, cell)?.slice(1);
  }

  /** Goes to a point of the map, or as near as one can get. A click on the own cell only turns the player there. */
  handleMoveCheck(point: Point, dirMove = false): void {
    const own = avatars()?.getMasterGridPoint();
    if (!own) return;
    const cell = MapUtil.pix2Grid(point, true);
    if (own.x === cell.x && own.y === cell.y) return this.turnTo(point);
    const free = MapUtil.curCfg.canMove(cell.x, cell.y) ? cell : MapUtil.getCanMoveSpotAround(own, cell, false);
    this.handleMove(free, dirMove);
  }

  private turnTo(point: Point): void {
    const place = avatars()?.getMasterPixPoint();
    const dir = place ? LogicUtil.parseDir(point.x - place.x, point.y - place.y) : -1;
    if (dir >= 0) avatars()?.RoleChangeDir(world.data.operRole?.tmpID ?? 0, dir);
  }

  handleMove(cell: Point | undefined, dirMove = false): void {
    const { operRole } = world.data;
    const route = operRole && this.getSuitablePath(operRole, cell);
    if (!route?.length) return;
    this._map.clearPathFindingEffect();
    this._map.sendMoveToPlayer(route, dirMove ? undefined : cell, dirMove);
  }

  /** One cell in the direction of an offset. */
  moveByDir({ x, y }: Point): void {
    const own = avatars()?.getMasterGridPoint();
    if (own) this.handleMove(getNextGridOfDir(own, LogicUtil.parseDir(x, y)), true);
  }

  // ---- the server

  /** One of the player's own starts a step that ends at a point of the map. The server hears of every cell once. */
  sendMove2Server(tmpId: number, point: Point, stand: Point): void {
    const cret = world.data.crets.get(tmpId);
    const body = this.getMoveCmdBody(point);
    const { location } = cret ?? {};
    if (!cret || (location?.wCurX === body.ncurx && location.wCurY === body.ncury)) return;
    SysRef.sendRpcNotice(MapCmd.REQ_MOVE, {
      ...body,
      wStandX: stand.x,
      wStandY: stand.y,
      cretIndex: cret.index,
      i64SrvTime: LogicUtil.NumToI64(world.data.srvRunMiniSec),
    });
    cret.sv("location", { ...location, wCurX: body.ncurx, wCurY: body.ncury });
    if (cret === world.data.operRole) world.tellScreens("masterServerGridChange");
    this.lastMoveSendTime = timer.now;
  }

  private getMoveCmdBody(point: Point, step = 1) {
    const { x, y } = MapUtil.pix2Grid(point, true);
    return { dir: 255, ncurx: x, ncury: y, ncurz: 0, btsetp: step };
  }
}
