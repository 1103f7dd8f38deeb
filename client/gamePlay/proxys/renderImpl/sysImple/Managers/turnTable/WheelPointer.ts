import type { Container } from "#engine/Container";
import { Tween } from "#engine/Tween";

const ROUND = 360;
const HALF = ROUND / 2;
/** The first slot's middle, and the way from one to the next. */
const [FIRST, STEP] = [25, 45];
/** Milliseconds: two fast rounds, each degree of the slower part, and the last half round. */
const pace = { fast: 720, degree: 1.5, last: 540 } as const;

/** The pointer of a wheel: fast rounds, a slower one, and a last half round to the slot that was won. It never turns back. */
export class WheelPointer {
  constructor(private readonly _picture: Container) {}

  reset(): void {
    Tween.clearAll(this._picture);
    this._picture.rotation = 0;
  }

  /** Stands still where it points now. */
  stop(): void {
    Tween.clearAll(this._picture);
    this._picture.rotation %= ROUND;
  }

  turnTo(slot: number, done: () => void): void {
    const picture = this._picture;
    const from = picture.rotation % ROUND;
    const way = (FIRST + STEP * slot - from + ROUND) % ROUND;
    const slow = way < HALF ? way + HALF : way - HALF;
    this.turn(from + 2 * ROUND, pace.fast, () => {
      picture.rotation = from;
      this.turn(from + slow, slow * pace.degree, () =>
        this.turn(from + slow + HALF, pace.last, () => {
          picture.rotation %= ROUND;
          done();
        }),
      );
    });
  }

  private turn(rotation: number, ms: number, done: () => void): void {
    Tween.to(this._picture, { rotation }, ms, { done });
  }
}
