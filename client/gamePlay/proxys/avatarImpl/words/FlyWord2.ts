/*
 * Starts a word 70 pixels above the given place and lifts it another 70 while it fades to half,
 * then disposes of it after 700 ms.
 */
import type { Container, Point } from "#engine/Container";
import { Tween } from "#engine/Tween";
import { FlyWord } from "./FlyWord";

const RISE = 70;

/** A word that rises. */
export class FlyWord2 extends FlyWord {
  constructor(
    private readonly _place: Readonly<Point>,
    text: string,
    font: string,
  ) {
    super(text, font);
  }

  protected override fly(): void {
    this.pos(this._place.x, this._place.y - RISE);
    Tween.to<Container>(this, { y: this.y - RISE, alpha: 0.5 }, 700, { owner: this, done: this.dispose });
  }
}
