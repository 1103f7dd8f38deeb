import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { ResType } from "#client/game/resource/utils/ResType";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { timer } from "#engine/Timer";
import { SkAnimation } from "./SkAnimation";

/** A skeleton effect. After a motion without a loop it leaves its parent by itself. */
export class SkEffect extends SkAnimation {
  private _motionCfg: TplRows["mydb_texiaocanshu_tbl"] = {};

  override get url(): string {
    return getFullResUrl(ResType.EFFECT, this.resID, `${this.resID}.sk`);
  }

  protected override resChanged(): void {
    this.queryMotionCfg();
    this.updateMotionCfg();
  }

  /** Looks up what the tables say about the effect's motions. */
  queryMotionCfg(): void {
    this._motionCfg = TplTable.getTbl("mydb_texiaocanshu_tbl").getTplInfo(this.resID) ?? {};
  }

  updateMotionCfg(): void {
    const row = this._motionCfg[this.motion];
    if (!row) return;
    this.pivotX = row.pivotX;
    this.pivotY = row.pivotY;
    this.circleT = row.cycleTime;
    if (row.addBlend) this.blend = "add";
  }

  override changeMotion(motion: string, loop: boolean, force = false): void {
    if (force || motion !== this.motion || loop !== this.loop) this.setMotion(motion, loop);
  }

  protected override motionChanged(): void {
    // it may have got another motion just when one was over
    timer.clear(this, this.runOver);
    this.updateMotionCfg();
  }

  protected override ended(): void {
    super.ended();
    if (!this.loop) timer.callLater(this, this.runOver);
  }

  /** Called when a motion without a loop has ended. */
  protected runOver(): void {
    this.dispose();
  }

  override dispose(): void {
    super.dispose();
    this.stop();
    this.removeSelf();
  }
}
