import { ParticleEffect } from "./ParticleEffect";

/** A ring that grows. */
export class ParticleEffect1 extends ParticleEffect {
  protected override countOf(): number {
    return 8;
  }
}
