import { Container } from "../Container";
import type { Painter, SkeletonView } from "../Painter";
import { type Timer, timer } from "../Timer";
import type { Motion } from "./SkeletonData";
import type { SkeletonTemplate } from "./SkeletonTemplate";

/** Where a player stands within its motion; a new player can take it over. */
export interface PlayPosition {
  motion: number;
  time: number;
  loop: boolean;
  playing: boolean;
}

/**
 * Plays the motions of a template. Its origin is the skeleton's: feet or centre, as the file has it.
 * Events: "stopped" when a single run ended or `stop` was called, "label" with a mark's name.
 */
export class SkeletonPlayer extends Container {
  declare protected _view?: SkeletonView;
  /** How much faster than the file it plays. */
  speed = 1;
  /** Frames a second that the game wants kept; a hint. */
  cacheRate = 0;

  private _index = -1;
  private _time = 0;
  private _looping = false;
  private _playing = false;
  private _paused = false;
  private _tint = 0xffffff;
  private _holding?: SkeletonTemplate;

  constructor(
    private _template?: SkeletonTemplate,
    /** 2 is worked out for this player alone, 0 is shared; both look the same. */
    protected _mode = 0,
  ) {
    super();
  }

  /** The clock it plays on. */
  protected get clock(): Timer {
    return timer;
  }

  get template(): SkeletonTemplate | undefined {
    return this._template;
  }

  /** Takes a template, or none. */
  init(template: SkeletonTemplate | undefined, mode = this._mode): void {
    this._mode = mode;
    if (template === this._template) return;
    this.letGo();
    this._template = template;
    this._index = -1;
    this._playing = false;
    if (this.onStage) this.hold();
    this._view?.dress(template);
  }

  /** Starts a motion by its name or index. One that is playing goes on unless `force` is set. */
  play(motion: string | number, loop = true, force = true, startTime = 0): void {
    const index = typeof motion === "string" ? (this._template?.motionIndex(motion) ?? -1) : motion;
    if (!this._template?.motions[index]) return;
    if (!force && this._playing && index === this._index && loop === this._looping) return;
    this._index = index;
    this._looping = loop;
    this._time = startTime * this.speed;
    this._playing = true;
    this._paused = false;
    this.follow();
    this.pose();
  }

  /** Ends the motion where it is. */
  stop(): void {
    if (!this._playing) return;
    this._playing = false;
    this.follow();
    this.ended();
    this.event("stopped");
  }

  /** Called when a single run is over, or was stopped. */
  protected ended(): void {}

  pause(): void {
    this._paused = true;
    this.follow();
  }

  resume(): void {
    this._paused = false;
    this.follow();
  }

  get playing(): boolean {
    return this._playing && !this._paused;
  }

  /** Milliseconds within the motion, by the file's own speed. */
  get currentTime(): number {
    return this._time;
  }

  get motionPlayed(): Motion | undefined {
    return this._template?.motions[this._index];
  }

  get position(): PlayPosition {
    return { motion: this._index, time: this._time, loop: this._looping, playing: this._playing };
  }

  /** Goes on where another player, or this one before, had stopped. */
  set position({ motion, time, loop, playing }: PlayPosition) {
    if (!this._template?.motions[motion]) return;
    this._index = motion;
    this._time = time;
    this._looping = loop;
    this._playing = playing;
    this.follow();
    this.pose();
  }

  get tint() {
    return this._tint;
  }
  set tint(value: number) {
    this._tint = value;
    this._view?.tintBy(value);
  }

  /** Runs with the frames only while there is something to move. */
  private follow(): void {
    if (this.playing && this.onStage) {
      if (!this.clock.has(this, this.step)) this.clock.frameLoop(1, this, this.step);
    } else this.clock.clear(this, this.step);
  }

  private step(): void {
    const motion = this.motionPlayed;
    if (!motion) return;
    const before = this._time;
    this._time += this.clock.delta * this.speed;
    const over = this._time >= motion.duration;
    this.tellMarks(motion, before, this._time);
    if (over && this._looping) {
      this._time %= motion.duration || 1;
      this.tellMarks(motion, -1, this._time);
    } else if (over) this._time = motion.duration;
    if (this.visible) this.pose();
    if (over && !this._looping) this.stop();
  }

  private tellMarks(motion: Motion, from: number, to: number): void {
    if (!motion.marks) return;
    for (const mark of motion.marks) if (mark.time > from && mark.time <= to) this.event("label", { name: mark.name });
  }

  private pose(): void {
    const motion = this.motionPlayed;
    if (!this._view || !this._template || !motion) return;
    const baked = this._template.baked(motion);
    this._view.pose(baked, motion.duration ? (this._time / motion.duration) * (baked.frames - 1) : 0);
  }

  protected override makeView(painter: Painter): SkeletonView {
    return painter.skeleton();
  }

  protected override showAll(): void {
    super.showAll();
    this._view?.dress(this._template);
    if (this._tint !== 0xffffff) this._view?.tintBy(this._tint);
    this.pose();
  }

  protected override visibleChanged(): void {
    if (this.visible) this.pose();
  }

  protected override displayed(): void {
    this.hold();
    this.follow();
    this.pose();
  }

  protected override undisplayed(): void {
    this.letGo();
    this.follow();
  }

  override destroy(): void {
    this.clock.clear(this, this.step);
    super.destroy();
    this.letGo();
    this._template = undefined;
  }

  private hold(): void {
    if (this._holding || !this._template) return;
    this._holding = this._template;
    for (const part of this._template.parts) part.hold();
  }

  private letGo(): void {
    for (const part of this._holding?.parts ?? []) part.release();
    this._holding = undefined;
  }
}
