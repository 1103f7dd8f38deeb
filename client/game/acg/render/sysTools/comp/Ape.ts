/*
 * Ties a resource reference to the time an image spends on the stage. Entering leads from
 * `displayed` through `_onAdded` to `checkLoadRes`, which asks the type's task for the id and
 * clip; leaving leads from `undisplayed` through `_onRemove` to `checkClearRef`, which gives up
 * the reference under the same id and clip. Subclasses change the timing by overriding these
 * hooks.
 */
import type { LoaderArgs } from "#client/game/resource/loader/impl/LoaderArgs";
import { LoaderTask } from "#client/game/resource/loader/impl/LoaderTask";
import type { ResType } from "#client/game/resource/utils/ResType";
import { Image } from "./Image";

/** An image that shows one resource of a type: it loads it on the stage, and leaves it when it leaves. Event "loaded". */
export abstract class Ape extends Image {
  protected _task: LoaderTask;

  constructor(
    protected _resType: ResType,
    protected _resID = "",
    protected _resClip = "",
  ) {
    if (new.target === Ape) throw new Error("the class was Abstract!");
    super();
    this._task = LoaderTask.getTask(_resType);
  }

  get resID(): string {
    return this._resID;
  }

  get resClip(): string {
    return this._resClip;
  }

  get task(): LoaderTask {
    return this._task;
  }

  get resType(): ResType {
    return this._resType;
  }
  /**
   * Swaps the task without releasing or loading anything. A reference held under the old type must
   * be given up first, while `task` is still the old one, as `IconApe.baseUI` does.
   */
  set resType(value: ResType) {
    if (value === this._resType) return;
    this._resType = value;
    this._task = LoaderTask.getTask(value);
  }

  protected override displayed(): void {
    super.displayed();
    this._onAdded();
  }

  protected override undisplayed(): void {
    super.undisplayed();
    this._onRemove();
  }

  protected _onAdded(): void {
    this.checkLoadRes();
  }

  protected _onRemove(): void {
    this.checkClearRef();
  }

  checkLoadRes(): void {
    if (this.onStage) this._task.run(this._resID, this.resLoaded, this, this._resClip, undefined, true);
  }

  resLoaded(_resource: unknown, args: LoaderArgs): void {
    this.event("loaded", args);
  }

  checkClearRef(): void {
    if (!this.onStage) this._task.clearRefOnce(this, this._resID, this._resClip);
  }
}
