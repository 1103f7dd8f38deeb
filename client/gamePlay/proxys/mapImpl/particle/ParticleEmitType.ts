/** Where particles begin. */
export class ParticleEmitType {
  /** At the emitter's point. */
  static readonly POINT = 0;
  /** Anywhere in its rectangle. */
  static readonly CUSTOM = 2;
  /** Anywhere on a picture where that isn't empty. */
  static readonly CUSTOM_VISIBLE = 3;
}
