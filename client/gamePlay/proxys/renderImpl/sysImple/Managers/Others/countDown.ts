import { world } from "#client/game/acg/logic/world";
import { formatDuration } from "#client/game/resource/format/times";
import { Container } from "#engine/Container";
import { timer, wallClock } from "#engine/Timer";

/** The server's second; before the server has told its time, one of the device, which does for short waits. */
const now = (): number => (world.hasData && world.data.srvSysSec) || wallClock() / 1000;

/** The second that comes so many seconds from now. */
export const fromNow = (seconds: number): number => now() + seconds;

/**
 * So many milliseconds after its end a countdown ends again that has nothing left when it begins. At the end many ask the
 * server what comes next, and one that rounds down says for a second that nothing is left: it would be asked with each frame.
 */
const PACE = 3000;

/** What a label, a rich text or a button says. */
type Words = Record<"label" | "html" | "text", string>;
const wordsOf = (owner: object): keyof Words => ("label" in owner ? "label" : "html" in owner ? "html" : "text");

class Countdown {
  static readonly running = new WeakMap<object, Countdown>();
  /** When the last countdown of each owner has ended. */
  private static readonly _ends = new WeakMap<object, number>();
  private _isOver = false;
  private _written?: string;

  constructor(
    private readonly _owner: object,
    private readonly _end: number,
    private readonly _show: string | undefined | ((left: number) => unknown),
    private readonly _ended?: () => void,
  ) {}

  start(): void {
    stopCountDown(this._owner);
    Countdown.running.set(this._owner, this);
    // a time that nobody has told is not a number
    this._isOver = !(this._end > now());
    this.tick();
  }

  /** Shows what is left, and again when a second less is left. */
  private tick(): void {
    const ms = Math.max(0, Math.round(1000 * (this._end - now())));
    const left = Math.ceil(ms / 1000);
    this.show(left);
    // what showed it may have ended it
    if (Countdown.running.get(this._owner) !== this) return;
    if (this._owner instanceof Container && !this._owner.onStage) this._owner.once("display", this, this.wake);
    else if (left) timer.once(ms - 1000 * (left - 1), this, this.tick);
    else this.finish();
  }

  private finish(): void {
    const { _owner: owner, _ended: ended } = this;
    const last = Countdown._ends.get(owner);
    const rest = this._isOver && ended && last !== undefined ? last + PACE - timer.now : 0;
    if (rest > 0) return timer.once(rest, this, this.tick);
    Countdown._ends.set(owner, timer.now);
    this.stop();
    ended?.();
  }

  private show(left: number): void {
    const [owner, words] = [this._owner as Words, wordsOf(this._owner)];
    if (this._written !== undefined && owner[words] !== this._written) return this.stop();
    const text = typeof this._show === "function" ? this._show(left) : formatDuration(left, this._show);
    if (typeof text === "string") owner[words] = this._written = text;
  }

  /** The screen opens; what it does then may begin another countdown. */
  private wake(): void {
    timer.once(0, this, this.tick);
  }

  stop(): void {
    timer.clearAll(this);
    if (this._owner instanceof Container) this._owner.offAll(this);
    Countdown.running.delete(this._owner);
  }
}

/**
 * Counts down to a second of the server's clock and writes each second on a label, a rich text or a button what is left. It
 * sleeps while the screen is closed, and is over when something else is written there.
 *
 *     countDown(labTime, endtime);                                         // 3天05小时
 *     countDown(labTime, endtime, "[hh]:[mm]:[ss]", () => this.closeMe());
 *     countDown(btnSell, fromNow(3), left => (left ? `出售(${left})` : "出售"));
 *
 * @param owner what counts; a manager in its place counts on while its screen is closed
 * @param show a format of `formatDuration`, or what makes the text of the whole seconds left, 0 at the end; it may also draw
 * by itself and return nothing
 * @param ended runs at the end, and at once when that has passed already, but then not again and again
 */
export function countDown(
  owner: object,
  end: number,
  show?: string | ((left: number) => unknown),
  ended?: () => void,
): void {
  new Countdown(owner, end, show, ended).start();
}

/** Ends the countdown of a control or a manager; nobody hears of it. */
export function stopCountDown(owner: object): void {
  Countdown.running.get(owner)?.stop();
}
