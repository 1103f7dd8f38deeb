import { timer, wallClock } from "#engine/Timer";

// What can lie between two heartbeats of a server, in milliseconds. Less only means that the first came late, and more that
// the page was asleep: a line that is still for longer would be cut on its way. Behind the first one the least is expected.
const SHORTEST = 30_000;
const LONGEST = 60_000;
/** With so many heartbeats missing, the line is dead. */
const DEAD = 2;

/** Knows by the server's regular heartbeats when a line has fallen silent without having ended. */
export class Pulse {
  /** When the last heartbeat came. */
  private _last?: number;
  private _period = SHORTEST;
  private _missed = 0;

  constructor(private readonly _died: () => void) {}

  /** Something has come, so the line is alive. */
  hear(): void {
    this._missed = 0;
  }

  /** A heartbeat has come. */
  beat(): void {
    const now = wallClock();
    this._period = Math.min(LONGEST, Math.max(SHORTEST, now - (this._last ?? now)));
    this._last = now;
    this.wait();
  }

  stop(): void {
    timer.clear(this, this.miss);
    this._last = undefined;
    this._missed = 0;
  }

  /** The engine's timer rests with the page, so a page that wakes up doesn't take its own sleep for the line's. */
  private wait(): void {
    timer.once(this._period, this, this.miss);
  }

  private miss(): void {
    this._missed += 1;
    if (this._missed === DEAD) this._died();
    else this.wait();
  }
}
