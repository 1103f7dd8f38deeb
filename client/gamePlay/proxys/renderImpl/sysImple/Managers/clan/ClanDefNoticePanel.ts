/*
 * Lets the notice be edited as plain text and sends it in escaped form. Opening unescapes the
 * guild's current notice and remembers it, so that an unchanged text can be turned away without
 * asking anybody. A changed one goes through the platform's check and then to the server. The
 * window closes when the success code comes back, or when the player is out of the guild.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { escapeMarkup, unescapeMarkup } from "#client/game/resource/format/markup";
import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { pointer } from "#engine/Pointer";
import { EmClanRet } from "#messages/codes";
import { SysRef } from "#sys/SysRef";
import { guild11UI } from "#ui/guild11UI";
import { hearing, ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { ClanCmd } from "./ClanCmd";
import { MyClanData } from "./MyClanData";

/** What a text is, for the platform's check. */
const GUILD_NOTICE = 4;

const MOST_IN_NOTICE = 200;

/** Where the leaders write the guild's notice. It travels escaped, since others may show it as it comes. */
export class ClanDefNoticePanel extends ManagerBase<guild11UI> {
  private _prevMsg = "";

  static readonly getMe = single(() => create(ClanDefNoticePanel, guild11UI, undefined, "guild.json"));

  protected override readonly hears = hearing({
    [ClanCmd.RET_EXITED]: () => this.closeMe(),
  });

  override initManager(): void {
    SendMsgTools.addOperMsgHandler(ClanCmd.MSG_CODE, (_id, code) => this.handleChange(code));
  }

  private handleChange(code: number): void {
    // Other codes leave the window open, so the text can be corrected and sent again.
    if (code !== EmClanRet.EC_NOTICE_SUCC) return;
    // The notice that the client holds is still the old one here; asking for the guild's data
    // brings the new one.
    this.sendRpcNotice(ClanCmd.REQ_CLAN_INFO);
    this.closeMe();
  }

  override initPanel(): void {
    UIStage.getInstance().setFriend(this, SysRef.clanManager);
    this._ui.inputMsg.maxChars = MOST_IN_NOTICE;
    this._ui.inputMsg.on("input", this, this.count);
  }

  override preOpen(): void {
    // Both get the unescaped text, the form in which send compares them. Comparing with the
    // escaped one would take any notice with an ampersand for changed.
    this._prevMsg = this._ui.inputMsg.text = unescapeMarkup(MyClanData.ClanDB?.szNotice ?? "");
    // Shows the length of the text just filled in, before anything is typed.
    this.count();
  }

  private count(): void {
    const { inputMsg, labNum } = this._ui;
    labNum.text = `(${inputMsg.text.length}/${inputMsg.maxChars})`;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnEnter, btnCancel } = this._ui;
    if (target === btnEnter) this.send(this._ui.inputMsg.text);
    else if (target === btnCancel) this.closeMe();
  }

  private send(text: string): void {
    if (text === this._prevMsg) return SendMsgTools.message("公告内容无改动");
    // Sends the text that the check hands back, not the one typed. Escaping comes after the check,
    // which thus sees the plain words.
    const decide = (blocked: boolean, szNotice: string): void => {
      if (blocked) SendMsgTools.message("内容包含敏感词");
      else this.sendRpcNotice(ClanCmd.REQ_CLAN_NOTICE_DEF, { szNotice: escapeMarkup(szNotice) });
    };
    const guild = { guildid: MyClanData.CalnId, guildname: MyClanData.ClanName };
    PfApi.getMe().checkContentSensitive(text, pointer.later(decide), GUILD_NOTICE, guild);
  }
}
