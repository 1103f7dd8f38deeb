import { type Ease, linear } from "./ease";
import { report } from "./report";
import { type Callback, type Timer, timer } from "./Timer";

/** What a tween may be told beside target, values and duration. */
export interface TweenOptions {
  ease?: Ease;
  /** Called once at the end, with `owner` as `this`. */
  done?: Callback;
  owner?: unknown;
  args?: unknown[];
  /** Milliseconds before it begins. */
  delay?: number;
  /** Ends the target's other tweens first; true unless told otherwise. */
  replace?: boolean;
  /** Called after each step. */
  step?: Callback;
  /** The clock it runs on; the battle has one of its own. */
  timer?: Timer;
}

type Values = Record<string, number>;

/** Moves numeric properties of any object to new values over time. */
export class Tween {
  private static _byTarget = new Map<object, Set<Tween>>();
  private static _loops = new Map<Timer, Set<Tween>>();

  private _from?: Values;
  private _begin: number;
  private _over = false;
  private readonly _timer: Timer;

  private constructor(
    readonly target: object,
    private readonly _values: Values,
    private readonly _duration: number,
    private readonly _options: TweenOptions,
    private readonly _backwards: boolean,
  ) {
    this._timer = _options.timer ?? timer;
    this._begin = this._timer.now + (_options.delay ?? 0);
  }

  /** From the present values to the given ones. */
  static to<T extends object>(
    target: T,
    values: Partial<Record<keyof T, number>>,
    ms: number,
    options: TweenOptions = {},
  ) {
    return Tween.start(target, values as Values, ms, options, false);
  }

  /** From the given values to the present ones. */
  static from<T extends object>(
    target: T,
    values: Partial<Record<keyof T, number>>,
    ms: number,
    options: TweenOptions = {},
  ) {
    return Tween.start(target, values as Values, ms, options, true);
  }

  private static start(target: object, values: Values, ms: number, options: TweenOptions, backwards: boolean): Tween {
    if (options.replace !== false) Tween.clearAll(target);
    const tween = new Tween(target, values, ms, options, backwards);
    const own = Tween._byTarget.get(target);
    if (own) own.add(tween);
    else Tween._byTarget.set(target, new Set([tween]));
    let running = Tween._loops.get(tween._timer);
    if (!running) {
      Tween._loops.set(tween._timer, (running = new Set()));
      tween._timer.frameLoop(1, running, () => Tween.update(tween._timer));
    }
    running.add(tween);
    if (backwards) tween.prepare();
    if (ms <= 0 && !options.delay) tween.complete();
    return tween;
  }

  /** Ends all tweens of a target, or those on one clock, where they are, without calling their handlers. */
  static clearAll(target: object, clock?: Timer): void {
    for (const tween of [...(Tween._byTarget.get(target) ?? [])]) if (!clock || tween._timer === clock) tween.clear();
  }

  /** Moves all tweens of a target to their ends. */
  static completeAll(target: object): void {
    for (const tween of [...(Tween._byTarget.get(target) ?? [])]) tween.complete();
  }

  private static update(clock: Timer): void {
    for (const tween of [...(Tween._loops.get(clock) ?? [])]) if (!tween._over) tween.update();
  }

  /** Ends it where it is, without calling its handler. */
  clear(): void {
    if (this._over) return;
    this._over = true;
    const own = Tween._byTarget.get(this.target);
    own?.delete(this);
    if (own?.size === 0) Tween._byTarget.delete(this.target);
    Tween._loops.get(this._timer)?.delete(this);
  }

  /** Jumps to the end and calls the handler. */
  complete(): void {
    if (this._over) return;
    this.prepare();
    this.show(1);
    this.clear();
    this.call(this._options.done, this._options.args);
  }

  private update(): void {
    const passed = this._timer.now - this._begin;
    if (passed < 0) return;
    if (passed >= this._duration) return this.complete();
    this.prepare();
    this.show((this._options.ease ?? linear)(passed / this._duration));
  }

  /** Reads where the target stands when the tween begins. */
  private prepare(): void {
    if (this._from) return;
    const target = this.target as Values;
    this._from = {};
    for (const key in this._values) this._from[key] = target[key];
    if (this._backwards) this.show(0);
  }

  private show(share: number): void {
    const target = this.target as Values;
    const [start, end] = this._backwards ? [this._values, this._from!] : [this._from!, this._values];
    for (const key in this._values) target[key] = share === 1 ? end[key] : start[key] + (end[key] - start[key]) * share;
    this.call(this._options.step);
  }

  private call(run?: Callback, args: unknown[] = []): void {
    if (!run) return;
    try {
      run.apply(this._options.owner, args as never[]);
    } catch (error) {
      report(error);
    }
  }
}
