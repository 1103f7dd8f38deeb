import { Container, type Point } from "#engine/Container";
import { guard } from "#engine/report";
import { Tween } from "#engine/Tween";
import type { ParticleGener } from "./ParticleGener";

/** Properties of a particle by name. */
export type Change = { [property: string]: number };

/**
 * One spark, snowflake or falling star: it flies, lives and dies as its emitter says, and then waits to be used again
 * with the picture that it has. Times are in milliseconds, and speeds in pixels for each.
 */
export class Particle extends Container {
  private static readonly _running: Particle[] = [];
  private static readonly _idle: Particle[] = [];

  readonly v: Point = { x: 0, y: 0 };
  /** Shared with its emitter, so that a later change there reaches it. */
  a: Point = { x: 0, y: 0 };
  /** How long it lives before it starts dying, and how long that takes. */
  liveDura = 0;
  dieDura = 0;

  private _gener?: ParticleGener;
  private _res?: Container;
  private _dying = false;
  private _emitTime = 0;
  private _updateTime = 0;
  /** The particle before its emitter changed it. */
  private _before?: Change;

  /** The one that has waited longest, or a new one. */
  static genInstance(): Particle {
    return Particle._idle.shift() ?? new Particle();
  }

  /** Moves all particles on. */
  static updateInstances(now: number): void {
    const running = Particle._running;
    let left = 0;
    for (let i = 0; i < running.length; i++) {
      const particle = running[i];
      if (particle.update(now)) running[left++] = particle;
    }
    running.length = left;
  }

  get gener(): ParticleGener | undefined {
    return this._gener;
  }
  set gener(value: ParticleGener | undefined) {
    if (value === this._gener) return;
    this._gener = value;
    this._before = undefined;
  }

  /** What is seen of it. */
  get res(): Container | undefined {
    return this._res;
  }
  set res(value: Container | undefined) {
    this._res?.removeSelf();
    this._res = value && this.addChild(value);
  }

  /** Begins its life. */
  emit(now: number): void {
    const { emitMethod, liveChangeArgs, dieChangeArgs } = this._gener!;
    this._before ??= this.read({ ...dieChangeArgs, ...liveChangeArgs });
    this._emitTime = this._updateTime = now;
    Particle._running.push(this);
    if (emitMethod) guard(undefined, emitMethod, this);
    if (liveChangeArgs) Tween.to<Change>(this as object as Change, liveChangeArgs, this.liveDura);
  }

  /** False when its life is over. */
  private update(now: number): boolean {
    // whoever it was shown by is gone, and so is its picture
    if (this.destroyed) return false;
    const age = now - this._emitTime;
    const passed = now - this._updateTime;
    this._updateTime = now;
    if (!this._dying || this._gener!.dieMoving) this.move(passed);
    if (!this._dying && age >= this.liveDura) this.die();
    if (age < this.liveDura + this.dieDura) return true;
    this.rest();
    return false;
  }

  /** The emitter's acceleration counts beside the particle's own, which is the same: what is set there acts twice. */
  private move(passed: number): void {
    const { accel } = this._gener!;
    const x = accel.x + this.a.x;
    const y = accel.y + this.a.y;
    this.x += (this.v.x + 0.5 * x * passed) * passed;
    this.y += (this.v.y + 0.5 * y * passed) * passed;
    this.v.x += x * passed;
    this.v.y += y * passed;
  }

  private die(): void {
    const { dieMethod, dieChangeArgs } = this._gener!;
    this._dying = true;
    if (dieMethod) guard(undefined, dieMethod, this);
    if (dieChangeArgs) Tween.to<Change>(this as object as Change, dieChangeArgs, this.dieDura);
  }

  private rest(): void {
    this._dying = false;
    Tween.clearAll(this);
    Object.assign(this, this._before);
    this.removeSelf();
    Particle._idle.push(this);
  }

  /** The particle as it is now, as far as these properties go. */
  private read(properties: Change): Change {
    const own = this as object as Change;
    return Object.fromEntries(Object.keys(properties).map(name => [name, own[name]]));
  }
}
