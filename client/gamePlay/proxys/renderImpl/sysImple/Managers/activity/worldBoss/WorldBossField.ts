import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../../combat/CombatFieldBase";
import { MapActType } from "../../Others/MapActType";

/** The fights against the world boss, with the damage that they have done so far. */
export class WorldBossField extends CombatFieldBase {
  override initManager(): void {
    SysRef.combatChlgManager.registerChlgField(MapActType.WORLD_BOSS, this);
    SysRef.combatChlgManager.registerChlgRetListener(MapActType.WORLD_BOSS, this, this.handleChlgRet);
    this.endOpenPanel = SysRef.worldBossManager;
  }

  override initPanel(): void {
    super.initPanel();
    this._ui.boxBossDmg.visible = true;
  }
}

provideManager("worldBossField", WorldBossField);
