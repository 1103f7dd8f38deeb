import { ParticleEffect } from "./ParticleEffect";

/** A ring that grows, and has more in it with each wave. */
export class ParticleEffect2 extends ParticleEffect {
  protected override countOf(wave: number): number {
    return 2 * wave + 4;
  }
}
