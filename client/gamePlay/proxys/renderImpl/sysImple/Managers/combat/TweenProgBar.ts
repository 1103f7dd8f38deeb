import { ProgressBar } from "#engine/controls/ProgressBar";

/** A bar whose loss trails behind. */
export class TweenProgBar extends ProgressBar {
  /** Whether it trails. */
  tween = true;
}
