import { report } from "./report";

/** Any function that a timer may call. */
export type Callback = (...args: never[]) => unknown;

interface Call {
  owner: unknown;
  run: Callback;
  args: unknown[];
  /** The time, or with `byFrame` the frame, at which it runs next. */
  due: number;
  /** Time or frames between two runs; 0 runs once. */
  every: number;
  byFrame: boolean;
  gone: boolean;
}

const noArgs: unknown[] = [];
/** So many late calls at most in one frame: things that keep waking each other must not hold up the page. */
const mostLater = 2000;

/**
 * A clock in milliseconds that calls functions when their time has come.
 * Time stands still within a frame and passes at `scale`; at 0 nothing runs, frame-counted calls included.
 */
export class Timer {
  scale = 1;
  /** Milliseconds of this clock, constant within a frame. */
  now = 0;
  /** Milliseconds that the last frame took on this clock. */
  delta = 0;
  /** Frames so far. */
  frame = 0;

  private _calls: Call[] = [];
  private _keys = new Map<unknown, Map<Callback, Call[]>>();
  private _later: Call[] = [];
  private _last?: number;
  private _gone = 0;

  /** Calls once after `ms`. A pending call of the same owner and function is replaced unless `replace` is false. */
  once(ms: number, owner: unknown, run: Callback, args: unknown[] = noArgs, replace = true): void {
    this.add({ owner, run, args, due: this.now + ms, every: 0, byFrame: false, gone: false }, replace);
  }

  /** Calls once after so many frames. */
  frameOnce(frames: number, owner: unknown, run: Callback, args: unknown[] = noArgs, replace = true): void {
    this.add({ owner, run, args, due: this.frame + frames, every: 0, byFrame: true, gone: false }, replace);
  }

  /** Calls again and again, at most once a frame. */
  loop(ms: number, owner: unknown, run: Callback, args: unknown[] = noArgs, replace = true): void {
    this.add({ owner, run, args, due: this.now + ms, every: Math.max(ms, 1), byFrame: false, gone: false }, replace);
  }

  /** Calls every so many frames. */
  frameLoop(frames: number, owner: unknown, run: Callback, args: unknown[] = noArgs, replace = true): void {
    const every = Math.max(frames, 1);
    this.add({ owner, run, args, due: this.frame + every, every, byFrame: true, gone: false }, replace);
  }

  /** Calls late in this frame; equal calls become one, with the newest arguments. */
  callLater(owner: unknown, run: Callback, args: unknown[] = noArgs): void {
    const pending = this._later.find(call => call.owner === owner && call.run === run && !call.gone);
    if (pending) pending.args = args;
    else this._later.push({ owner, run, args, due: 0, every: 0, byFrame: true, gone: false });
  }

  /** Runs a pending `callLater` now instead. */
  runCallLater(owner: unknown, run: Callback): void {
    const pending = this._later.find(call => call.owner === owner && call.run === run && !call.gone);
    if (!pending) return;
    pending.gone = true;
    this.call(pending);
  }

  /** Forgets the calls of this owner and function. */
  clear(owner: unknown, run: Callback): void {
    const byOwner = this._keys.get(owner);
    for (const call of byOwner?.get(run) ?? []) this.drop(call);
    byOwner?.delete(run);
    if (byOwner?.size === 0) this._keys.delete(owner);
    for (const call of this._later) if (call.owner === owner && call.run === run) call.gone = true;
  }

  /** Forgets all calls of this owner. */
  clearAll(owner: unknown): void {
    for (const calls of this._keys.get(owner)?.values() ?? []) for (const call of calls) this.drop(call);
    this._keys.delete(owner);
    for (const call of this._later) if (call.owner === owner) call.gone = true;
  }

  /** True while a call of this owner and function is waiting. */
  has(owner: unknown, run: Callback): boolean {
    return this._keys.get(owner)?.has(run) ?? false;
  }

  /** Moves the clock on to the given real time and runs what is due. */
  update(realTime: number): void {
    const passed = this._last === undefined ? 0 : Math.max(0, realTime - this._last);
    this._last = realTime;
    this.delta = passed * this.scale;
    if (this.scale <= 0) return;
    this.now += this.delta;
    this.frame += 1;
    const calls = this._calls;
    // calls added meanwhile wait for the next frame
    for (let i = 0, length = calls.length; i < length; i++) {
      const call = calls[i];
      if (call.gone || call.due > (call.byFrame ? this.frame : this.now)) continue;
      if (call.every) call.due = Math.max(call.due + call.every, (call.byFrame ? this.frame : this.now) + 1);
      else this.forget(call);
      this.call(call);
    }
    if (this._gone > 32 && this._gone * 2 > calls.length) this.sweep();
  }

  /** Runs the calls made by `callLater`, also those that they make themselves. */
  runLater(): void {
    let done = 0;
    for (; done < this._later.length && done < mostLater; done++) {
      const call = this._later[done];
      if (call.gone) continue;
      call.gone = true;
      this.call(call);
    }
    this._later.splice(0, done);
  }

  private add(call: Call, replace: boolean): void {
    if (replace) this.clear(call.owner, call.run);
    let byOwner = this._keys.get(call.owner);
    if (!byOwner) this._keys.set(call.owner, (byOwner = new Map()));
    const same = byOwner.get(call.run);
    if (same) same.push(call);
    else byOwner.set(call.run, [call]);
    this._calls.push(call);
  }

  private call(call: Call): void {
    try {
      call.run.apply(call.owner, call.args as never[]);
    } catch (error) {
      report(error);
    }
  }

  private drop(call: Call): void {
    if (!call.gone) this._gone += 1;
    call.gone = true;
  }

  private forget(call: Call): void {
    this.drop(call);
    const byOwner = this._keys.get(call.owner);
    const same = byOwner?.get(call.run);
    if (!byOwner || !same) return;
    if (same.length > 1) same.splice(same.indexOf(call), 1);
    else {
      byOwner.delete(call.run);
      if (byOwner.size === 0) this._keys.delete(call.owner);
    }
  }

  private sweep(): void {
    this._calls = this._calls.filter(call => !call.gone);
    this._gone = 0;
  }
}

/** The engine's own clock; it is never scaled. */
export const timer = new Timer();

/** Real time in milliseconds, running on within a frame; for measuring work. */
export const wallClock = (): number => performance.now();
