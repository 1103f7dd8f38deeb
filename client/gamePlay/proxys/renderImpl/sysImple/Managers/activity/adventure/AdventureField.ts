/*
 * Registers the board's fights with the challenge manager, both as their field and as listener for
 * their results, and names the manager that is opened after them.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../../combat/CombatFieldBase";
import { MapActType } from "../../Others/MapActType";

/** The fights on the dice board. */
export class AdventureField extends CombatFieldBase {
  override initManager(): void {
    SysRef.combatChlgManager.registerChlgField(MapActType.ADVENTURE_FIELD, this);
    SysRef.combatChlgManager.registerChlgRetListener(MapActType.ADVENTURE_FIELD, this, this.handleChlgRet);
    // This manager has no page of its own to show: its `beforeOpen` opens the board's page in the
    // festival hub.
    this.endOpenPanel = SysRef.adventurefm;
  }
}

// Runs on import, which is why the board's test imports this file without using a name from it.
provideManager("adventureField", AdventureField);
