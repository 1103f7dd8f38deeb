/*
 * Runs the hall in which a player looks for a mate, with one tab for people to invite and one for
 * invitations received. Data comes in through `openPanel`, which stores it and either redraws the
 * open panel or opens it. The buttons only send requests; their results show once `openPanel` is
 * called again. A search result takes the place of the recommendations until the next call without
 * one, or until the panel closes.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { zudui4UI } from "#ui/zudui4UI";
import { ManagerBase } from "../ManagerBase";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { single } from "../Others/single";
import { TeamArenaCmd } from "./TeamArenaCmd";
import { TeamArenaQueryType } from "./TeamArenaQueryType";

type Hall = netData.pbTeamRaceReturnRecoAndInvite;
type Found = netData.pbTeamRaceNewInvitations;

/**
 * Index of the tab with people to invite; another index shows the invitations.
 */
const MATES = 0;

/** Where the player finds a mate: others whom he can invite, and those who have invited him. */
export class TeamArenaHallPanel extends ManagerBase<zudui4UI> {
  protected override readonly keepsOthers = true;

  private _hall?: Hall;
  /** Others whom he has looked for, in the place of those who are recommended. */
  private _found?: Found;

  static readonly getInstance = single(() => create(TeamArenaHallPanel, zudui4UI, "zudui4", "zudui.json"));

  openPanel(hall?: Hall, found?: Found): void {
    // A search result comes without a hall, so the last hall is kept. `_found` is replaced even by
    // nothing, which brings the recommendations back.
    this._hall = hall ?? this._hall;
    this._found = found;
    if (this.isOpen) this.render();
    else this.openMe();
  }

  override initPanel(): void {
    const { listInvite, imgInviteTipNext, listTeam, imgTeamTipNext, imgTipInvite, tabType } = this._ui;
    UITools.bindListScrollTip(listInvite, imgInviteTipNext);
    UITools.bindListScrollTip(listTeam, imgTeamTipNext);
    RDBinder.bindRD(imgTipInvite, RDType.TEAM_ARENA_INVITE);
    tabType.selectHandler = () => this.turnTo();
  }

  override afterOpen(): void {
    this._ui.tabType.selectedIndex = MATES;
    // Called here as well, so the boxes fit the tab even if setting the index doesn't run the
    // handler.
    this.turnTo();
    this.render();
  }

  override afterClose(): void {
    this._ui.inputName.text = "";
    // The next opening starts with the recommendations and an empty search field.
    this._found = undefined;
  }

  private turnTo(): void {
    const { tabType, boxTeam, boxInvite } = this._ui;
    boxTeam.visible = tabType.selectedIndex === MATES;
    boxInvite.visible = !boxTeam.visible;
  }

  private render(): void {
    const { _ui: ui, _hall: hall, _found: found } = this;
    if (!hall) return;
    ui.listInvite.array = hall.invites;
    ui.listTeam.array = found?.invites ?? hall.recommends;
    // A search says nothing new about invitations, so the red tip and the button for refusing all
    // stay as they are.
    if (found) return;
    const isAsked = hall.invites.length > 0;
    RDBinder.sendTip(this, RDType.TEAM_ARENA_INVITE, isAsked);
    ui.btnRefuseAll.visible = isAsked;
    this.turnTo();
  }

  /**
   * Keyed by the names of the buttons in the UI; `mouse_click` ignores a target whose name isn't
   * here.
   */
  private readonly _buttons: { readonly [name: string]: () => void } = {
    btnRefresh: () => this.ask(TeamArenaQueryType.ET_REFRESH),
    btnSeeFriend: () => SysRef.friendManager.openByTab(0, true),
    btnAdd: () => this.search(),
    btnRefuseAll: () => {
      this.ask(TeamArenaQueryType.ET_REJECTALL);
      this.closeMe();
    },
  };

  override mouse_click({ target }: ClickEvent): void {
    this._buttons[target.name]?.();
  }

  private ask(eType: number): void {
    this.sendRpcNotice(TeamArenaCmd.REQ_TEAMARENA_INFO, { eType });
  }

  private search(): void {
    // A name of nothing but spaces counts as empty and brings the hint instead of a request.
    const szName = this._ui.inputName.text.trim();
    if (szName) this.sendRpcNotice(TeamArenaCmd.REQ_TEAMARENA_SEARCH, { szName });
    else SendMsgTools.message("请先输入玩家名字");
  }
}
