/*
 * Shows one match and plays its fight, by itself or on a click. showInfo stores the match and
 * opens the panel, and afterOpen draws from what was stored. While it is open, the manager's
 * countdown fills the time labels through view and calls autoEnterFight during the fights. Closing
 * drops the match and the isTop mark, so the mark has to be set anew for each opening from the
 * bracket.
 */
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { guanjunsai2UI } from "#ui/guanjunsai2UI";
import { UNDECIDED } from "../chapionship/raceSides";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { showPair, watchPair } from "./csSides";

type Race = netData.stReturnCrsChampionBattleCell;

/** A pair with both line-ups: the player's own, or one of the bracket. */
export class CsChapionRacePanel extends ManagerBase<guanjunsai2UI> {
  protected override readonly keepsOthers = true;

  private _info?: Race;
  /** The pair whose fight has played by itself last. */
  private _lastInfo?: Race;
  private _isTop = false;

  static readonly getMe = single(() =>
    create(CsChapionRacePanel, guanjunsai2UI, "guanjunsai2", "chapionship.json", false),
  );

  get view(): guanjunsai2UI {
    return this._ui;
  }

  /** The match was asked for in the bracket: no fight plays by itself. */
  set isTop(value: boolean) {
    this._isTop = value;
  }

  showInfo(race: Race): void {
    // Has to be stored before opening, as afterOpen reads it.
    this._info = race;
    this.openMe();
  }

  override afterOpen(): void {
    const { briefinginfo: briefing, winside, rounds, roundmax } = this._info ?? {};
    if (!briefing) return;
    const { labTime, labRoundPeriod, labRound, labPanelTitle } = this._ui;
    if (!SysRef.csChapion.chapionOpen) labTime.text = labRoundPeriod.text = "";
    showPair(this._ui, briefing, winside ?? UNDECIDED);
    // Empty until there is a winner; then round 2 of 3 reads 2/3.
    labRound.text = winside === UNDECIDED ? "" : `${rounds}/${roundmax}`;
    // The match is the player's own if either side carries his login id; a side without a player
    // counts as a stranger.
    const isOwn = [briefing.leftPlayer, briefing.rightPlayer].some(
      side => side?.playerinfo?.onlyid === LoginInfo.loginOnlyID,
    );
    labPanelTitle.text = isOwn ? "我的对阵" : "对阵信息";
  }

  override afterClose(): void {
    this._isTop = false;
    // _lastInfo is kept on purpose of the check in autoEnterFight: opening the same match again
    // doesn't replay its fight.
    this._info = undefined;
  }

  /** Plays the fight that is shown, once. */
  autoEnterFight(): void {
    const fight = this._info?.briefinginfo?.fightId;
    if (this._isTop || !fight || fight === this._lastInfo?.briefinginfo?.fightId) return;
    this._lastInfo = this._info;
    this.watch();
  }

  private watch(asStatistics = false): void {
    watchPair(this._info?.briefinginfo, this._info?.winside ?? UNDECIDED, asStatistics);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnLook) this.watch();
    else if (target === this._ui.btnData) this.watch(true);
  }
}
