/*
 * Ties the fights against the guild's boss to the challenge manager, under MapActType.CLAN_BOSS.
 * When a fight starts it passes on the share of life that the boss page saw last and closes both
 * guild pages; afterwards it opens them again, the hall first.
 */
import type { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../../combat/CombatFieldBase";
import { MapActType } from "../../Others/MapActType";

/** The fights against the guild's boss. His life is told as it was before the fight: others take from it too. */
export class ClanBossField extends CombatFieldBase {
  override initManager(): void {
    SysRef.combatChlgManager.registerChlgField(MapActType.CLAN_BOSS, this);
    SysRef.combatChlgManager.registerChlgRetListener(MapActType.CLAN_BOSS, this, this.handleChlgRet);
  }

  protected override handleChlgStart(): void {
    SysRef.combatInfoManager.updateClanBossHP(SysRef.clanBossManager.Precent);
    SysRef.clanBossManager.closeMe();
    SysRef.clanManager.closeMe();
  }

  override respawnCret(cret: Cret): void {
    super.respawnCret(cret, true);
  }

  protected override hidesBars(cret: Cret): boolean {
    return !cret.insData?.isplayerteam;
  }

  override checkCloseFieldRelative(): void {
    // While another field is the current one, the pages are left as they are.
    if (SysRef.combatChlgManager.curField !== this) return;
    SysRef.funEntranceManager.changeUI2HomeMode();
    const { clanManager: hall, clanBossManager: boss } = SysRef;
    hall.openMe();
    // The boss page waits for the hall.
    hall.onceThere(() => boss.openMe());
  }
}

// Runs on loading, so ClanBossManager imports this module for that alone.
provideManager("clanBossField", ClanBossField);
