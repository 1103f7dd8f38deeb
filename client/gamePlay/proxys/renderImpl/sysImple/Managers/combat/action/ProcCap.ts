import { SimAPI } from "#client/simAPI/SimAPI";
import type { ActionBase } from "./ActionBase";

/**
 * What a step does. It is called when the steps before it have begun, with the time until they are done; it plans its own
 * work from there and gives the time until that is done.
 */
export type Step = (start: number, ...args: never[]) => number | void;

/** A step of an action that waits for others. */
export class ProcCap {
  /** When the last of those that it waits for is done, on the battle's clock. */
  private _ready?: number;

  constructor(
    private readonly _act: ActionBase,
    private readonly _proc: Step,
    /** The signal that others wait for. */
    private readonly _sendSigID: number,
    private readonly _waitingSigs: Set<number>,
    private readonly _args: readonly unknown[],
  ) {}

  /** Takes a signal; tells whether it was the last one, and the step has begun. */
  checkRunBySig(signal: number, offset: number): boolean {
    const { now } = SimAPI.combatTimer;
    if (this._waitingSigs.delete(signal)) this._ready = Math.max(this._ready ?? now + offset, now + offset);
    if (this._waitingSigs.size) return false;
    const end = this._proc.call(this._act, (this._ready ?? now) - now, ...(this._args as never[])) ?? 0;
    this._act.fRun(1, this._act, this._act.receiveSig, [this._sendSigID, end]);
    return true;
  }
}
