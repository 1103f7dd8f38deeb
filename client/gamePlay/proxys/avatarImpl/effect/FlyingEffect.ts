import { MyMath } from "#client/game/acg/render/sysTools/utils/MyMath";
import type { Point } from "#engine/Container";
import { timer } from "#engine/Timer";
import { MapUtil } from "../../mapImpl/MapUtil";
import type { RoleBase } from "../role/RoleBase";
import { MovableEffect } from "./MovableEffect";

/** An effect that flies straight from a role to its aim, and is gone when it arrives. */
export abstract class FlyingEffect extends MovableEffect {
  /** The place that the effect flies to. */
  protected readonly _aim: Point = { x: 0, y: 0 };

  constructor(
    private readonly _caster: RoleBase | undefined,
    private readonly _id: string,
    private readonly _startMotion: string,
    private readonly _cellsPerSecond: number,
    /** Added to the angle in which it flies. */
    private readonly _turn = 0,
  ) {
    super();
  }

  /** Looks where its aim is now; false when there is none. */
  protected abstract takeAim(): boolean;

  override init(): void {
    super.init();
    if (!this._caster) return;
    const { x, y, beatenAnchorX, beatenAnchorY } = this._caster;
    this.pos(x + beatenAnchorX, y + beatenAnchorY);
    this.changeSkin(this._id, this._startMotion);
    this.play(0, true);
  }

  protected override updatePos(): void {
    if (!this._caster || !this.takeAim() || this.hasArrived()) return this.dispose();
    const angle = MyMath.getAngleByTwoPoint(this, this._aim);
    this.advance(timer.delta / 1000);
    if (this.hasArrived()) this.dispose();
    else this.rotation = angle + this._turn;
  }

  private hasArrived(): boolean {
    return this.x === this._aim.x && this.y === this._aim.y;
  }

  /** Cells are wider than high, so that it flies faster to the sides. */
  private advance(seconds: number): void {
    const { gwidth, gheight } = MapUtil.curCfg;
    const farthestX = this._cellsPerSecond * gwidth * seconds;
    const farthestY = this._cellsPerSecond * gheight * seconds;
    const slope = Math.abs((this._aim.y - this.y) / (this._aim.x - this.x));
    const flat = slope < farthestY / farthestX;
    this.x = approach(this.x, this._aim.x, flat ? farthestX : farthestY / slope);
    this.y = approach(this.y, this._aim.y, flat ? farthestX * slope : farthestY);
  }
}

const approach = (from: number, to: number, step: number): number =>
  Math.abs(to - from) <= step ? to : from + Math.sign(to - from) * step;
