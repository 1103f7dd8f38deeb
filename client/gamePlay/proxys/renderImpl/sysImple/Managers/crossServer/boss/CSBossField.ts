/*
 * Plays the record of a fight against a boss and shows, once it has ended, the rewards that came
 * with it. playCombat keeps the rewards, sets up the record and only then switches the screen to
 * combat. The hooks below do the rest: the start hands the boss's life to the combat display and
 * closes the boss page, the end opens the reward panel. The life is read from csBossManager, which
 * must therefore be up to date before playCombat is called.
 */
import type { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../../combat/CombatFieldBase";
import type { FightRecord } from "../../combat/FightRecord";
import { ChlgRwdPanel } from "../../combat/result/ChlgRwdPanel";
import type { ItemInfo } from "../../item/ItemInfo";
import { ItemTool } from "../../item/ItemTool";
import { MapActType } from "../../Others/MapActType";

const KIND = MapActType.CS_BOSS;

/** The fights against the bosses whom all servers fight. What they bring comes with their records. */
export class CSBossField extends CombatFieldBase {
  private _rwds: readonly ItemInfo[] = [];

  override initManager(): void {
    SysRef.combatChlgManager.registerChlgField(KIND, this);
    SysRef.combatChlgManager.registerChlgRetListener(KIND, this, () => this.checkCloseFieldRelative());
  }

  playCombat(record: FightRecord, prizes: readonly netData.stBaseItemInfo[]): void {
    this._rwds = ItemTool.querySrvItems(prizes);
    this.setCombatInfo(record, QueryTools.findTpl(record.insid, "mydb_fightins_tbl")!, false);
    SysRef.funEntranceManager.changeUI2CombatMode(this);
  }

  protected override handleChlgStart(): void {
    SysRef.combatInfoManager.updateClanBossHP(SysRef.csBossManager.Precent);
    SysRef.csBossManager.closeMe();
  }

  override respawnCret(cret: Cret): void {
    super.respawnCret(cret, true);
  }

  /**
   * A creature without insData counts as not belonging to the player's team, so its bars are
   * hidden too.
   */
  protected override hidesBars(cret: Cret): boolean {
    return !cret.insData?.isplayerteam;
  }

  protected override finishChlg(noClearing = false): void {
    // Both values are taken before super runs, so that they still describe the fight that is
    // ending.
    const { isReplay } = this;
    const { id } = this._insTpl!;
    super.finishChlg(noClearing);
    if (!isReplay) ChlgRwdPanel.getMe().showPanel({ rwds: this._rwds }, KIND, false, id);
  }
}
