import { Sprite } from "#client/simAPI/Sprite";
import { timer, wallClock } from "#engine/Timer";

const USUAL_CYCLE = 1000;

/** Something that shows pictures in turn. It knows how far it is; subclasses draw what belongs to that. */
export class AnimationBase extends Sprite {
  loop = true;
  private _cycleTime = USUAL_CYCLE;
  private _cycleScale = 1;
  private _progress = 0;
  private _startTime = 0;
  private _isPlaying = false;

  setUp(): void {
    this.init();
  }

  /** Called once it is made. */
  init(): void {}
  /** Called in each frame while it plays on the stage. */
  updateFrame(): void {}
  /** Called at the end of a single run. */
  loopComplete(): void {}

  /** Plays from a share of the run on. */
  play(start = 0, loop = true): void {
    this.loop = loop;
    this._isPlaying = true;
    this._progress = start;
    this.restart();
    this.follow();
  }

  stop(): void {
    this._isPlaying = false;
    this.follow();
  }

  dispose(): void {
    this.stop();
    this.destroy();
  }

  get isPlaying(): boolean {
    return this._isPlaying;
  }

  /** Milliseconds since it began. */
  get pastTime(): number {
    return wallClock() - this._startTime;
  }

  /** Milliseconds of one run. */
  get cycleTime(): number {
    return this._cycleTime;
  }
  set cycleTime(value: number) {
    if (!(value > 0) || value === this._cycleTime) return;
    this._cycleTime = value;
    this.restart();
  }

  /** What the time of a run is multiplied by. */
  get cycleScale(): number {
    return this._cycleScale;
  }
  set cycleScale(value: number) {
    this._cycleScale = value;
    this.restart();
  }

  /** The share of the run that has passed. */
  get progress(): number {
    return this._progress;
  }
  set progress(value: number) {
    if (!(value >= 0)) return;
    this._progress = value;
    this.restart();
  }

  private get runTime(): number {
    return this._cycleTime * this._cycleScale;
  }

  /** Moves the start so that it stands where it stood. */
  private restart(): void {
    this._startTime = wallClock() - this._progress * this.runTime;
  }

  private follow(): void {
    if (!this._isPlaying || !this.onStage) timer.clear(this, this.step);
    else if (!timer.has(this, this.step)) timer.frameLoop(1, this, this.step);
  }

  private step(): void {
    const runs = this.pastTime / this.runTime;
    if (runs >= 1 && !this.loop) {
      this.stop();
      return this.loopComplete();
    }
    this._progress = runs % 1;
    this.updateFrame();
  }

  protected override displayed(): void {
    this.follow();
  }

  protected override undisplayed(): void {
    this.follow();
  }
}
