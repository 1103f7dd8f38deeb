/*
 * Signs up for duels with the challenge manager under `MapActType.FIGHT`, for both the field and
 * the results, and opens the result panel for a finished one.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../combat/CombatFieldBase";
import { MapActType } from "../Others/MapActType";
import { FightRetPanel } from "./FightRetPanel";

/** The friendly duels of players. */
export class FightField extends CombatFieldBase {
  override initManager(): void {
    const { combatChlgManager } = SysRef;
    combatChlgManager.registerChlgField(MapActType.FIGHT, this);
    combatChlgManager.registerChlgRetListener(MapActType.FIGHT, this, this.handleChlgRet);
  }

  override handleChlgRet(result: netData.pbQueryFightResultRet): void {
    // A `thecode` other than 0 brings no panel.
    if (!result.thecode) FightRetPanel.getMe().showPanel(result);
  }
}

provideManager("fightField", FightField);
