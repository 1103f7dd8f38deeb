import { MyMath } from "#client/game/acg/render/sysTools/utils/MyMath";
import type { Point } from "#engine/Container";
import { timer, wallClock } from "#engine/Timer";
import { EffectManager } from "./EffectManager";
import { showSkillEffect } from "./showSkillEffect";

const SKILL = 10100;
/** Of all casters together. */
const LEAST_PAUSE = 500;
/** Of the casts of one caster, every third bursts. */
const ROUND = 3;

const WAVES = [5, 155, 305];
const SIDES = [-30, 0, 30];
const FIRST_DISTANCE = 130;
const WAVE_DISTANCE = 90;
const CYCLE = 800;

/** Three waves of spikes, which run from the caster towards the target. */
export class SkillEffect10100 {
  private static _last = Number.NEGATIVE_INFINITY;
  private static readonly _casts = new Map<number, number>();

  /** Bursts in the place of the usual effect; false when that is to be shown. */
  static play(
    skillId: number,
    effectId: string,
    motion: string,
    caster: Readonly<Point> | undefined,
    target: Readonly<Point> | undefined,
    casterId: number,
  ): boolean {
    if (skillId !== SKILL || effectId !== "43018" || motion !== "start") return false;
    if (wallClock() - SkillEffect10100._last < LEAST_PAUSE) return false;
    const cast = SkillEffect10100._casts.get(casterId) ?? 0;
    SkillEffect10100._casts.set(casterId, (cast + 1) % ROUND);
    if (cast) return false;
    SkillEffect10100._last = wallClock();
    if (caster && target)
      SkillEffect10100.burst({ x: caster.x, y: caster.y }, MyMath.getRadianByTwoPoint(caster, target));
    return true;
  }

  private static burst(from: Point, angle: number): void {
    for (const [wave, delay] of WAVES.entries())
      timer.once(delay, from, SkillEffect10100.showWave, [from, angle, FIRST_DISTANCE + WAVE_DISTANCE * wave], false);
  }

  private static showWave(from: Point, angle: number, distance: number): void {
    for (const side of SIDES) {
      const direction = angle + (side * Math.PI) / 180;
      const effect = EffectManager.getEffect("215", "start", false, CYCLE);
      effect.pos(from.x + distance * Math.cos(direction), from.y + distance * Math.sin(direction));
      showSkillEffect(effect);
    }
  }
}
