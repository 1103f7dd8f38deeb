import { create } from "#engine/create";
import { EffectAnimation } from "../animation/EffectAnimation";

/** Makes effects of pictures. */
export class EffectManager {
  /**
   * A new effect that plays from its start.
   * @param cycleTime of one run in milliseconds; 0 leaves it to the table
   */
  static getEffect(id: string, motion: string, loop = false, cycleTime = 0): EffectAnimation {
    const effect = create(EffectAnimation);
    effect.changeSkin(id, motion);
    effect.cycleTime = cycleTime;
    effect.play(0, loop);
    return effect;
  }
}
