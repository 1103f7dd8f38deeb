import { SimAPI } from "#client/simAPI/SimAPI";
import { Tween, type TweenOptions } from "#engine/Tween";

type Options = Omit<TweenOptions, "timer">;

/**
 * The tween of everything that moves in a battle. It runs on the battle's clock, so speed and pause hold for it and for the
 * wait before it. Several may move one thing at a time, unless `replace` is set.
 */
export class CombatTween {
  /** From the present values to the given ones. */
  static to<T extends object>(
    target: T,
    values: Partial<Record<keyof T, number>>,
    ms: number,
    options?: Options,
  ): Tween {
    return Tween.to(CombatTween.check(target), values, ms, CombatTween.inBattle(options));
  }

  /** From the given values to the present ones. */
  static from<T extends object>(
    target: T,
    values: Partial<Record<keyof T, number>>,
    ms: number,
    options?: Options,
  ): Tween {
    return Tween.from(CombatTween.check(target), values, ms, CombatTween.inBattle(options));
  }

  /** Ends all battle tweens of a target where they are, without calling their handlers. */
  static clearAll(target: object): void {
    Tween.clearAll(target, SimAPI.combatTimer);
  }

  private static check<T extends object>(target: T): T {
    if (!target) throw new Error("Tween:target is null");
    return target;
  }

  private static inBattle(options?: Options): TweenOptions {
    return { replace: false, ...options, timer: SimAPI.combatTimer };
  }
}
