import { MyMath } from "#client/game/acg/render/sysTools/utils/MyMath";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { AvatarScene } from "../AvatarScene";
import type { RoleBase } from "../role/RoleBase";
import { IllusionRoleEffect } from "./IllusionRoleEffect";
import { RoleBaseEffect } from "./RoleBaseEffect";
import { showSkillEffect } from "./showSkillEffect";

/** When the figures appear that the caster leaves on his way, and how far each is from the last. */
const STEPS = [5, 35, 65];
const STEP = 100;

/** A rush at the target: the effect points there, and figures of the caster stay behind. */
export class SkillEffect110500 {
  constructor(
    private readonly _caster: RoleBase | undefined,
    private readonly _target: RoleBase | undefined,
    private readonly _id: string,
    private readonly _motion: string,
  ) {}

  setUp(): void {
    if (!this._caster || !this._target) return;
    const effect = create(RoleBaseEffect, this._caster, this._id, this._motion, false);
    effect.rotation = MyMath.getAngleByTwoPoint(this._caster, this._target);
    effect.y += this._caster.beatenAnchorY;
    showSkillEffect(effect);
    this.leaveFigures(this._caster, MyMath.getRadianByTwoPoint(this._caster, this._target));
  }

  private leaveFigures(caster: RoleBase, angle: number): void {
    for (const [index, delay] of STEPS.entries()) {
      const distance = STEP * (index + 1);
      const x = caster.x + distance * Math.cos(angle);
      const y = caster.y + distance * Math.sin(angle);
      timer.once(delay, this, this.leaveFigure, [caster, x, y], false);
    }
  }

  private leaveFigure(caster: RoleBase, x: number, y: number): void {
    if (caster.parent) AvatarScene.getInstance().roleLayer.addChildAt(create(IllusionRoleEffect, caster), 0).pos(x, y);
  }
}
