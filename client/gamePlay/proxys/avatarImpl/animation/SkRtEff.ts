import { SkEffect } from "./SkEffect";

/** An effect that is worked out for itself in every frame. */
export class SkRtEff extends SkEffect {
  protected override _mode = 2;
}
