/*
 * Registers itself for the battles of the championship, names the championship page as the one to
 * open when a battle ends, and ties the barrage to the time its own window is open.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { BarrageManager } from "../chapionship/BarrageManager";
import { CombatFieldBase } from "../combat/CombatFieldBase";
import { MapActType } from "../Others/MapActType";

/** The battles of the championship across servers, over which the comments go on. */
export class CsChapionField extends CombatFieldBase {
  override initManager(): void {
    SysRef.combatChlgManager.registerChlgField(MapActType.CS_CHAPION, this);
    this.endOpenPanel = SysRef.csChapion;
  }

  override afterOpen(): void {
    super.afterOpen();
    // The setting is read anew at each opening.
    BarrageManager.getMe().showByCmder(this, !SysRef.csChapion.hideBarrage);
  }

  override afterClose(): void {
    super.afterClose();
    BarrageManager.getMe().showByCmder(this, false);
  }
}

provideManager("csChapionField", CsChapionField);
