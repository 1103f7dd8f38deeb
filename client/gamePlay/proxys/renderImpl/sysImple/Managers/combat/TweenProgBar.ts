/*
 * Keeps a fainter copy of the fill behind it, which shrinks slowly after a loss while the fill
 * takes its new width at once.
 */
import { ProgressBar } from "#engine/controls/ProgressBar";
import { Picture } from "#engine/Picture";
import { Tween } from "#engine/Tween";
import { SysRef } from "#sys/SysRef";

const TRAIL = { alpha: 0.6, ms: 500 };

/** A bar whose loss trails behind. */
export class TweenProgBar extends ProgressBar {
  /** Whether the bar trails. */
  tween = true;
  private readonly _trail = new Picture();

  override get sizeGrid(): string | undefined {
    return super.sizeGrid;
  }
  override set sizeGrid(value: string | undefined) {
    this._trail.sizeGrid = value;
    super.sizeGrid = value;
  }

  protected override skinChanged(): void {
    super.skinChanged();
    // Index 0 puts the trail beneath the fill, so only the lost part shows; a later change of skin
    // finds it already there.
    if (!this._trail.parent) this.addChildAt(this._trail, 0);
    this._trail.skin = this.fill.skin;
    this._trail.alpha = TRAIL.alpha;
  }

  protected override changeValue(): void {
    // Must be read before the super call sets the new width, or a loss could not be told from a
    // gain.
    const before = this.fill.width;
    super.changeValue();
    const { width, height } = this.fill;
    // Stops a trail still running towards an older width, which would otherwise work against the
    // new one.
    Tween.clearAll(this._trail);
    this._trail.height = height;
    if (width < before && this.tween && isFighting()) Tween.to<Picture>(this._trail, { width }, TRAIL.ms);
    else this._trail.width = width;
  }
}

/** Before the first round all bars take their places at once. */
const isFighting = (): boolean => (SysRef.combatChlgManager?.curField?.curRound ?? 0) > 0;
