import { Pass } from "../reward/Pass";

/** A pass with several main rewards. The player chooses one for good; until then he may look at the rows of each. */
export class ChosenPass extends Pass {
  private _choice = 0;

  get isLocked(): boolean {
    return Boolean(this._state?.lock);
  }

  /** The stage of the reward that he has chosen, for good or not; 0 for none. */
  get choice(): number {
    return this._state?.step || this._choice;
  }
  set choice(stage: number) {
    this._choice = stage;
  }

  protected override get step(): number {
    return this.choice || 1;
  }

  override learn(state: netData.pbWarHornfos): void {
    super.learn(state);
    if (this.isLocked) this._choice = 0;
  }
}
