import { EffectAnimation } from "../animation/EffectAnimation";

/** An effect that moves in each frame. */
export abstract class MovableEffect extends EffectAnimation {
  private static readonly _live = new Set<MovableEffect>();

  /** Moves all that there are; called in each frame. */
  static updatePos(): void {
    for (const effect of MovableEffect._live) effect.updatePos();
  }

  protected abstract updatePos(): void;

  override init(): void {
    MovableEffect._live.add(this);
  }

  override destroy(): void {
    MovableEffect._live.delete(this);
    super.destroy();
  }
}
