/*
 * Connects the faction towers with the shared battle code. It registers itself as the field and
 * the result listener for MapActType.RACETOWER, and passes the outcome of a fight on to
 * SysRef.raceTower, which shows it.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../combat/CombatFieldBase";
import type { InsInfo } from "../combat/InsTpl";
import { MapActType } from "../Others/MapActType";

/** The battles of the faction towers. */
export class RaceTowerField extends CombatFieldBase {
  override initManager(): void {
    const { combatChlgManager, raceTower } = SysRef;
    combatChlgManager.registerChlgField(MapActType.RACETOWER, this);
    combatChlgManager.registerChlgRetListener(MapActType.RACETOWER, this, this.handleChlgRet);
    this.endOpenPanel = raceTower;
  }

  override handleChlgRet(result: netData.pbQueryFightResultRet, instance: InsInfo): void {
    // A non-zero thecode is left to the base class; win and the prizes matter only when it is
    // zero.
    if (result.thecode) super.handleChlgRet(result, instance);
    else SysRef.raceTower.openRwd(result.win, instance.id);
  }
}

provideManager("raceTowerField", RaceTowerField);
