import { MyMath } from "#client/game/acg/render/sysTools/utils/MyMath";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { create } from "#engine/create";
import { AvatarScene } from "../AvatarScene";
import { RoleBaseEffect } from "../effect/RoleBaseEffect";
import type { RoleBase } from "./RoleBase";
import { splitEffect } from "./splitEffect";

/** What a skill's row says of the caster's motions; the tables of the battles have none of it. */
export interface MapSkill {
  readonly id: number;
  /** "0" for skills without a motion. */
  readonly wieldSingle?: string;
  readonly motionArr?: readonly string[];
  readonly chantMotion?: string;
  /** "<effect>-<motion>". */
  readonly chantEff?: string;
}

export interface Attack {
  skillTpl: MapSkill;
  /** Players stand still for it. */
  stopRun?: boolean;
}

export interface Chant {
  bStart: boolean;
  dwTarget: number;
  skillTpl: MapSkill;
}

/** The motions with which a role of the world map uses its skills. */
export class RoleSkills {
  /** How often it has used each skill: its motions and effects take turns. */
  private readonly _uses = new Map<number, number>();

  constructor(private readonly _role: RoleBase) {}

  getSkillMotionCount(skillId: number): number {
    return this._uses.get(skillId) ?? 0;
  }

  attackHandle({ skillTpl, stopRun }: Attack): void {
    const { id, wieldSingle, motionArr } = skillTpl;
    if (!motionArr?.length || !StrTools.validResID(wieldSingle)) return;
    const count = this.getSkillMotionCount(id);
    this._uses.set(id, count + 1);
    if (stopRun) this._role.stopToAttack();
    this._role.gotoAndPlay(false, motionArr[count % motionArr.length], true);
  }

  chant({ bStart, dwTarget, skillTpl }: Chant): void {
    if (!bStart) return this._role.toStand();
    const scene = AvatarScene.getInstance();
    const target = scene.getRole(dwTarget);
    if (!target) return;
    const dir = MyMath.getDirByTwoPoint(this._role, target);
    if (skillTpl.chantMotion) this._role.toRun(skillTpl.chantMotion, dir);
    const [effect, motion] = splitEffect(skillTpl.chantEff);
    if (effect) scene.roleLayer.addChild(create(RoleBaseEffect, this._role, effect, motion, true));
  }
}
