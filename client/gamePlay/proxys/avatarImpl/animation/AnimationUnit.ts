import { ResType } from "#client/game/resource/utils/ResType";
import { Sprite } from "#client/simAPI/Sprite";
import { AnimationPack } from "./AnimationPack";

/** The atlas that shows a direction, and whether it is seen in a mirror. */
type View = readonly [atlas: number, mirrored: boolean];

/** Directions count clockwise from 0, away from the player, to 7. */
const fullViews: readonly View[] = [
  ...([0, 1, 2, 3, 4] as const).map(direction => [direction, false] as const),
  ...([3, 2, 1] as const).map(direction => [direction, true] as const),
];
/** Most effects are drawn in two directions only. */
const simpleViews: readonly View[] = [
  [1, true],
  [1, false],
  [3, false],
  [3, false],
  [3, false],
  [3, true],
  [1, true],
  [1, true],
];

/** Shows the picture of an effect that belongs to a moment and a direction. */
export class AnimationUnit extends Sprite {
  resType: ResType = ResType.EFFECT;
  private _mainId = "";
  private _motion = "";
  private _pack?: AnimationPack;

  changeMainId(id: string): void {
    if (id === this._mainId) return;
    this._mainId = id;
    if (this.onStage) this.takePack();
  }

  /** Shows with the next frame. */
  changeMotion(motion: string): void {
    this._motion = motion;
  }

  updateFrame(progress: number, dir: number, simple = true): void {
    if (!this.onStage || !this._pack) return;
    const [atlas, mirrored] = (simple ? simpleViews : fullViews)[dir];
    const frames = this._pack.getMotion(this._motion, this.resType, atlas).frms[atlas] ?? [];
    const frame = frames[Math.min(Math.floor(frames.length * progress), frames.length - 1)];
    this.bitmapData = frame?.texture;
    this.scaleX = mirrored ? -1 : 1;
    this.x = mirrored && frame ? frame.sourceWidth : 0;
  }

  private takePack(): void {
    if (this._mainId) this._pack = AnimationPack.getPack(this._mainId, this._pack);
    else this.leavePack();
  }

  private leavePack(): void {
    if (this._pack) AnimationPack.delPack(this._pack);
    this._pack = undefined;
  }

  protected override displayed(): void {
    this.takePack();
  }

  protected override undisplayed(): void {
    this.bitmapData = undefined;
    this.leavePack();
  }
}
