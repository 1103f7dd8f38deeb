/*
 * Plays the effects of one moment of a skill at a time. playerSkill picks the method by the
 * moment's type; that method looks up caster and target by temporary id, splits the effect's name
 * into effect and motion, and gives most of what it creates to showSkillEffect. Flights and the
 * hits of fellows may finish later through a timer. Roles that have left the map usually mean that
 * nothing is shown.
 */
import { MyMath } from "#client/game/acg/render/sysTools/utils/MyMath";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { BalanceType } from "#client/gamePlay/proxys/logicImpl/types/BalanceType";
import type { Point } from "#engine/Container";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { AvatarScene } from "./AvatarScene";
import { ParticleEffectManager } from "./effect/ParticleEffectManager";
import { RoleBaseEffect } from "./effect/RoleBaseEffect";
import { RoleBeatenEffect } from "./effect/RoleBeatenEffect";
import { RoleToPointEffect } from "./effect/RoleToPointEffect";
import { RoleToRoleEffect } from "./effect/RoleToRoleEffect";
import { SkillEffect10100 } from "./effect/SkillEffect10100";
import { SkillEffect110500 } from "./effect/SkillEffect110500";
import { showSkillEffect } from "./effect/showSkillEffect";
import { splitEffect } from "./role/splitEffect";
import { FlyWordManager } from "./words/FlyWordManager";

/** What a skill's row says of its effects on the world map, each "<effect>-<motion>". "0" and nothing mean none. */
interface ShownSkill {
  readonly id: number;
  readonly castEffect?: string;
  /** Take turns from cast to cast. */
  readonly castEffectArr?: readonly string[];
  readonly castEffOnCaster?: number;
  /** 1 turns the effect to where the caster looks. */
  readonly castDir?: number;
  /** Milliseconds until something flies. */
  readonly castMotionTime?: number;
  readonly flyEffect?: string;
  readonly beatenEffect?: string;
  readonly beatenEffectNeedDir?: number;
  readonly explodeEffect?: string;
  /** Shows it where the target is hit, not at its feet. */
  readonly explodeOnTarget?: number;
  readonly xMirror?: number;
}

/** One moment of a skill. Roles go by their temporary ids, 0 for none. */
export interface SkillMoment {
  /** Which moment it is; the place of its show in `moments`. */
  dwType: number;
  dwCasterId: number;
  dwTargetId: number;
  /** -1 for where the caster looks. */
  dwDir?: number;
  /**
   * Where a flight without a target goes, and where an explosion is placed; without it no
   * explosion is shown.
   */
  targetPos?: Point;
  effectId?: string;
  skillInfo: ShownSkill;
  targetResHp?: number;
  targetMaxHp?: number;
  targetDamage?: number;
}

const RUSH = 110500;
const FELLOW_EFFECT = "40066";
const FELLOW_HIT_TIME = 300;

/**
 * Asks for the scene at each call, so this module can be loaded before the scene is made.
 */
const roleOf = (tmpId: number) => AvatarScene.getInstance().getRole(tmpId);

/** Shows the effects of skills on the world map: what the caster does, what flies, and what hits. */
export class SkillShow {
  /**
   * The order is the meaning of dwType: 0 casts, 1 flies, up to 5 for a fellow's hit. The methods
   * are stored unbound, which is why playerSkill has to pass `this` through call.
   */
  private readonly _moments = [this.cast, this.fly, this.beat, this.explode, this.bleed, this.hitByFellow];

  playerSkill(moment: SkillMoment): void {
    // Hiding skills drops the whole moment, with the word of a fellow's hit too. A type outside
    // the list does nothing. Timers that already run aren't stopped by it.
    if (!AvatarScene.hideSkill) this._moments[moment.dwType]?.call(this, moment);
  }

  private cast({ dwCasterId, dwTargetId, dwDir = -1, skillInfo }: SkillMoment): void {
    const { id, castEffect = "", castEffectArr, castEffOnCaster, castDir } = skillInfo;
    const caster = roleOf(dwCasterId);
    // castEffect has to be valid even if castEffectArr then takes its place.
    if (!caster || !StrTools.validResID(castEffect)) return;
    const effects = castEffectArr?.length ? castEffectArr : [castEffect];
    // The count of casts wraps around the list: with three effects, a count of 4 picks index 1.
    const [effect, motion] = splitEffect(effects[caster.skills.getSkillMotionCount(id) % effects.length]);
    const target = roleOf(dwTargetId);
    // Special shows come first, and the first that takes the cast ends it. The plain effect below
    // is for casts that none of them took.
    if (ParticleEffectManager.play(effect, motion, caster)) return;
    if (id === RUSH) return void create(SkillEffect110500, caster, target, effect, motion);
    if (SkillEffect10100.play(id, effect, motion, caster, target, dwCasterId)) return;
    const shown = create(RoleBaseEffect, caster, effect, motion, Boolean(castEffOnCaster));
    // A moment without dwDir counts as -1 and so uses the direction the caster has now.
    if (castDir === 1) shown.changeDir(dwDir === -1 ? caster.dir : dwDir, true);
    showSkillEffect(shown);
  }

