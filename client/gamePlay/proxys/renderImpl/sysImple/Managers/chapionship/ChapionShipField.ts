/*
 * Ties the battles of the championship to its manager: the field registers itself for this kind of
 * battle and names the manager as the panel to open at the end. While it is open it lets the
 * comments run, unless the player has hidden them.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../combat/CombatFieldBase";
import { MapActType } from "../Others/MapActType";
import { BarrageChild } from "./BarrageChild";

/** The battles of the championship, over which the comments go on. */
export class ChapionShipField extends CombatFieldBase {
  override initManager(): void {
    SysRef.combatChlgManager.registerChlgField(MapActType.CHAPIONSHIP, this);
    this.endOpenPanel = SysRef.chapionShipManager;
  }

  override afterOpen(): void {
    super.afterOpen();
    BarrageChild.getMe().showByCmder(this, !SysRef.chapionShipManager.hideBarrage);
  }

  override afterClose(): void {
    super.afterClose();
    BarrageChild.getMe().showByCmder(this, false);
  }
}

provideManager("chapionShipField", ChapionShipField);
