import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { create } from "#engine/create";
import { Pool } from "#engine/Pool";
import { timer } from "#engine/Timer";
import { AvatarScene } from "../AvatarScene";
import { AnimationBase } from "./AnimationBase";
import { EffectUnit } from "./EffectUnit";

/** The middle of the pictures of effects that the table doesn't know. */
const USUAL_PIVOT = 256;
const DIRECTIONS = 8;

/** An effect made of pictures. After a single run it tells "effectComplete" and is gone. */
export class EffectAnimation extends AnimationBase {
  private _unit?: EffectUnit;
  private _effectId = "";
  private _motion = "";
  private _dir = 0;
  /** Only two directions are drawn. */
  private _simple = false;

  /** Shows another effect, another of its motions, or both; what is empty stays as it is. */
  changeSkin(effectId: string, motion: string): void {
    if (effectId) this._effectId = effectId;
    if (motion) this._motion = motion;
    const unit = this._unit ?? Pool.take<EffectUnit>("EffectUnit") ?? create(EffectUnit);
    // also without an id, or it would go on with what it showed before
    unit.changeMainId(this._effectId);
    unit.changeMotion(this._motion);
    this._unit ??= this.addChild(unit);
    this.configure();
  }

  private configure(): void {
    const row = TplTable.getTbl("mydb_texiaocanshu_tbl").getTplInfo(Number(this._effectId))?.[this._motion];
    this.pivotX = row?.pivotX ?? USUAL_PIVOT;
    this.pivotY = row?.pivotY ?? USUAL_PIVOT;
    if (row) this.cycleTime = row.cycleTime;
    if (row?.addBlend) this.blend = "add";
  }

  get dir(): number {
    return this._dir;
  }

  /** Turns it to one of the eight directions. */
  changeDir(dir: number, simple = false): void {
    if (dir < 0 || dir >= DIRECTIONS || dir === this._dir) return;
    this._simple = simple;
    this._dir = dir;
    timer.callLater(this, this.updateFrame);
  }

  override updateFrame(): void {
    this._unit?.updateFrame(this.progress, this._dir, this._simple);
  }

  override loopComplete(): void {
    this.event("effectComplete");
    this.dispose();
  }

  /** What an effect decorates doesn't grow by it. */
  protected override measureWidth(): number {
    return 0;
  }
  protected override measureHeight(): number {
    return 0;
  }

  override destroy(): void {
    if (this.destroyed) return;
    // the picture serves the next effect
    if (this._unit) Pool.put("EffectUnit", this._unit.removeSelf());
    this._unit = undefined;
    AvatarScene.getInstance()?.removeSkillEffect(this);
    super.destroy();
  }
}
