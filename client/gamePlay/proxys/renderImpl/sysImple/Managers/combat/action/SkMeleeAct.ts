import type { SkillTarget } from "../FightRecord";
import { ResolveEffType } from "./ResolveEffType";
import { SkillAct } from "./SkillAct";

/** Goes to each target and strikes it, one after the other. */
export class SkMeleeAct extends SkillAct {
  /** The last cast, after which the caster goes home. */
  private _lastCast: number[] = [];

  override procDetail(): void {
    let hits: number[] = [];
    this.targets.forEach((target, index) => {
      hits = [this.dispatchProc(this.hitOne, this.dispatchBefore(target, index, hits), [index])];
    });
    this.dispatchWayHome(hits, this._lastCast);
  }

  /** What comes before a hit; gives the signals for which it waits. */
  private dispatchBefore(target: SkillTarget, index: number, hits: number[]): number[] {
    if (!this.isDirect(target)) return hits;
    if (target.maineffect?.effecttype === ResolveEffType.SPLASH) return [];
    // the hits of a chain come from one cast
    if (this._skillTpl.infectionHit && index) return hits;
    const walk = this.dispatchProc(this.checkMoveTo, hits, [this.getStage(target.maineffect?.tmpid)]);
    this._lastCast = [this.dispatchProc(this.castSkill, [walk], [target])];
    return this._lastCast;
  }
}
