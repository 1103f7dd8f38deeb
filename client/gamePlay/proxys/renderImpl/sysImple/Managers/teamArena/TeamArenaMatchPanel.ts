/*
 * Shows the opponents of a match, first with an announcement and then with a countdown during
 * which the player can accept them or look for others. `openPanel` stores the match and `render`
 * fills both lists; `wait` starts the countdown, and `drop` ends everything when time runs out or
 * the player agrees. Closing the panel alone keeps the match, so it can be opened again without a
 * new answer.
 */
import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { zudui7UI } from "#ui/zudui7UI";
import { ManagerBase } from "../ManagerBase";
import { countDown, fromNow, stopCountDown } from "../Others/countDown";
import { single } from "../Others/single";
import { TeamArenaCmd } from "./TeamArenaCmd";
import type { MatchMember } from "./TeamArenaMatchBox";
import { TeamArenaQueryType } from "./TeamArenaQueryType";

type Match = netData.pbTeamRaceReturnMatchResult;

/** What is seen when opponents are found, and as long as they can be taken. */
const FOUND_EFFECT = "1074";
const SEARCH_EFFECT = "1075";
/** How long the first of them lasts. */
const ANNOUNCEMENT = 1200;

/** Opponents who were found: the player takes them, or looks for others. */
export class TeamArenaMatchPanel extends ManagerBase<zudui7UI> {
  protected override readonly keepsOthers = true;

  private _match?: Match;
  private _search?: SkeletonEffect;
  /**
   * Keeps the announcement from being played again when the same match is rendered anew; `drop`
   * and `searchAgain` reset it for the next one.
   */
  private _isAnnounced = false;

  static readonly getInstance = single(() => create(TeamArenaMatchPanel, zudui7UI, "zudui7", "zudui.json"));

  /** The opponents who wait for an answer. */
  getTeamArenaMatchInfo(): Match | undefined {
    return this._match;
  }

  /**
   * Without an argument the match from before is shown again.
   */
  openPanel(match?: Match): void {
    this._match = match ?? this._match;
    if (this.isOpen) this.render();
    else this.openMe();
  }

  override afterOpen(): void {
    // The looping effect is made once and later only shown or hidden by `showFoes`.
    this._search ??= ResGetTools.playSkEffect(this._ui.boxFindEff, SEARCH_EFFECT, "texiao", true);
    this.render();
  }

  override afterClose(): void {
    this.showFoes(false);
  }

  private showFoes(isShown: boolean): void {
    const { boxFightCD, listRight } = this._ui;
    boxFightCD.visible = listRight.visible = isShown;
    if (this._search) this._search.visible = isShown;
  }

  private get rematches(): number {
    return QueryTools.getConstant(constants.TEAM_REMATCHES) - (this._match?.doVal ?? 0);
  }

  private render(): void {
    const { _ui: ui, _match: match } = this;
    if (!match) return;
    this.showFoes(false);
    ui.labCnt.text = this.rematches;
    ui.listLeft.array = match.leftInfos.map((member, idx): MatchMember => ({ member, idx, left: true, hide: false }));
    ui.listRight.array = match.rightInfos.map((member, idx): MatchMember => {
      // `rightHideIndex` counts from 1: 2 hides the member at `idx` 1, and 0 hides nobody.
      return { member, idx, left: false, hide: idx + 1 === match.rightHideIndex };
    });
    if (this._isAnnounced) return this.wait(match);
    this._isAnnounced = true;
    ResGetTools.playSkEffect(ui.boxFindEff, FOUND_EFFECT);
    // By the time this runs the match may have been dropped or replaced; the comparison then keeps
    // an outdated match from starting its countdown.
    timer.once(ANNOUNCEMENT, this, () => this._match === match && this.wait(match));
  }

  /** Opponents who aren't taken in time are gone. */
  private wait({ secval }: Match): void {
    // The panel may have been closed during the announcement; the countdown starts all the same.
    if (this.isOpen) this.showFoes(true);
    const { labTime } = this._ui;
    countDown(
      this,
      fromNow(secval),
      left => void (labTime.text = left),
      () => void this.drop(),
    );
  }

  /** Nobody waits for an answer any more; false when nobody did. */
  drop(): boolean {
    // Has to be read before the match is cleared, since the caller tells the player only about a
    // match that was really lost.
    const isFound = this._match !== undefined;
    this._match = undefined;
    this._isAnnounced = false;
    stopCountDown(this);
    this.closeMe();
    return isFound;
  }

  private ask(eType: number): void {
    this.sendRpcNotice(TeamArenaCmd.REQ_TEAMARENA_INFO, { eType });
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnMatch, btnSure } = this._ui;
    if (target === btnSure) {
      this.drop();
      this.ask(TeamArenaQueryType.ET_LOCK);
    } else if (target === btnMatch) this.searchAgain();
  }

  private searchAgain(): void {
    if (this.rematches <= 0) return SendMsgTools.message("重新匹配次数已用完");
    // The old countdown must stop, or it could drop the panel while the search is under way. The
    // old match stays until the answer replaces it.
    stopCountDown(this);
    this._isAnnounced = false;
    this.showFoes(false);
    this.ask(TeamArenaQueryType.ET_RMATCH);
  }
}
