import { inwards } from "./ParticleEffect";
import { ParticleEffect2 } from "./ParticleEffect2";

/** A ring that shrinks, and has more in it with each wave. */
export class ParticleEffect4 extends ParticleEffect2 {
  protected override ringOf(wave: number): number {
    return inwards(wave);
  }
}
