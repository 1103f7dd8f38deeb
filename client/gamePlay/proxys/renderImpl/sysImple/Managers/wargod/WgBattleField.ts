import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../combat/CombatFieldBase";
import { MapActType } from "../Others/MapActType";

/** Plays the fights of the war gods' battlefield again, and leads back there. */
export class WgBattleField extends CombatFieldBase {
  override initManager(): void {
    SysRef.combatChlgManager.registerChlgRetListener(MapActType.WARGOD_BATTLE, this, this.handleChlgRet);
    SysRef.combatChlgManager.registerChlgField(MapActType.WARGOD_BATTLE, this);
  }

  override get endOpenPanel() {
    return SysRef.wbInfoManager;
  }
  override set endOpenPanel(_panel: { openMe(): unknown } | undefined) {
    // it always leads to the battlefield
  }
}

provideManager("wgBattleField", WgBattleField);
