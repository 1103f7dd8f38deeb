import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "./CombatFieldBase";
import type { FightRecord } from "./FightRecord";

/** The battle screen of matches: it plays their fights one after the other, and marks how those before have ended. */
export class MatchField extends CombatFieldBase {
  /** The fights of the match that is played, and how many are over. */
  private _fights: readonly FightRecord[] = [];
  private _over = 0;
  private _hasMarks = true;

  /** Plays the fights of a match; `hasMarks` is off for one that is taken out of its match. */
  protected playMatch(fights: readonly FightRecord[], hasMarks = true): void {
    this._fights = fights;
    this._over = 0;
    this._hasMarks = hasMarks;
    this.setFight();
    SysRef.funEntranceManager.changeUI2CombatMode(this);
  }

  private setFight(): void {
    const record = this._fights[this._over];
    const instance = this._insTpl ?? QueryTools.findTpl(record.insid, "mydb_fightins_tbl")!;
    this.setCombatInfo(record, instance, false);
    const wins = this._fights.slice(0, this._over).map(({ win }) => Number(win));
    const bit = wins.reduce((set, win, index) => BitTools.setBit(set, index, win), 0);
    SysRef.combatInfoManager.played = this._hasMarks ? { bit, round: this._over } : undefined;
  }

  private get hasNext(): boolean {
    return this._over + 1 < this._fights.length;
  }

  private goOn(): void {
    this._over++;
    this.setFight();
    this.startChlgCombat();
  }

  /** Nobody has to ask for the result: it has come with the last fight. */
  protected override finishChlg(noClearing = false): void {
    if (this.hasNext) return this.goOn();
    const { isVideo } = this;
    if (!noClearing) this.cleanField();
    if (isVideo) SysRef.videoManager.handleVideo(isVideo);
    else this.checkCloseFieldRelative();
    this._fights = [];
    this._chlgInfo = this._insTpl = undefined;
    SysRef.combatInfoManager.played = undefined;
    this.matchEnded();
  }

  /** The last fight of a match has ended, and the player is back. Replays from elsewhere end here too. */
  protected matchEnded(): void {}

  /** Whoever leaves a fight comes to the next one. */
  override checkCloseFieldRelative(openEndPanel?: boolean): void {
    if (this.hasNext) this.goOn();
    else if (SysRef.combatChlgManager.curField === this) super.checkCloseFieldRelative(openEndPanel);
  }
}
