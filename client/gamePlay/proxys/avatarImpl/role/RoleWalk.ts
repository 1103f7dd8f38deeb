import { world } from "#client/game/acg/logic/world";
import { MyMath } from "#client/game/acg/render/sysTools/utils/MyMath";
import { MapUtil } from "#client/gamePlay/proxys/mapImpl/MapUtil";
import type { Point } from "#engine/Container";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { ImpactSoundRes } from "#sys/Managers/sound/ImpactSoundRes";
import { SysRef } from "#sys/SysRef";
import { worldMap } from "../worldMap";
import { MotionCfg } from "./MotionCfg";
import type { RoleBase } from "./RoleBase";
import { RoleType } from "./RoleType";

/** Players take a little longer for a cell than the server says, so that they don't run ahead of it. */
const PLAYER_SLOWNESS = 1.05;
const DASH_TIME = 300;

/** Where a creature of the map is to go: a point, or several one after the other. */
export interface Move {
  point?: Point | readonly Point[];
  moveType: string;
}

/** Walks a role over the world map. */
export class RoleWalk {
  /** Who is on the way; nobody else is looked at in a frame. */
  private static readonly _posInstance = new Set<RoleWalk>();

  /** The points after the one that it walks to now. */
  private _path: Point[] = [];
  private _endPoint?: Point;
  /** Milliseconds for a cell; 0 until it is told. */
  private _moveSpeed = 0;

  /** @param _appends whether new points come after those that are left, or in their place */
  constructor(
    private readonly _role: RoleBase,
    private readonly _appends: boolean,
  ) {}

  /** Moves all who are on the way; called in each frame. */
  static updatePos(): void {
    for (const walk of RoleWalk._posInstance) walk.moveLogic();
  }

  changeMoveSpeed(speed: number): void {
    if (speed > 0) this._moveSpeed = this._role.roleType === RoleType.PLAYER ? speed * PLAYER_SLOWNESS : speed;
  }

  get hasEnd(): boolean {
    return this._endPoint !== undefined;
  }

  get isMoving(): boolean {
    return this.hasEnd && !this._role.motionLocking && MotionCfg.checkCanMove(this._role.doll.motion);
  }

  /** The cell where the way ends. */
  get destGridPoint(): Point {
    const end = this._path.at(-1) ?? this._endPoint;
    return end ? MapUtil.pix2Grid(end, true) : { x: 0, y: 0 };
  }

  moduleMove({ point, moveType }: Move): void {
    const points = point ? [point].flat() : [];
    if (moveType !== "momentMove") this.addPath(points);
    else if (points[0]) this.jump(points[0]);
  }

  /** Puts the role somewhere at once. */
  private jump({ x, y }: Point): void {
    Tween.clearAll(this._role);
    timer.clear(this, this.completeRepulse);
    this.completeRepulse();
    this._role.toStand();
    this._role.pos(x, y);
    if (this._role.roleType === RoleType.MASTER) world.tellScreens("uiClearPathFindingEffect");
  }

  addPath(points: readonly Point[]): void {
    this._path = this._appends ? [...this._path, ...points] : [...points];
    if (!(this._appends ? this.hasEnd : this.isMoving)) this.setEndPoint();
  }

  /** Goes on to the next point, or stops after the last. */
  private setEndPoint(arrived = false): void {
    const next = this._path.shift();
    if (!next) return this.finish(arrived);
    // a point that comes twice is passed with the next step
    if (next.x === this._endPoint?.x && next.y === this._endPoint.y) return;
    this._endPoint = next;
    this._role.toRun(MotionCfg.RUN, MyMath.getDirByTwoPoint(this._role, next));
    RoleWalk._posInstance.add(this);
    this.tellStep(next);
  }

  private tellStep(pos: Point): void {
    const { tmpID, roleType } = this._role;
    if (tmpID && world.data.isMyRole(tmpID)) worldMap()?.handleLogicCommand("checkSendMove2Server", { tmpID, pos });
    if (roleType === RoleType.PLAYER || roleType === RoleType.MASTER)
      SysRef.soundCtrl?.playEffectSound(ImpactSoundRes.WALK);
  }

  /** The player's own may be given another way where this one ends. */
  private finish(arrived: boolean): void {
    this._endPoint = undefined;
    if (this._role.roleType === RoleType.MASTER) {
      if (arrived) worldMap()?.handleAvatarCommand("checkMove2MouseDir");
      if (this.hasEnd) return;
      worldMap()?.handleAvatarCommand("roleStopMove");
    }
    this.stopMove();
    this._role.toStand();
  }

  /** The step of one frame. */
  private moveLogic(): void {
    const end = this._endPoint;
    if (!end || !this.isMoving) return;
    const cells = this._moveSpeed ? timer.delta / this._moveSpeed : Number.POSITIVE_INFINITY;
    const { gwidth, gheight } = MapUtil.curCfg;
    const x = approach(this._role.x, end.x, gwidth * cells);
    const y = approach(this._role.y, end.y, gheight * cells);
    this._role.pos(x, y);
    if (x === end.x && y === end.y) this.setEndPoint(true);
  }

  stopMove(): void {
    this._path = [];
    this._endPoint = undefined;
    RoleWalk._posInstance.delete(this);
  }

  /** Carries the role somewhere within a moment, in which it can do nothing else. */
  dash({ x, y }: Point, dir: number): void {
    this._role.toRun(MotionCfg.RUN, dir);
    this._role.motionLocking = true;
    Tween.to<RoleBase>(this._role, { x, y }, DASH_TIME);
    timer.once(DASH_TIME, this, this.completeRepulse);
  }

  completeRepulse(): void {
    this.stopMove();
    this._role.motionLocking = false;
    this._role.motionComplete();
  }

  dispose(): void {
    this.stopMove();
    timer.clearAll(this);
  }
}

/** Goes towards an end, and not beyond it. */
const approach = (from: number, end: number, step: number): number =>
  Math.abs(end - from) <= step ? end : from + Math.sign(end - from) * step;
