/*
 * Gathers name, notice and joining conditions for a new guild and sends them once the platform's
 * check has passed the name. Row 1 of the guild table gives the price and the notices to start
 * from. Sending doesn't close the window. It closes on the success code, so after a refusal what
 * was typed is still there to be changed.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { pointer } from "#engine/Pointer";
import { EmClanRet } from "#messages/codes";
import { guild0UI } from "#ui/guild0UI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { ClanCmd } from "./ClanCmd";
import { JoinChoices } from "./JoinChoices";

/** What a text is, for the platform's check. */
const GUILD_NAME = 3;

const MOST_IN_NOTICE = 200;

/** Founds a guild. */
export class ClanCreatePanel extends ManagerBase<guild0UI> {
  protected override readonly keepsOthers = true;

  private _choices!: JoinChoices;

  static readonly getMe = single(() => create(ClanCreatePanel, guild0UI, undefined, "guild.json"));

  override initManager(): void {
    SendMsgTools.addOperMsgHandler(ClanCmd.MSG_CODE, (_id, code) => {
      if (code === EmClanRet.EC_CREATE_SUCC) this.closeMe();
    });
  }

  private get row() {
    return QueryTools.getTpl(1, "mydb_clan_tbl_utf8");
  }

  override initPanel(): void {
    this._choices = new JoinChoices(this._ui);
    this._ui.iNotice.maxChars = MOST_IN_NOTICE;
    this._ui.labCost.text = this.row?.reqYB;
  }

  override preOpen(): void {
    // The table keeps several notices in one text, parted by "|".
    const notices = this.row?.notice.split("|") ?? [];
    this._ui.iName.text = "";
    // With three notices a random 0.7 gives 2.1, so index 2. Without a row the list is empty, the
    // lookup gives undefined and the field starts blank.
    this._ui.iNotice.text = notices[Math.floor(Math.random() * notices.length)] ?? "";
    this._choices.reset();
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnCreate) this.create();
  }

  private create(): void {
    const { iName, iNotice } = this._ui;
    const { level, power, approval } = this._choices;
    // Put together before the check starts, so that the name which is sent is the one that was
    // checked, even if somebody types on while the answer is awaited.
    const request = {
      szClanName: iName.text,
      clanLev: 1,
      szNotice: iNotice.text,
      levLimit: level,
      scoreValLimit: power,
      bAuto: approval,
    };
    const decide = (blocked: boolean): void => {
      if (blocked) SendMsgTools.message("名称中含有敏感词");
      else this.sendRpcNotice(ClanCmd.REQ_CLAN_CREATE, request);
    };
    PfApi.getMe().checkContentSensitive(request.szClanName, pointer.later(decide), GUILD_NAME);
  }
}
