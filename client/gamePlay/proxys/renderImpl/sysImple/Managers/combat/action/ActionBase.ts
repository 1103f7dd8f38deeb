import type { SkillRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { SimAPI } from "#client/simAPI/SimAPI";
import { guard, report } from "#engine/report";
import type { Callback } from "#engine/Timer";
import type { CombatFieldBase } from "../CombatFieldBase";
import type { CombatStage } from "../CombatStage";
import type { ActionInfo } from "../FightRecord";
import { ProcCap, type Step } from "./ProcCap";
import { SkillActType } from "./SkillActType";

/**
 * Plays one entry of a round. It plans its steps as a chain: each waits for the signals of others, and tells by its own when
 * it will be done. This one only shows what the entry leaves behind; skills have classes of their own.
 */
export class ActionBase {
  /** For a triggered action: the one that it runs inside. */
  drivingAct?: ActionBase;
  private readonly _toggleActs: ActionBase[] = [];
  private _procs: ProcCap[] = [];
  private _sigIDBase = 0;
  /** Tells the end of all triggered actions. */
  private _toggleActSigID = 0;
  private _isolated = false;
  private _isRoundBuffStep = false;
  private _finished = false;

  constructor(
    protected readonly _field: CombatFieldBase,
    readonly actInfo: ActionInfo,
  ) {}

  /** Whether the action comes before the round's ordinary ones. */
  get isPreRound(): boolean {
    const { actiontype } = this.actInfo;
    return actiontype === SkillActType.PRE_ROUND || actiontype === SkillActType.RISING;
  }
  /** The skill that the action casts, if it is one. */
  get skillTpl(): SkillRow | undefined {
    return undefined;
  }
  /** Whether the action is played inside the one that triggered it. */
  get isToggle(): boolean {
    return Boolean(this.skillTpl?.isToggle);
  }
  protected get hasToggleActs(): boolean {
    return this._toggleActs.length > 0;
  }

  setIso(isolated: boolean): void {
    this._isolated = isolated;
  }
  setRoundBuffStep(isStep: boolean): void {
    this._isRoundBuffStep = isStep;
  }

  getActor(): CombatStage | undefined {
    return undefined;
  }

  run(): void {
    this.attempt(() => {
      this._field.beginStep(this);
      this.procDetail();
    });
  }

  procDetail(): void {
    this._field.rounds.settle(this.actInfo);
    this.finish(0);
  }

  // ---- the chain of steps

  /** Adds a step that begins when all these signals have come; gives its own signal. */
  protected dispatchProc(proc: Step, waitingSigs: readonly number[] = [], args: readonly unknown[] = []): number {
    const signal = ++this._sigIDBase;
    const step = new ProcCap(this, proc, signal, new Set(waitingSigs), args);
    if (!step.checkRunBySig(0, 0)) this._procs.push(step);
    return signal;
  }

  /** Tells all who wait that a step has begun, and after which time it is done. */
  receiveSig(signal: number, offset = 0): void {
    for (const step of [...this._procs])
      if (step.checkRunBySig(signal, offset)) this._procs.splice(this._procs.indexOf(step), 1);
  }

  // ---- triggered actions

  addToggleAct(action: ActionBase): void {
    this._toggleActs.push(action);
  }

  /** Plays the triggered actions, one after the other, when these signals have come; gives the signal of their end. */
  protected dispatchToggleActs(waitingSigs: readonly number[]): number {
    this._toggleActSigID = ++this._sigIDBase;
    this.dispatchProc(this.checkNextToggleAct, waitingSigs);
    return this._toggleActSigID;
  }

  checkNextToggleAct(offset: number): number {
    if (this.hasToggleActs) this.tRun(offset, this, this.runToggleAct);
    else this.fRun(1, this, this.receiveSig, [this._toggleActSigID, offset]);
    return offset;
  }

  private runToggleAct(): void {
    this._toggleActs.shift()?.run();
  }

  // ---- time

  /** Calls once after so long; what fails then ends the action. */
  tRun(offset: number, owner: unknown, run: Callback, args?: unknown[]): void {
    this._field.timeRun(offset, this, this.call, [owner, run, args]);
  }

  fRun(frames: number, owner: unknown, run: Callback, args?: unknown[]): void {
    this._field.frameRun(frames, this, this.call, [owner, run, args]);
  }

  private call(owner: unknown, run: Callback, args: unknown[] = []): void {
    this.attempt(() => run.apply(owner, args as never[]));
  }

  /** The battle goes on whatever happens: an action that fails shows its results at once, and ends. */
  private attempt(run: () => unknown): void {
    try {
      run();
    } catch (error) {
      report(error);
      this.breakOff();
    }
  }

  private breakOff(): void {
    if (this._finished) return;
    SimAPI.combatTimer.clearAll(this);
    this._procs = [];
    this.finish(0);
    for (const { actInfo } of [this, ...this._toggleActs.splice(0)]) this._field.rounds.settle(actInfo);
  }

  // ---- the end

  /** Lets the actor go home after so long; gives the time when he is there. */
  protected checkMoveBack(offset: number): number {
    return offset + (this.getActor()?.moveBack(offset) ?? 0);
  }

  finish(offset: number): void {
    if (this._finished) return;
    this._finished = true;
    this._field.timeRun(offset, this, this.end);
  }

  private end(): void {
    if (this.drivingAct) {
      this.drivingAct.checkNextToggleAct(0);
      return;
    }
    let delay = 0;
    guard(this, () => {
      delay = this._field.finishStep(this.actInfo);
    });
    if (this._isolated) return;
    const { rounds } = this._field;
    const next = this._isRoundBuffStep ? rounds.checkProcessRoundBuffStep : rounds.checkNextDrivingStep;
    // the next step begins in the same frame, or a darkened field would flicker
    if (delay) this._field.timeRun(delay, rounds, next);
    else next.call(rounds);
  }
}
