import { SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../combat/CombatFieldBase";
import { MapActType } from "../Others/MapActType";

/** The battles of the challenge book. */
export class ChlgBookField extends CombatFieldBase {
  override initManager(): void {
    const { combatChlgManager } = SysRef;
    combatChlgManager.registerChlgField(MapActType.CHLG_BOOK, this);
    combatChlgManager.registerChlgRetListener(MapActType.CHLG_BOOK, this, this.handleChlgRet);
  }
}
