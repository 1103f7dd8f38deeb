import { SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../../combat/CombatFieldBase";
import { MapActType } from "../../Others/MapActType";

/** The battles in which heroes take the trials of their realms. */
export class RiseField extends CombatFieldBase {
  override initManager(): void {
    const { combatChlgManager } = SysRef;
    combatChlgManager.registerChlgField(MapActType.RISE, this);
    combatChlgManager.registerChlgRetListener(MapActType.RISE, this, this.handleChlgRet);
  }
}
