import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { ScriptComponent } from "#engine/controls/ScriptComponent";

/** Plays a skeleton effect on its control: one motion, or without end one drawn from several. */
export class EffBox extends ScriptComponent {
  /** One motion, or several with "|" between. */
  motion = "texiao";
  loop = true;
  private _effId = "";
  private _effect?: SkeletonEffect;

  get effId(): string {
    return this._effId;
  }
  set effId(id: string | number) {
    this._effId = String(id);
  }

  protected override awake(): void {
    const motions = this.motion.split("|");
    if (motions.length === 1) this._effect = this.play(motions[0], this.loop);
    else this.playAny(motions);
  }

  private play(motion: string, loop: boolean): SkeletonEffect | undefined {
    return ResGetTools.playSkEffect(this.owner!, this._effId, motion, loop);
  }

  private playAny(motions: readonly string[]): void {
    const motion = motions[Math.floor(Math.random() * motions.length)];
    // the same one may come again
    if (this._effect) this._effect.changeMotion(motion, false, true);
    else this._effect = this.play(motion, false)?.on("stopped", this, () => this.playAny(motions));
  }

  /** Goes over to another motion. */
  playMotion(motion: string, loop: boolean): void {
    this._effect?.changeMotion(motion, loop);
  }
}
