import { SimAPI } from "#client/simAPI/SimAPI";
import type { Point } from "#engine/Container";
import { type Ease, ease } from "#engine/ease";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";

interface Shake {
  origX: number;
  origY: number;
  tween: Tween;
}

/** Shakes things, and moves them back and forth without end. */
export class YYTween {
  private static readonly _shakeDic = new WeakMap<Point, Shake>();

  /** Pushes a thing by the offset and lets it swing back; in a battle at the battle's speed. */
  static shake(target: Point, offX: number, offY: number, time: number, onCombatClock = false): void {
    YYTween.stopShake(target);
    const { x: origX, y: origY } = target;
    const clock = onCombatClock ? SimAPI.combatTimer : timer;
    const move = (x: number, y: number, ms: number, way: Ease, done: () => void) => {
      const tween = Tween.to(target, { x, y }, ms, { ease: way, done, timer: clock, replace: false });
      YYTween._shakeDic.set(target, { origX, origY, tween });
    };
    move(origX + offX, origY + offY, time * 0.1, ease.expoOut, () =>
      move(origX, origY, time * 0.9, ease.elasticOut, () => YYTween._shakeDic.delete(target)),
    );
  }

  /** Ends a shake and puts the thing back. */
  static stopShake(target: Point): void {
    const shake = YYTween._shakeDic.get(target);
    if (!shake) return;
    shake.tween.clear();
    target.x = shake.origX;
    target.y = shake.origY;
    YYTween._shakeDic.delete(target);
  }

  /**
   * Moves values to new ones and back, again and again until the target's tweens are cleared; with `restart` it jumps
   * back instead. Each way takes `time`; before the way there it waits `delay`.
   */
  static to<T extends object>(
    target: T,
    values: Partial<Record<keyof T, number>>,
    time: number,
    easeThere?: Ease,
    easeBack?: Ease,
    replace = true,
    delay = 0,
    restart = false,
  ): void {
    const start: typeof values = {};
    for (const key in values) start[key] = Number(target[key]);
    // a way that takes no time would never let go
    const ms = Math.max(time, 1);
    const goThere = () =>
      Tween.to(target, values, ms, { ease: easeThere, replace, delay, done: restart ? jump : goBack });
    const goBack = () => Tween.to(target, start, ms, { ease: easeBack, replace, done: goThere });
    const jump = () => {
      Object.assign(target, start);
      goThere();
    };
    goThere();
  }
}
