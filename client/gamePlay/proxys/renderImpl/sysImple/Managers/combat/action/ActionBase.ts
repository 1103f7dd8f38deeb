import type { SkillRow } from "#client/gamePlay/proxys/logicImpl/rows";
import type { CombatFieldBase } from "../CombatFieldBase";
import type { CombatStage } from "../CombatStage";
import type { ActionInfo } from "../FightRecord";
import { SkillActType } from "./SkillActType";

/** Plays one entry of a round. */
export class ActionBase {
  /** For a triggered action: the one that it runs inside. */
  drivingAct?: ActionBase;
  protected readonly _toggleActs: ActionBase[] = [];
  private _isolated = false;
  private _isRoundBuffStep = false;

  constructor(
    protected readonly _field: CombatFieldBase,
    readonly actInfo: ActionInfo,
  ) {}

  /** It comes before the round's ordinary actions. */
  get isPreRound(): boolean {
    const { actiontype } = this.actInfo;
    return actiontype === SkillActType.PRE_ROUND || actiontype === SkillActType.RISING;
  }
  /** What it casts, if it is a skill. */
  get skillTpl(): SkillRow | undefined {
    return undefined;
  }
  /** It is played inside the action that triggered it. */
  get isToggle(): boolean {
    return false;
  }

  setIso(isolated: boolean): void {
    this._isolated = isolated;
  }
  setRoundBuffStep(isStep: boolean): void {
    this._isRoundBuffStep = isStep;
  }

  addToggleAct(action: ActionBase): void {
    this._toggleActs.push(action);
  }

  getActor(): CombatStage | undefined {
    return this._field.getCombatStage(this.actInfo.tmpid);
  }

  run(): void {
    this._field.rounds.beginStep(this);
    this.procDetail();
  }

  procDetail(): void {
    this.finish(0);
  }

  finish(offset: number): void {
    this._field.timeRun(offset, this, this.end);
  }

  private end(): void {
    const delay = this._field.finishStep(this.actInfo);
    if (this._isolated) return;
    const { rounds } = this._field;
    const next = this._isRoundBuffStep ? rounds.checkProcessRoundBuffStep : rounds.checkNextDrivingStep;
    this._field.timeRun(delay, rounds, next);
  }
}
