import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { ResType } from "#client/game/resource/utils/ResType";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { SimAPI } from "#client/simAPI/SimAPI";
import { Logger } from "#client/vudra/tools/log/Logger";
import { type PlayPosition, SkeletonPlayer } from "#engine/skeleton/SkeletonPlayer";
import type { SkeletonTemplate } from "#engine/skeleton/SkeletonTemplate";
import { type Timer, timer } from "#engine/Timer";
import { SkTplRef } from "./SkTplRef";

/**
 * A skeleton that is known by its id. It holds its file only while it is on the stage, and goes on where it stood when it
 * comes back. Events: "loaded" when the skeleton is there, "motionComplete" when a motion without a loop has ended.
 */
export class SkAnimation extends SkeletonPlayer {
  /** How long one run takes, in milliseconds; 0 leaves that to the file. */
  circleT = 0;

  private _resID = "";
  private _motion = "idle";
  private _loop = true;
  private _motionPlayed = false;
  private _motionFinished = true;
  /** When the motion was asked for. */
  private _motionStart = 0;
  private _playbackRate = 0;
  private _extPaused = false;
  private _tplRef?: SkTplRef;
  /** The place in the motion where the template was given back. */
  private _left?: PlayPosition;

  /** The clock of all skeletons: it follows the speed of the battle. */
  get timer(): Timer {
    return SimAPI.combatTimer;
  }

  protected override get clock(): Timer {
    return this.timer;
  }

  get url(): string {
    return getFullResUrl(ResType.AVATAR, this._resID, `${this._resID}.sk`);
  }

  get resID(): string {
    return this._resID;
  }
  set resID(value: string | number) {
    const id = String(value);
    if (id === this._resID) return;
    this.giveBack();
    this._resID = id;
    this._motionPlayed = false;
    this._left = undefined;
    this.resChanged();
    if (this.onStage) this.askTemplate();
  }

  /** Called when another skeleton was chosen. */
  protected resChanged(): void {}

  get motion(): string {
    return this._motion;
  }

  get loop(): boolean {
    return this._loop;
  }

  get motionFinished(): boolean {
    return this._motionFinished;
  }

  /** The time within the motion, by the file's own speed. */
  get curFrameT(): number {
    return this.currentTime;
  }

  /** How long the file makes a motion; 0 when there is no such motion, or no file yet. */
  getMotionOrigT(motion: string): number {
    return this.template?.motions.find(({ name }) => name === motion)?.duration ?? 0;
  }

  resRef(): SkTplRef | undefined {
    return this._tplRef;
  }

  /** Stands still from outside, whatever is played meanwhile. */
  get extPaused(): boolean {
    return this._extPaused;
  }
  set extPaused(value: boolean) {
    if (value === this._extPaused) return;
    this._extPaused = value;
    if (value) this.pause();
    else {
      this.resume();
      this.playMotion();
    }
  }

  playbackRate(rate: number): void {
    this._playbackRate = rate;
    this.speed = rate;
    this.cacheRate = Math.ceil(this.cachedFrames / rate);
  }

  /** Frames a second that are worth keeping at the file's own speed. */
  protected get cachedFrames(): number {
    return this.template?.rate ?? 0;
  }

  /** Plays another motion; the same one again only when it is forced. */
  changeMotion(motion: string, loop: boolean, force = false): void {
    if (!force && motion === this._motion && loop === this._loop) return;
    if (!loop) this._motionFinished = false;
    this.setMotion(motion, loop);
  }

  protected setMotion(motion: string, loop: boolean): void {
    this._motionPlayed = false;
    this._motion = motion;
    this._loop = loop;
    this._motionStart = timer.now;
    this.motionChanged();
    this.playMotion();
  }

  /** Called before another motion is played. */
  protected motionChanged(): void {}

  /** Plays the motion that was asked for, as soon as there is a skeleton that can. */
  private playMotion(): void {
    if (!this._motion || this._motionPlayed || !this.template || this._extPaused) return;
    this._motionPlayed = true;
    const index = this.template.motionIndex(this._motion);
    if (index < 0) return Logger.getMe().error(`动作不存在-》${this._resID}---${this._motion}`, this);
    const { duration } = this.template.motions[index];
    this.playbackRate(this.circleT ? duration / this.circleT : 1);
    // it ends when it would have ended, had the skeleton been there at once
    this.play(index, this._loop, true, this._loop ? 0 : timer.now - this._motionStart);
  }

  protected override ended(): void {
    this._motionFinished = true;
    timer.callLater(this, this.tellComplete);
  }

  private tellComplete(): void {
    this.event("motionComplete");
  }

  protected override displayed(): void {
    super.displayed();
    timer.callLater(this, this.stageChanged);
  }

  protected override undisplayed(): void {
    super.undisplayed();
    timer.callLater(this, this.stageChanged);
  }

  /** Coming and going within one frame is no change. */
  protected stageChanged(): void {
    if (this.onStage) this.askTemplate();
    else this.giveBack();
  }

  protected askTemplate(): void {
    if (this._tplRef || !StrTools.validResID(this._resID)) return;
    this._tplRef = SkTplRef.refTpl(this, this.url, this.takeTemplate);
  }

  private takeTemplate(template?: SkeletonTemplate): void {
    // it may have left, or changed to another skeleton, since it asked
    if (!this._tplRef || template?.url !== this.url) return;
    this.init(template);
    if (this._left && this._motionPlayed) this.goOn(this._left);
    else this.playMotion();
    this.event("loaded");
  }

  private goOn(position: PlayPosition): void {
    if (this._playbackRate) this.playbackRate(this._playbackRate);
    this.position = position;
    if (this._extPaused) this.pause();
  }

  private giveBack(): void {
    if (!this._tplRef) return;
    this._tplRef = undefined;
    if (this.template) this._left = this.position;
    this.init(undefined);
    SkTplRef.releaseTpl(this, this.url);
  }

  dispose(): void {
    this.giveBack();
  }

  override destroy(): void {
    super.destroy();
    this.giveBack();
  }
}
