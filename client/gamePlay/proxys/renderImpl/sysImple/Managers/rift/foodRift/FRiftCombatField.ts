/*
 * Ties the dreamland's battles to the common challenge manager, under FOOD_RIFT both as the field
 * and as the listener for results. A result isn't shown here: handleChlgRet only passes on whether
 * the field is open, and handleChlgFinish leads back to the map.
 */
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../../combat/CombatFieldBase";
import { MapActType } from "../../Others/MapActType";
import { RDType } from "../../Others/RDType";
import { single } from "../../Others/single";

/** The battles of the dreamland: one hero against one foe. */
export class FRiftCombatField extends CombatFieldBase {
  protected override _combatTipType: number = RDType.FOOD_RIFT;

  static readonly getMe = single(() => create(FRiftCombatField));

  override initManager(): void {
    const { combatChlgManager } = SysRef;
    combatChlgManager.registerChlgField(MapActType.FOOD_RIFT, this);
    combatChlgManager.registerChlgRetListener(MapActType.FOOD_RIFT, this, this.handleChlgRet);
  }

  override initPanel(): void {
    // Set ahead of the base's own preparation, so that it is in place for whatever that does.
    this.endOpenPanel = SysRef.fRiftManager;
    super.initPanel();
  }

  protected override handleChlgFinish(wasOpen: boolean): void {
    // If the field wasn't open, the player is elsewhere and the map must not pop up in front of
    // him.
    if (wasOpen) SysRef.fRiftManager.openMe();
  }

  /** What has come of it is seen on the map. */
  override handleChlgRet(): void {
    this.checkCloseFieldRelative(this.isOpen);
  }
}
