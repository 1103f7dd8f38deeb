/*
 * Registers one field for the fights against the mirages, both to run them and to hear their
 * results, and names the mirages' page as the panel for their end.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../../combat/CombatFieldBase";
import { MapActType } from "../../Others/MapActType";

/** The fights against the dragon's mirages. */
export class FantasyBossField extends CombatFieldBase {
  override initManager(): void {
    SysRef.combatChlgManager.registerChlgField(MapActType.FANTASY_BOSS, this);
    SysRef.combatChlgManager.registerChlgRetListener(MapActType.FANTASY_BOSS, this, this.handleChlgRet);
    this.endOpenPanel = SysRef.fantasyBossManager;
  }
}

provideManager("fantasyBossField", FantasyBossField);
