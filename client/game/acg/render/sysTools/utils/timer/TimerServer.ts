import { world } from "#client/game/acg/logic/world";
import { formatDate, formatDuration, inMs, roughDuration } from "#client/game/resource/format/times";
import { guard } from "#engine/report";
import { timer } from "#engine/Timer";
import { TimerCountMode } from "./TimerCountMode";

/** Gets the milliseconds left, passed or, from a clock, since 1970, and the text in the timer's format. */
export type TimerListener = (value: number, text: string) => void;

const SUNDAY = 7;

/** A countdown, count-up or clock of a screen. Its owner stops it; until then it is ticked with all others. */
export class TimerServer {
  /** All that count, in the order in which they were started. */
  static readonly runningServers: TimerServer[] = [];

  timerListener?: TimerListener;

  private _cdTime = 0;
  private _delay = 0;
  private _interval = 480;
  private _startCountTime = 0;
  private _lastTikTokTime = 0;
  private _running = false;

  constructor(
    public countMode: number,
    private readonly _utcTime = false,
    private _disMode = "[yy]年[momo]月[dd]日 [hh]:[mm]:[ss]",
  ) {}

  /** The format of the text; an empty one gives no text. */
  set disMode(format: string) {
    this._disMode = format;
  }

  get cdTime(): number {
    return this._cdTime;
  }

  get running(): boolean {
    return this._running;
  }

  /**
   * Counts from, or down from, `cdTime`; silent for `delay`, then heard at most once an `interval`. Nothing is heard of a
   * countdown whose end has passed already.
   */
  startCount(cdTime = 0, delay = 0, interval = 480): void {
    if (this.countMode === TimerCountMode.COUNT_DOWN && cdTime < 0) return this.stopCount();
    this._startCountTime = this._lastTikTokTime = timer.now;
    this._cdTime = cdTime;
    this._delay = delay;
    this._interval = interval;
    this._running = true;
    if (!TimerServer.runningServers.includes(this)) TimerServer.runningServers.push(this);
    this.checkTikTok(true);
  }

  stopCount(): void {
    if (!this._running) return;
    this._running = false;
    TimerServer.runningServers.splice(TimerServer.runningServers.indexOf(this), 1);
  }

  /** Tells the listener when its time has come, or at once. */
  checkTikTok(force = false): void {
    const { now } = timer;
    if (!this._running || !this.timerListener) return;
    if (!force && now - this._lastTikTokTime < this._interval) return;
    this._lastTikTokTime = now;
    const passed = now - this._startCountTime - this._delay;
    switch (this.countMode) {
      case TimerCountMode.COUNT_DOWN: {
        const left = this._cdTime - passed;
        if (left < 0) this.stopCount();
        if (passed >= 0) this.tell(Math.max(left, 0));
        break;
      }
      case TimerCountMode.COUNT_FORWARD:
        if (passed + this._cdTime >= 0) this.tell(passed + this._cdTime);
        break;
      case TimerCountMode.SYS_TIME:
        this.tell(Date.now());
    }
  }

  private tell(value: number): void {
    this.timerListener?.(value, this._disMode && TimerServer.formatByMiniSec(this._disMode, value, this._utcTime));
  }

  /** Ticks every timer once, also when listeners start and stop some on the way. */
  static update(): void {
    for (const server of [...TimerServer.runningServers]) guard(server, server.checkTikTok);
  }

  /** Fills a format such as "[hh]:[mm]" with the fields of a date. */
  static formatByDate(format: string, date: Date, utc = false): string {
    return TimerServer.formatByMiniSec(format, date.getTime(), utc);
  }

  /** The same for milliseconds since 1970; a duration is such a time too, read in UTC. */
  static formatByMiniSec(format: string, ms: number, utc = false): string {
    return (utc ? formatDuration : formatDate)(ms / inMs.second, format);
  }

  /** What is left, in its largest unit. */
  static getDownStrBySec(ms: number): string {
    return roughDuration(ms / inMs.second);
  }

  /** What is left, in its two largest units. */
  static getDownStrBySec2(ms: number): string {
    return formatDuration(ms / inMs.second);
  }

  /** Green, or red in the last minute. */
  static getDownColor(ms: number, dark = false): string {
    if (ms <= 0) return "";
    if (ms < inMs.minute) return "#fa5050";
    return dark ? "#3b9063" : "#50bc83";
  }

  /** Dark, or red on the last day. */
  static getDownColor2(ms: number): string {
    return ms >= inMs.day ? "#493333" : "#bc3131";
  }

  /** When the server's next day begins. */
  static getNextDay(inSeconds = true): number {
    const ms = serverDate().setHours(24, 0, 0, 0);
    return inSeconds ? ms / inMs.second : ms;
  }

  /** Milliseconds until an hour of a weekday, 0 or 7 for Sunday; negative when that hour of today has passed. */
  static getLeftTime(weekday: number, hour: number): number {
    const now = serverDate();
    const target = weekday || SUNDAY;
    const leftIn = (days: number): number => serverDate().setHours(days * 24 + hour, 0, 0, 0) - now.getTime();
    const left = leftIn((target - now.getDay() + 7) % 7);
    // only a Sunday looks a week ahead
    return left < 0 && target === SUNDAY ? leftIn(7) : left;
  }

  /** Reads year, month, day, hour, minute and second as a local time in milliseconds. */
  static getTimeByDay(parts: readonly string[]): number {
    const [year, month, day, hour, minute, second] = parts.map(Number);
    return new Date(year, month - 1, day, hour, minute, second).getTime();
  }
}

const serverDate = () => new Date(world.data.srvSysSec * inMs.second);
