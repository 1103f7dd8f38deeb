import { Sprite } from "#client/simAPI/Sprite";
import { timer } from "#engine/Timer";
import { AvatarScene } from "../AvatarScene";
import type { EffectAnimation } from "../animation/EffectAnimation";
import type { RoleBase } from "../role/RoleBase";
import { EffectManager } from "./EffectManager";

const SCALE = 0.35;
const RADIUS = 30;
const DEGREES_PER_SECOND = 300;
/** How long the balls need to follow a step of their role, in milliseconds. */
const CATCH_UP_TIME = 1000;
const toRadians = Math.PI / 180;

/** The talisman's balls that circle beside the head of a role. */
export class BallsEffect extends Sprite {
  private static readonly _live = new Set<BallsEffect>();

  private readonly _bySlot = new Map<number, EffectAnimation>();
  /** By rising slots. */
  private _balls: EffectAnimation[] = [];
  private _angle = 0;
  private _targetX = Number.NaN;
  private _targetY = Number.NaN;
  private _catchUp = 0;

  /** Moves all that there are; called in each frame. */
  static updateInstancesPos(): void {
    for (const effect of BallsEffect._live) effect.updatePos();
  }

  constructor(private readonly _role: RoleBase) {
    super();
  }

  setUp(): void {
    this.pos(this._role.x, this._role.y).scale(SCALE);
    BallsEffect._live.add(this);
  }

  /** Changes the ball of a slot, or with "0" takes it away; gives how many there are then. */
  updateBall(id: string, motion: string, slot: number): number {
    const ball = this._bySlot.get(slot);
    if (id === "0") {
      ball?.dispose();
      this._bySlot.delete(slot);
    } else if (ball) ball.changeSkin(id, motion);
    else this._bySlot.set(slot, this.addChild(EffectManager.getEffect(id, motion, true)));
    this._balls = [...this._bySlot].sort(([a], [b]) => a - b).map(([, effect]) => effect);
    return this._balls.length;
  }

  private updatePos(): void {
    const layer = AvatarScene.getInstance()?.roleLayer;
    if (!layer || this._role.parent !== layer) return this.dispose();
    this.followRole(timer.delta);
    this._angle = (this._angle % 360) + (DEGREES_PER_SECOND * timer.delta) / 1000;
    for (let i = 0; i < this._balls.length; i++) {
      const angle = (this._angle + (360 / this._balls.length) * i) * toRadians;
      this._balls[i].pos(RADIUS * Math.cos(angle), RADIUS * Math.sin(angle));
    }
  }

  private followRole(elapsed: number): void {
    const x = this._role.x - 40;
    const y = this._role.y - this._role.bodyHeight + 30;
    if (x !== this._targetX || y !== this._targetY) this._catchUp = CATCH_UP_TIME;
    this._targetX = x;
    this._targetY = y;
    const share = this._catchUp <= elapsed ? 1 : elapsed / this._catchUp;
    this.pos(this.x + (x - this.x) * share, this.y + (y - this.y) * share);
    this._catchUp -= elapsed;
  }

  dispose(): void {
    this.destroy();
  }

  override destroy(): void {
    BallsEffect._live.delete(this);
    super.destroy();
  }
}
