import { EventDispatcher } from "../EventDispatcher";
import { ease } from "../ease";
import { timer } from "../Timer";

/** What is left of the speed after a millisecond, within the ends and beyond them. */
const friction = { free: 0.998, beyond: 0.98 };
/** Pixels a millisecond. */
const slowest = 0.03;
const fastest = 8;
/** The finger's speed is that of its last milliseconds. */
const memory = 100;

const clamp = (value: number, min: number, max: number): number => Math.max(min, Math.min(max, value));

/**
 * A value between two ends that a finger moves. Let go, it glides on; pulled beyond an end, it springs back.
 * Events: "change" with every move, "rest" when it stands still after being let go.
 */
export class Glide extends EventDispatcher {
  /** How far it can be pulled beyond an end; at 0 it stops there. */
  elasticDistance = 0;
  /** Milliseconds that it takes to spring back. */
  elasticBackTime = 300;
  /** False: it stands still when the finger leaves it. */
  inertia = true;

  private _value = 0;
  private _min = 0;
  private _max = 0;
  private _grabbedAt = 0;
  private _track: { time: number; value: number }[] = [];
  private _speed = 0;
  private _running = false;
  private _held = false;
  private _springs?: { since: number; from: number };

  get value() {
    return this._value;
  }
  set value(value: number) {
    this.stop();
    this.move(clamp(value, this._min, this._max));
  }

  get min() {
    return this._min;
  }
  set min(value: number) {
    this.setRange(value, this._max);
  }

  get max() {
    return this._max;
  }
  set max(value: number) {
    this.setRange(this._min, value);
  }

  /** Sets both ends; a value that lies outside moves to the nearer one. */
  setRange(min: number, max: number): void {
    if (min === this._min && max === this._max) return;
    this._min = min;
    this._max = Math.max(min, max);
    if (!this._held && !this._running) this._value = clamp(this._value, this._min, this._max);
    this.moved();
  }

  /** How quickly it moves by itself, in pixels a millisecond. At what springs back nobody can aim. */
  get pace(): number {
    if (!this._running) return 0;
    return this._springs ? Number.POSITIVE_INFINITY : Math.abs(this._speed);
  }

  /** The finger takes hold of it. */
  grab(): void {
    this.stop();
    this._held = true;
    const over = this.beyond(this._value);
    this._grabbedAt = this._value - over + this.slacken(over);
    this._track = [{ time: timer.now, value: this._value }];
  }

  /** The finger has gone this far since it took hold. */
  pull(distance: number): void {
    const wanted = this._grabbedAt + distance;
    const over = this.beyond(wanted);
    this.move(wanted - over + this.stretch(over));
    const track = this._track;
    // one place from before stays, so that slow frames leave a speed as well
    while (track.length > 1 && timer.now - track[1].time > memory) track.shift();
    track.push({ time: timer.now, value: this._value });
  }

  /** The finger lets go. */
  drop(): void {
    this._held = false;
    this._speed = this.inertia ? this.fingerSpeed() : 0;
    this._running = true;
    if (this.beyond(this._value)) this.spring();
    else if (Math.abs(this._speed) < slowest) return this.rest();
    timer.frameLoop(1, this, this.step);
  }

  private fingerSpeed(): number {
    const { now, delta } = timer;
    const [first] = this._track;
    const last = this._track.at(-1);
    if (!last || now - last.time > Math.max(memory, delta * 2)) return 0;
    const speed = (this._value - first.value) / Math.max(now - first.time, delta, 16);
    return clamp(speed, -fastest, fastest);
  }

  /** Ends every movement of its own. */
  stop(): void {
    this._running = false;
    this._springs = undefined;
    timer.clear(this, this.step);
  }

  /** Called with every move. */
  protected moved(): void {
    this.event("change");
  }

  private move(value: number): void {
    if (value === this._value) return;
    this._value = value;
    this.moved();
  }

  private rest(): void {
    this.stop();
    this.event("rest");
  }

  private step(): void {
    if (this._springs) return this.springBack(this._springs);
    const { delta } = timer;
    const most = this.elasticDistance;
    this._speed *= (this.beyond(this._value) ? friction.beyond : friction.free) ** delta;
    const next = this._value + this._speed * delta;
    const over = this.beyond(next);
    this.move(next - over + clamp(over, -most, most));
    // a listener may have set the value or grabbed it
    if (!this._running) return;
    if (Math.abs(this._speed) >= slowest && (!over || Math.abs(over) < most)) return;
    if (over && most) this.spring();
    else this.rest();
  }

  private spring(): void {
    this._springs = { since: timer.now, from: this.beyond(this._value) };
  }

  private springBack({ since, from }: { since: number; from: number }): void {
    const share = this.elasticBackTime > 0 ? Math.min(1, (timer.now - since) / this.elasticBackTime) : 1;
    const end = from < 0 ? this._min : this._max;
    this.move(end + from * (1 - ease.cubicOut(share)));
    if (share === 1) this.rest();
  }

  /** How far a value lies beyond the nearer end; below zero before the first. */
  private beyond(value: number): number {
    return value - clamp(value, this._min, this._max);
  }

  /** The further it is pulled, the less it gives. */
  private stretch(over: number): number {
    const most = this.elasticDistance;
    return most && (over * most) / (Math.abs(over) + most);
  }

  private slacken(over: number): number {
    const most = this.elasticDistance;
    return most > Math.abs(over) ? (over * most) / (most - Math.abs(over)) : over;
  }
}
