/*
 * Decides what the player sees when a duel on this field ends. A result still kept by the search
 * panel belongs to a duel just fought, so it is shown. Without one, the record details open again
 * if they hold any, as after a replay.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../../combat/CombatFieldBase";
import { MapActType } from "../../Others/MapActType";
import { KRChlgRcdDetailPanel } from "./KRChlgRcdDetailPanel";
import { KRChlgRetPanel } from "./KRChlgRetPanel";
import { KRFindFoePanel } from "./KRFindFoePanel";

/** The duels of the kings' road. How they have ended has come with their records. */
export class KRField extends CombatFieldBase {
  override initManager(): void {
    SysRef.combatChlgManager.registerChlgField(MapActType.KINGS_ROAD, this);
    this.endOpenPanel = SysRef.krManager;
  }

  protected override handleChlgFinish(): void {
    const finder = KRFindFoePanel.getMe();
    const { chlgInfo } = finder;
    if (chlgInfo) {
      // Has to be cleared here, or the next replay would end with this result again.
      finder.chlgInfo = undefined;
      KRChlgRetPanel.getMe().showRet(chlgInfo);
    } else if (KRChlgRcdDetailPanel.getMe().detail) KRChlgRcdDetailPanel.getMe().openMe();
  }
}

provideManager("krField", KRField);
