import { SkEffect } from "./SkEffect";

/** Frames a second that are kept of it at its own speed. */
const KEPT_FRAMES = 15;

/** An effect that lives as long as its owner: off the stage it only pauses. */
export class SkLongEff extends SkEffect {
  protected override _mode = 2;

  protected override get cachedFrames(): number {
    return KEPT_FRAMES;
  }

  protected override stageChanged(): void {
    if (!this.onStage) this.pause();
    else if (this.template) this.resume();
    else this.askTemplate();
  }
}