  private fly(moment: SkillMoment): void {
    const { castMotionTime, flyEffect } = moment.skillInfo;
    if (!StrTools.validResID(flyEffect)) return;
    // The roles are looked up only in shoot, after the wait, so a caster who left meanwhile shoots
    // nothing.
    if (castMotionTime) timer.once(castMotionTime, moment, () => this.shoot(moment));
    else this.shoot(moment);
  }

  private shoot({ dwCasterId, dwTargetId, targetPos, skillInfo }: SkillMoment): void {
    const [effect, motion] = splitEffect(skillInfo.flyEffect);
    const caster = roleOf(dwCasterId);
    const target = roleOf(dwTargetId);
    if (!caster) return;
    // Only id 0 means a flight to a point. If a target was named but is gone, nothing flies, not
    // even to targetPos.
    if (!dwTargetId) showSkillEffect(create(RoleToPointEffect, caster, targetPos, effect, motion));
    else if (target) showSkillEffect(create(RoleToRoleEffect, caster, target, effect, motion));
  }

  private beat({ dwCasterId, dwTargetId, skillInfo }: SkillMoment): void {
    const [effect, motion] = splitEffect(skillInfo.beatenEffect);
    const caster = roleOf(dwCasterId);
    const target = roleOf(dwTargetId);
    // The caster is needed only for an effect that must be turned; others show without him.
    if (!effect || !target || (skillInfo.beatenEffectNeedDir && !caster)) return;
    const shown = create(RoleBeatenEffect, target, effect, motion, false);
    if (skillInfo.beatenEffectNeedDir && caster) shown.rotation = MyMath.getSimilarAngleByTwoPoint(caster, target);
    showSkillEffect(shown);
  }

  private explode({ dwCasterId, dwTargetId, targetPos, skillInfo }: SkillMoment): void {
    const [effect, motion] = splitEffect(skillInfo.explodeEffect);
    const caster = roleOf(dwCasterId);
    const target = roleOf(dwTargetId);
    if (!effect || !caster || !targetPos) return;
    // Without a target the effect belongs to the caster, but it's still placed at targetPos.
    const shown = create(RoleBaseEffect, target ?? caster, effect, motion, false);
    if (skillInfo.xMirror && caster.x > targetPos.x) shown.scaleX = -1;
    // The anchor is added to y: with targetPos.y at 300 and an anchor of -60 the effect stands at
    // 240.
    const lift = skillInfo.explodeOnTarget && target ? target.beatenAnchorY : 0;
    showSkillEffect(shown.pos(targetPos.x, targetPos.y + lift));
  }

  /**
   * The effect comes from the moment itself, not from the skill's row, and needs no caster.
   */
  private bleed({ dwTargetId, effectId = "" }: SkillMoment): void {
    const target = roleOf(dwTargetId);
    if (target) showSkillEffect(create(RoleBaseEffect, target, effectId, "bomb", false));
  }

  private hitByFellow(moment: SkillMoment): void {
    const { dwCasterId: playerTmpId, dwTargetId: targetTmpId, targetDamage } = moment;
    const caster = roleOf(playerTmpId);
    const target = roleOf(targetTmpId);
    // Only the picture needs both roles. The word below is scheduled in either case.
    if (caster && target) {
      const shown = create(RoleBeatenEffect, target, FELLOW_EFFECT, "start", false);
      if (caster.x > target.x) shown.scaleX = -1;
      showSkillEffect(shown);
    }
    // Takes its values from the moment now, so the word that flies 300 milliseconds later doesn't
    // depend on later changes to the moment.
    const hit = { playerTmpId, targetTmpId, targetDamage, balanceType: BalanceType.DAMAGE, fromFairy: true };
    timer.once(FELLOW_HIT_TIME, moment, () => FlyWordManager.flyWord(hit));
  }
}
