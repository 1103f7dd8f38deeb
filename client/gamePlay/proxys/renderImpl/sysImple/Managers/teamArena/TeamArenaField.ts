import { provideManager, SysRef } from "#sys/SysRef";
import { MatchField } from "../combat/MatchField";
import { MapActType } from "../Others/MapActType";
import { TeamArenaBattleRwdPanel } from "./TeamArenaBattleRwdPanel";

type Battle = netData.pbTeamRaceReturnFightResult;

/** The battles of a team's fight, one after the other; then it is told how the fight has ended. */
export class TeamArenaField extends MatchField {
  /** What the last battle of the fight tells. */
  private _last?: Battle;

  override initManager(): void {
    const { combatChlgManager } = SysRef;
    combatChlgManager.registerChlgField(MapActType.TEAMARENA, this);
    combatChlgManager.registerChlgRetListener(MapActType.TEAMARENA, this, this.handleChlgRet);
    this.endOpenPanel = SysRef.teamArenaManager;
  }

  /** Plays the battles of a fight. */
  playerRec(battles: readonly Battle[]): void {
    this._last = battles.at(-1);
    this.playMatch(battles.map(({ result }) => result!));
    SysRef.teamArenaManager.closeMe();
  }

  protected override matchEnded(): void {
    if (this._last) TeamArenaBattleRwdPanel.getInstance().openPanel(this._last);
    this._last = undefined;
  }
}

provideManager("teamArenaField", TeamArenaField);
