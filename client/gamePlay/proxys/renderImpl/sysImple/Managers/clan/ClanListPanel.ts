/*
 * Shows guilds to join, either the general list or the result of a search, in one list control.
 * Opening, the filter and the return button ask for the general list; the reply decides which of
 * the two views is shown. A notice about one guild turns its mark without loading the list again.
 * Founding is left to its own window.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import type { Scene } from "#engine/scene/Scene";
import { guildUI } from "#ui/guildUI";
import { hearing, ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { ClanCmd } from "./ClanCmd";
import { ClanCreatePanel } from "./ClanCreatePanel";

type Row = netData.stClanSynopsisForApply;

/** The guilds that a player without one can join, and the way to one of his own. */
export class ClanListPanel extends ManagerBase<guildUI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(ClanListPanel, guildUI, undefined, "guild.json"));

  protected override readonly hears = hearing({
    [ClanCmd.RET_CLAN_LIST]: ({ ClanMsg }) => this.showList(ClanMsg, false),
    [ClanCmd.RET_SEARCH_CLAN]: ({ infos }) => this.showList(infos, true),
    [ClanCmd.UPDATE_CLAN_LIST_ITEM]: ({ ClanId }) => this.turnMark(ClanId),
  });

  get view(): Scene | undefined {
    return this._uiLoader?.view;
  }

  override initPanel(): void {
    this._ui.cNotFullMem.on("change", this, this.reqList);
  }

  override afterOpen(): void {
    this._ui.iSearch.text = "";
    this.reqList();
  }

  override afterClose(): void {
    // The next opening starts without the filter.
    this._ui.cNotFullMem.selected = false;
  }

  private reqList(): void {
    // The filter can also be changed by code while the window is shut; nothing is asked for then.
    if (this.isOpen) this.sendRpcNotice(ClanCmd.REQ_CLAN_LIST, { notFull: this._ui.cNotFullMem.selected });
  }

  private showList(rows: Row[], isSearch: boolean): void {
    // A reply may come before the window has been loaded.
    if (!this._ui) return;
    const { listGuild, cNotFullMem, btnReturn } = this._ui;
    listGuild.array = rows;
    // The filter belongs to the general list, the return button to search results, so one of them
    // is visible at a time.
    cNotFullMem.visible = !isSearch;
    btnReturn.visible = isSearch;
  }

  /** The player has applied to a guild, or does so no longer. */
  private turnMark(id: number): void {
    const rows = (this._ui?.listGuild.array ?? []) as Row[];
    const index = rows.findIndex(({ ClanInfo }) => ClanInfo?.clanID === id);
    if (index < 0) return;
    // It turns the mark over instead of setting it: a second notice for the same guild takes it
    // back.
    rows[index].apply = !rows[index].apply;
    // The row was changed in place and the array is still the same, so the list has to be told to
    // draw.
    this._ui.listGuild.refresh();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnSearch, btnReturn, btnCreate, iSearch } = this._ui;
    const keystring = iSearch.text;
    // The way back from a search is simply to ask for the general list again.
    if (target === btnReturn) this.reqList();
    else if (target === btnCreate) ClanCreatePanel.getMe().openMe();
    else if (target === btnSearch && keystring) this.sendRpcNotice(ClanCmd.REQ_SEARCH_CLAN, { keystring });
    else if (target === btnSearch) SendMsgTools.message("家族名不能为空");
  }
}
