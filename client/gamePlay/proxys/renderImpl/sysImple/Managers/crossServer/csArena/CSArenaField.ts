import { SysRef } from "#sys/SysRef";
import { MatchField } from "../../combat/MatchField";
import type { MatchFight } from "../../combat/statistics/CombatStatisticsPanel";
import { MapActType } from "../../Others/MapActType";
import { CSArenaRecTip } from "./CSArenaRecTip";
import { showOutcome } from "./showOutcome";

type Result = netData.pbLeiTaiQueryFightRet;

/** The fights of a challenge between servers. Its result has come with them; a fight that is seen again has none. */
export class CSArenaField extends MatchField {
  private _info: readonly MatchFight[] = [];
  private _res?: Result;
  /** The place in its match of a fight that is seen again; 0 for a challenge. */
  private _replay = 0;

  override initManager(): void {
    const { combatChlgManager } = SysRef;
    combatChlgManager.registerChlgField(MapActType.CS_ARENA, this);
    combatChlgManager.registerChlgRetListener(MapActType.CS_ARENA, this, this.handleChlgRet);
  }

  override get finishAtStart(): boolean {
    return !SysRef.csArenaManager.isOpen;
  }
  override get open2Combat(): boolean {
    return SysRef.csArenaManager.isOpen && this._open2Combat;
  }

  playRec(list: readonly MatchFight[], res?: Result, replay = 0): void {
    this._info = list;
    this._res = res;
    this._replay = replay;
    this.playMatch(
      list.map(({ fresult }) => fresult!.fightresult!),
      !replay,
    );
    SysRef.csArenaManager.closeMe();
  }

  protected override matchEnded(): void {
    const { _info: battle, _res: res, _replay: replay } = this;
    this._info = [];
    this._res = undefined;
    this._replay = 0;
    if (res) showOutcome({ res, battle });
    else if (replay) {
      SysRef.csArenaManager.recsTip.openMe();
      CSArenaRecTip.getMe().openMe();
    }
  }
}
