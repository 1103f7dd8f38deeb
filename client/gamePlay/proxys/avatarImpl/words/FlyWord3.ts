/*
 * Runs three tweens in a chain, each started by the end of the one before: pop up, settle, slide
 * away. The word lives 50 + 100 + 1500 + 300 = 1950 ms and then disposes of itself.
 */
import type { Container, Point } from "#engine/Container";
import { Tween } from "#engine/Tween";
import { FlyWord } from "./FlyWord";

const HEIGHT = 180;
const SLIDE = 100;

/** A word that pops up over somebody, stays for a moment and slides away from whoever has hit. */
export class FlyWord3 extends FlyWord {
  constructor(
    private readonly _place: Readonly<Point>,
    text: string,
    font: string,
    private readonly _from: Readonly<Point>,
  ) {
    super(text, font);
  }

  protected override fly(): void {
    this.pos(this._place.x, this._place.y - HEIGHT);
    this.alpha = 0;
    Tween.to<Container>(this, { alpha: 1, scaleX: 1.5, scaleY: 1.5 }, 50, { owner: this, done: this.settle });
  }

  private settle(): void {
    Tween.to<Container>(this, { scaleX: 1, scaleY: 1 }, 100, { owner: this, done: this.slide });
  }

  private slide(): void {
    // Worked out before the delay of 1500 ms, not after it. With equal x the sign is 0 and the
    // word fades where it is.
    const x = this.x + SLIDE * Math.sign(this._place.x - this._from.x);
    Tween.to<Container>(this, { x, alpha: 0 }, 300, { delay: 1500, owner: this, done: this.dispose });
  }
}
