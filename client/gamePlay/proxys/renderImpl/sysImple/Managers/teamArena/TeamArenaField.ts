import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../combat/CombatFieldBase";
import type { FightRecord } from "../combat/FightRecord";
import { MapActType } from "../Others/MapActType";
import { TeamArenaBattleRwdPanel } from "./TeamArenaBattleRwdPanel";

type Battle = netData.pbTeamRaceReturnFightResult;

/** The battles of a team's fight, one after the other; then it is told how the fight has ended. */
export class TeamArenaField extends CombatFieldBase {
  /** The battles of the fight that is played, and how many are over. */
  private _battles: readonly Battle[] = [];
  private _over = 0;

  override initManager(): void {
    const { combatChlgManager } = SysRef;
    combatChlgManager.registerChlgField(MapActType.TEAMARENA, this);
    combatChlgManager.registerChlgRetListener(MapActType.TEAMARENA, this, this.handleChlgRet);
    this.endOpenPanel = SysRef.teamArenaManager;
  }

  /** Plays the battles of a fight. */
  playerRec(battles: readonly Battle[]): void {
    this._battles = battles;
    this._over = 0;
    this.setBattle();
    SysRef.funEntranceManager.changeUI2CombatMode(this);
    SysRef.teamArenaManager.closeMe();
  }

  /** Takes the next battle of the fight, and marks how those before it have ended. */
  private setBattle(): void {
    const record = this._battles[this._over].result as unknown as FightRecord;
    const instance = this._insTpl ?? QueryTools.findTpl(record.insid, "mydb_fightins_tbl")!;
    this.setCombatInfo(record, instance, false);
    const wins = this._battles.slice(0, this._over).map(({ result }) => Number(result?.win));
    SysRef.combatInfoManager.played = {
      bit: wins.reduce((set, win, index) => BitTools.setBit(set, index, win), 0),
      round: this._over,
    };
  }

  private get hasNext(): boolean {
    return this._over + 1 < this._battles.length;
  }

  private goOn(): void {
    this._over++;
    this.setBattle();
    this.startChlgCombat();
  }

  /** Nobody has to ask for the result: it has come with the last battle. Replays have none. */
  protected override finishChlg(noClearing = false): void {
    if (this.hasNext) return this.goOn();
    const { isVideo } = this;
    const last = this._battles.at(-1);
    if (!noClearing) this.cleanField();
    if (isVideo) SysRef.videoManager.handleVideo(isVideo);
    else this.checkCloseFieldRelative();
    if (last) TeamArenaBattleRwdPanel.getInstance().openPanel(last);
    this._battles = [];
    this._chlgInfo = this._insTpl = undefined;
    SysRef.combatInfoManager.played = undefined;
  }

  /** Whoever leaves a battle comes to the next one. */
  override checkCloseFieldRelative(openEndPanel?: boolean): void {
    if (this.hasNext) this.goOn();
    else if (SysRef.combatChlgManager.curField === this) super.checkCloseFieldRelative(openEndPanel);
  }
}

provideManager("teamArenaField", TeamArenaField);
