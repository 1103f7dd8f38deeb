/*
 * Plans a cast from afar as a chain of cast, flight, hits and what follows, each step starting
 * from the time when the one before is done.
 */
import type { SkillTarget } from "../FightRecord";
import { ResolveEffType } from "./ResolveEffType";
import { SkillAct } from "./SkillAct";

/** Stays where it is and hits from afar. */
export class SkDisAct extends SkillAct {
  override procDetail(): void {
    const cast = this.dispatchProc(this.castSkill);
    const flight = this.dispatchProc(this.checkFireSkill, [cast]);
    const hits = this.dispatchProc(this.hitSkill, [flight]);
    this.dispatchProc(this.finish, [this.dispatchRest([hits])]);
  }

  private checkFireSkill(start: number): number {
    const { flyEff, flyEffDelay, flyT } = this._skillTpl;
    // Without a flying effect the hits follow the cast directly.
    if (!flyEff || flyEff === "0") return start;
    for (const target of this.targets)
      if (this.isShotAt(target)) this.tRun(start + flyEffDelay, this, this.fireSkill, [target]);
    // All shots leave together, so the flight counts once: start 300, delay 100 and flyT 400 give
    // 800 for any number of targets.
    return start + flyEffDelay + flyT;
  }

  private isShotAt(target: SkillTarget): boolean {
    return this.isDirect(target) && target.maineffect?.effecttype !== ResolveEffType.SPLASH;
  }

  private fireSkill({ maineffect }: SkillTarget): void {
    const from = this.getActor()?.model;
    const to = this.getStage(maineffect?.tmpid)?.model;
    if (from && to) this._effects.fly(from, to);
  }
}
