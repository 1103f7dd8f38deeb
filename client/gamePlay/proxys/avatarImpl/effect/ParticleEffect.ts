import type { Point } from "#engine/Container";
import { timer } from "#engine/Timer";
import { EffectManager } from "./EffectManager";
import { showSkillEffect } from "./showSkillEffect";

const WAVES = 10;
const WAVE_TIME = 100;
/** From one ring to the next. */
const RING = 50;

/** A burst: ring after ring of the same effect around a place. The first ring is here at once. */
export abstract class ParticleEffect {
  private _wave = 0;

  constructor(
    private readonly _id: string,
    private readonly _motion: string,
    private readonly _centre: Readonly<Point>,
  ) {}

  setUp(): void {
    this.showWave();
  }

  /** How many effects a wave has; waves count from 1. */
  protected abstract countOf(wave: number): number;

  /** How many rings a wave is away from the centre. */
  protected ringOf(wave: number): number {
    return wave;
  }

  private showWave(): void {
    this._wave += 1;
    const count = this.countOf(this._wave);
    const radius = RING * this.ringOf(this._wave);
    for (let k = 0; k < count; k++) {
      const angle = (k / count) * 2 * Math.PI;
      const effect = EffectManager.getEffect(this._id, this._motion);
      effect.pos(this._centre.x + radius * Math.sin(angle), this._centre.y + radius * Math.cos(angle));
      showSkillEffect(effect);
    }
    if (this._wave < WAVES) timer.once(WAVE_TIME, this, this.showWave);
  }
}

/** The ring of a wave when the first is the widest. */
export const inwards = (wave: number): number => WAVES + 1 - wave;
