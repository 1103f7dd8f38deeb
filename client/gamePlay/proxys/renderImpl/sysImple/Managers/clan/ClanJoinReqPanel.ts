/*
 * Edits the guild's conditions for joining through the same choices that founding uses. Opening
 * fills them from the guild's data, confirming sends them, and a second button leads to the
 * adverts.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { guild5UI } from "#ui/guild5UI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { ClanCmd } from "./ClanCmd";
import { ClanRecruitPanel } from "./ClanRecruitPanel";
import { JoinChoices } from "./JoinChoices";

/** Where leaders say who may join, and look for new members. */
export class ClanJoinReqPanel extends ManagerBase<guild5UI> {
  protected override readonly keepsOthers = true;

  private _choices!: JoinChoices;

  static readonly getMe = single(() => create(ClanJoinReqPanel, guild5UI));

  override initPanel(): void {
    this._choices = new JoinChoices(this._ui);
  }

  override afterOpen(): void {
    const clan = SysRef.clanManager.clanInfo?.Clandb;
    // Without guild data the choices stay as they are.
    if (clan) this._choices.show(clan);
  }

  override mouse_click({ target }: ClickEvent): void {
    // The new names are the field names of the request, so they can't be changed freely.
    const { approval: _AutoType, level, power: combat } = this._choices;
    if (target === this._ui.btnConfirm) this.sendRpcNotice(ClanCmd.REQ_AUTOSET, { _AutoType, combat, level });
    else if (target === this._ui.btnRecruit) ClanRecruitPanel.getMe().openMe();
  }
}
