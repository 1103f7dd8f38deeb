/*
 * Asks the server for one ranking on opening and draws the answer. `afterOpen` sends the request,
 * the answer comes back through `exeNotice`, and `updateRankInfo` keeps its places in `_places`
 * for `renderPanel`. A subclass supplies the player's own count and the ranking's type, which
 * serves both for the request and for filtering answers.
 */
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { SysRef } from "#sys/SysRef";
import { dianshichengjin1UI } from "#ui/dianshichengjin1UI";
import { FunID } from "../../Others/FunID";
import { placesOf, showPlaces } from "../../rank/places";
import { RankCmd } from "../../rank/RankCmd";
import type { RankRow } from "../../rank/RankRow";
import { RankType } from "../../rank/RankType";
import { PageWindow } from "../PageWindow";

/** The base of windows with the ranking of an event: all places, and the first three as figures. */
export abstract class LoopRankList extends PageWindow<dianshichengjin1UI> {
  private _places: readonly RankRow[] = [];

  constructor() {
    super(dianshichengjin1UI, undefined, "", false);
  }

  /** The `RankType` of its ranking. */
  protected abstract get rankType(): number;

  /** The player's own count, for when he isn't ranked. */
  protected abstract getNewLoopMyCnt(): number;

  override getNoticeList(): string[] {
    return [...super.getNoticeList(), RankCmd.RET_RANK_INFO];
  }

  override exeNotice(notice: TotemNotice): void {
    super.exeNotice(notice);
    if (notice.getName() === RankCmd.RET_RANK_INFO) this.updateRankInfo(notice.getBody());
  }

  private updateRankInfo(answer: netData.stQueryRank_Ret): void {
    // the answers of all rankings come under this id
    if (!answer.retmsgValid || answer._type !== this.rankType) return;
    // Stored even while the window is closed, so the next opening can draw these places before its
    // own answer arrives.
    this._places = placesOf(answer);
    if (this.isOpen) this.renderPanel();
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.RANK);
  }

  override initPanel(): void {
    // Both hubs are befriended because a ranking may be opened from either; a hub that isn't
    // registered in `SysRef` is skipped.
    for (const hub of [SysRef.newSerManager, SysRef.limitManager]) if (hub) UIStage.getInstance().setFriend(this, hub);
    this._ui.labMyName.text = LoginInfo.loginRole;
    this._ui.imgDesc.skin = getFullResUrl("uiACBase", RankType.getRankImgDescByType(this.rankType)!);
  }

  override afterOpen(): void {
    // Requested at each opening; the drawing right after it uses the places of the last answer, or
    // none at first.
    this.sendRpcNotice(RankCmd.REQ_RANK_INFO, { _type: this.rankType });
    this.renderPanel();
  }

  private renderPanel(): void {
    showPlaces(this._ui, this._places, this.getNewLoopMyCnt());
  }
}
