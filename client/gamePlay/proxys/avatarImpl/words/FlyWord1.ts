/*
 * Shrinks a word onto the place of the hit, then sends it along a parabola while it fades, and
 * disposes of it. `fly` fixes start and speed, `flyOff` the shape of the arc, and `follow` works
 * out each position from the time since `flyOff`, so uneven frames don't bend the path.
 */
import { MyMath } from "#client/game/acg/render/sysTools/utils/MyMath";
import type { Container, Point } from "#engine/Container";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { FlyWord } from "./FlyWord";

const SPREAD = 10;
const FLIGHT_TIME = 600;

const spread = (): number => Math.floor(Math.random() * SPREAD);

/** A word that bursts out and flies aside in an arc, away from whoever has hit. */
export class FlyWord1 extends FlyWord {
  private _startX = 0;
  private _startY = 0;
  private _startTime = 0;
  /** Pixels a second; below 0 to the left. */
  private _speed = 0;
  /** How flat the arc is, and how steeply it begins. */
  private _flatness = 0;
  private _rise = 0;

  constructor(
    private readonly _from: Readonly<Point> | undefined,
    private readonly _hit: Readonly<Point>,
    text: string,
    font: string,
    private readonly _size = 1,
  ) {
    super(text, font);
  }

  protected override fly(): void {
    const aside = this.findSide();
    this._startX = this._hit.x + aside;
    this._startY = this._hit.y - spread();
    this._speed = MyMath.getRandomInt(60, 70) * (aside < 0 ? -1 : 1);
    this.pos(this._startX, this._startY).scale(3 * this._size);
    this.growTo(0.75, 150, this.flyOff);
  }

  /**
   * With a hitter the offset is 1 to 5.5 pixels away from him, never 0; without one it is -4 to 5.
   * Its sign also sets the direction of flight.
   */
  private findSide(): number {
    if (!this._from) return SPREAD / 2 - spread();
    const aside = spread() / 2 + 1;
    return this._from.x < this._hit.x ? aside : -aside;
  }

  private growTo(share: number, ms: number, done?: () => void): void {
    const scale = share * this._size;
    Tween.to<Container>(this, { scaleX: scale, scaleY: scale }, ms, { owner: this, done });
  }

  private flyOff(): void {
    this._startTime = timer.now;
    this._flatness = MyMath.getRandomInt(8, 10);
    // Puts the top at a third of the way: speed 60 and flatness 8 give 1.5, so the word peaks
    // after 12 of 36 pixels.
    this._rise = (this._speed * FLIGHT_TIME) / 1000 / 3 / this._flatness;
    this.growTo(1.2, 200);
    // Without `replace: false` this tween would end the growth started just above.
    const flight = { owner: this, step: this.follow, done: this.dispose, replace: false };
    Tween.to<Container>(this, { alpha: 0.5 }, FLIGHT_TIME, flight);
  }

  private follow(): void {
    const way = ((timer.now - this._startTime) / 1000) * this._speed;
    this.x = this._startX + way;
    this.y = this._startY + way ** 2 / this._flatness / 2 - this._rise * way;
  }
}
