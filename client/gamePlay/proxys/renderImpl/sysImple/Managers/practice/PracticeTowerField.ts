/*
 * Registers one object as both the field and the result listener for trial tower battles. A result
 * query that fails goes on to the base class; one that succeeds only leaves the battle's id
 * behind, since the outcome is shown from the tower's own fight message.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../combat/CombatFieldBase";
import type { InsInfo } from "../combat/InsTpl";
import { MapActType } from "../Others/MapActType";

/** The battles of the trial tower, which tells their results itself. */
export class PracticeTowerField extends CombatFieldBase {
  /**
   * Stays -1 until a first battle is decided.
   */
  private _insID = -1;

  override initManager(): void {
    const { combatChlgManager, practiceTower } = SysRef;
    combatChlgManager.registerChlgField(MapActType.PRACTICE_TOWER, this);
    combatChlgManager.registerChlgRetListener(MapActType.PRACTICE_TOWER, this, this.handleChlgRet);
    this.endOpenPanel = practiceTower;
  }

  /** The last battle that was decided. */
  get insID(): number {
    return this._insID;
  }

  override handleChlgRet(result: netData.pbQueryFightResultRet, instance: InsInfo): void {
    if (result.thecode) super.handleChlgRet(result, instance);
    else this._insID = instance.id;
  }
}

provideManager("practiceTowerField", PracticeTowerField);
