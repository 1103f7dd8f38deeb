import { timer } from "#engine/Timer";
import { EffectAnimation } from "../animation/EffectAnimation";

/** A state that a role is in for a while; it may be seen. */
export class RoleStateBuff extends EffectAnimation {
  /** @param _done called when the time is over, not when it is taken away before */
  constructor(private readonly _done: () => unknown) {
    super();
  }

  /** Ends it after so many milliseconds; without any it lasts until it is taken away. */
  updateTime(ms: number): void {
    if (ms > 0) timer.once(ms, this, this.end);
    else timer.clear(this, this.end);
  }

  private end(): void {
    this._done();
    this.dispose();
  }
}
