/*
 * Ties battles of the PEACH kind to the garden: it registers itself for their start and their
 * result, and closes the garden's windows once a battle begins.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../combat/CombatFieldBase";
import type { InsInfo } from "../combat/InsTpl";
import { MapActType } from "../Others/MapActType";
import { PeachChaPanel } from "./PeachChaPanel";

/** The battles for peaches. */
export class PeachField extends CombatFieldBase {
  override initManager(): void {
    const { combatChlgManager, peach } = SysRef;
    combatChlgManager.registerChlgField(MapActType.PEACH, this);
    combatChlgManager.registerChlgRetListener(MapActType.PEACH, this, this.handleChlgRet);
    this.endOpenPanel = peach;
  }

  override afterOpen(): void {
    super.afterOpen();
    SysRef.trainingManager.closeMe();
  }

  protected override handleChlgStart(): void {
    PeachChaPanel.getMe().closeMe();
    SysRef.peach.closeMe();
  }

  override handleChlgRet(result: netData.pbQueryFightResultRet, instance: InsInfo): void {
    // whoever has lost needn't be reminded today
    if (!result.thecode && !result.win) SysRef.peach.tip = false;
    super.handleChlgRet(result, instance);
  }
}

provideManager("peachField", PeachField);
