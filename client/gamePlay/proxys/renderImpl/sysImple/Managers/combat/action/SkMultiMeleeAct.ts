import { SkillAct } from "./SkillAct";

/** Goes to the middle of those whom it hits, and strikes all at once. */
export class SkMultiMeleeAct extends SkillAct {
  override procDetail(): void {
    const walk = this.dispatchProc(this.checkMove2CastSkill);
    const cast = this.dispatchProc(this.castSkill, [walk]);
    const hits = this.dispatchProc(this.hitSkill, [cast]);
    this.dispatchWayHome([hits], [cast]);
  }

  private checkMove2CastSkill(start: number): number {
    return this.checkMoveTo(start, this.getAoeAimTarget());
  }
}
