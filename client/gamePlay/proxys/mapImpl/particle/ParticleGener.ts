import { SimAPI, type TimeHandle } from "#client/simAPI/SimAPI";
import type { Container, Point } from "#engine/Container";
import type { Rect } from "#engine/Painter";
import type { Texture } from "#engine/Texture";
import { timer } from "#engine/Timer";
import { type Change, Particle } from "./Particle";
import { ParticleEmitType } from "./ParticleEmitType";
import { readPixels } from "./pixels";

/** How often a filled pixel is looked for; some pictures have none. */
const MOST_TRIES = 1000;
const toRadians = Math.PI / 180;

/**
 * Emits particles in batches, at random intervals, from a place on a container. Times are in milliseconds; a range is a
 * point with its least value as x and its greatest as y.
 */
export class ParticleGener {
  private static _running: ParticleGener[] = [];

  /** `ParticleEmitType.CUSTOM`: where particles begin, on the container. */
  emitRect: Rect = { x: 0, y: 0, width: 50, height: 50 };
  /** Particles of a batch, and the time between two. */
  emitNum = 20;
  emitInterv: Point = { x: 500, y: 1000 };
  /** How long particles live before they start dying, and how long that takes. */
  liveDura: Point = { x: 1000, y: 5000 };
  dieDura: Point = { x: 500, y: 1000 };
  /** In pixels for each millisecond, and in degrees from the right, clockwise. */
  emitSpeed: Point = { x: 0.01, y: 0.05 };
  emitAngle: Point = { x: 0, y: 360 };
  /** Dying particles go on moving. */
  dieMoving = false;
  /** What particles become during their life, and while they die. */
  liveChangeArgs?: Change;
  dieChangeArgs?: Change;

  /** Makes what is seen of a particle; without it none is emitted. */
  resGenMethod?: (particle: Particle) => Container;
  emitMethod?: (particle: Particle) => void;
  dieMethod?: (particle: Particle) => void;

  /** The acceleration and the gravity in one; all its particles read this object. */
  readonly accel: Point = { x: 0, y: 0 };
  private _a: Point = { x: 0, y: 0 };
  private _g = 0.001;
  private _emitType: number = ParticleEmitType.POINT;
  private _emitArea?: Container & { texture?: Texture };
  private _pixels?: ImageData;
  /** Where the last particle began. */
  private _place: Point;
  private _nextTime = 0;
  private _restart?: TimeHandle;

  /** @param emitObj shows the particles in place of the first container */
  constructor(
    public attachObj: Container,
    public attachX = 0,
    public attachY = 0,
    public emitObj?: Container,
  ) {
    this._place = { x: attachX, y: attachY };
    this.setAccel();
  }

  /** An acceleration as its size and its direction in degrees. */
  get a(): Point {
    return this._a;
  }
  set a(value: Point) {
    this._a = value;
    this.setAccel();
  }

  get g(): number {
    return this._g;
  }
  set g(value: number) {
    this._g = value;
    this.setAccel();
  }

  private setAccel(): void {
    this.accel.x = this._a.x * Math.cos(this._a.y * toRadians);
    this.accel.y = this._a.x * Math.sin(this._a.y * toRadians) + this._g;
  }

  /** One of `ParticleEmitType`. */
  get emitType(): number {
    return this._emitType;
  }
  set emitType(value: number) {
    this._emitType = value;
    if (value === ParticleEmitType.POINT) this._place = { x: this.attachX, y: this.attachY };
  }

  /** `ParticleEmitType.CUSTOM_VISIBLE`: the picture on which particles begin, as it is when it is set. */
  get emitArea(): (Container & { texture?: Texture }) | undefined {
    return this._emitArea;
  }
  set emitArea(value: (Container & { texture?: Texture }) | undefined) {
    this._emitArea = value;
    this._pixels = readPixels(value?.texture);
  }

  // ---- when

  private get isRunning(): boolean {
    return ParticleGener._running.includes(this);
  }

  start(): void {
    if (this.isRunning) return;
    SimAPI.clearTimeout(this._restart);
    ParticleGener._running.push(this);
    this.emitBatch(timer.now);
  }

  /** Particles that are out live on. */
  stop(): void {
    ParticleGener._running = ParticleGener._running.filter(gener => gener !== this);
  }

  /** Stops for a while. */
  suspend(ms: number): void {
    this.stop();
    SimAPI.clearTimeout(this._restart);
    this._restart = SimAPI.setTimeout(() => this.start(), ms);
  }

  /** Lets every running emitter emit whose time has come. */
  static updateInstances(now: number): void {
    for (const gener of ParticleGener._running) {
      if (gener.attachObj.destroyed) gener.stop();
      else if (now >= gener._nextTime) gener.emitBatch(now);
    }
  }

  private emitBatch(now: number): void {
    this._nextTime = now + within(this.emitInterv);
    if (this.resGenMethod) for (let i = 0; i < this.emitNum; i++) this.emitOne(now, this.resGenMethod);
  }

  private emitOne(now: number, makeRes: (particle: Particle) => Container): void {
    const particle = Particle.genInstance();
    particle.mouseEnabled = false;
    particle.gener = this;
    this._place = this.findPlace() ?? this._place;
    particle.pos(this._place.x, this._place.y);
    const angle = within(this.emitAngle) * toRadians;
    const speed = within(this.emitSpeed);
    particle.v.x = speed * Math.cos(angle);
    particle.v.y = speed * Math.sin(angle);
    particle.a = this.accel;
    particle.liveDura = wholeWithin(this.liveDura);
    particle.dieDura = wholeWithin(this.dieDura);
    particle.res ??= makeRes(particle);
    (this.emitObj ?? this.attachObj).addChild(particle);
    particle.emit(now);
  }

  // ---- where

  /** Where the next particle begins, on the container that shows it; nothing leaves it where the last one began. */
  private findPlace(): Point | undefined {
    const { emitObj, attachObj } = this;
    switch (this._emitType) {
      case ParticleEmitType.POINT:
        return move({ x: this.attachX, y: this.attachY }, attachObj, emitObj);
      case ParticleEmitType.CUSTOM: {
        const { x, y, width, height } = this.emitRect;
        return move({ x: x + wholeUpTo(width), y: y + wholeUpTo(height) }, attachObj, emitObj);
      }
      case ParticleEmitType.CUSTOM_VISIBLE: {
        const pixel = this._emitArea && this.findPixel(this._emitArea);
        return pixel && move(pixel, this._emitArea!, emitObj ?? attachObj);
      }
    }
  }

  /** A random point of the picture where something is seen. */
  private findPixel({ width, height }: Container): Point | undefined {
    const pixels = this._pixels;
    if (width <= 0 || height <= 0) return undefined;
    for (let i = 0; i < MOST_TRIES; i++) {
      const x = wholeUpTo(width);
      const y = wholeUpTo(height);
      if (!pixels || pixels.data[4 * (x + y * pixels.width)]) return { x, y };
    }
  }
}

/** The same point in another container's space. */
const move = (point: Point, from: Container, to?: Container): Point =>
  to && to !== from ? to.fromOther(from, point) : point;

const within = ({ x, y }: Point): number => x + Math.random() * (y - x);
const wholeWithin = ({ x, y }: Point): number => Math.floor(Math.random() * (y - x + 1) + x);
const wholeUpTo = (most: number): number => Math.floor(Math.random() * (most + 1));
