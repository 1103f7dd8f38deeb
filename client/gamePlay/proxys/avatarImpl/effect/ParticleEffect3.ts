/*
 * Runs the rings backwards: wave 1 lies 500 out, wave 10 only 50.
 */
import { inwards } from "./ParticleEffect";
import { ParticleEffect1 } from "./ParticleEffect1";

/** A ring that shrinks. */
export class ParticleEffect3 extends ParticleEffect1 {
  protected override ringOf(wave: number): number {
    return inwards(wave);
  }
}
