/*
 * Holds the requests to join a guild as long as the window is open, with the list control's array
 * as the one place where they are kept. Opening asks the server for them, and its reply replaces
 * the array. A notice that one request is gone filters the array and draws it again. The two
 * buttons answer everybody on the list at once and then close the window.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { guild7UI } from "#ui/guild7UI";
import { hearing } from "../ManagerBase";
import { single } from "../Others/single";
import { TipsBase } from "../tips/TipsBase";
import { ClanCmd } from "./ClanCmd";

const MOST = 100;

/** Players who want to join the guild. */
export class ClanApplyListPanel extends TipsBase<guild7UI> {
  static readonly getMe = single(() => create(ClanApplyListPanel, guild7UI, undefined, "guild.json"));

  protected override readonly hears = hearing({
    [ClanCmd.RET_CLAN_APPLY]: ({ msg }) => this.render(msg),
    // another leader was faster, or he has found another guild
    [ClanCmd.RET_CLAN_DEL_APPLY]: ({ onlyId }) =>
      this.render(this.applicants.filter(({ onlyid }) => onlyid !== onlyId)),
  });

  override afterOpen(): void {
    super.afterOpen();
    this.sendRpcNotice(ClanCmd.REQ_CLAN_APPLY);
  }

  private get applicants(): readonly netData.stInviteMsg[] {
    return (this._ui?.listApply.array ?? []) as netData.stInviteMsg[];
  }

  private render(applicants: readonly netData.stInviteMsg[]): void {
    // What arrives while the window is shut is dropped, since opening asks anew.
    if (!this.isOpen) return;
    const { listApply, labAppNum } = this._ui;
    // Sorts a copy, smallest dwHour first, so the message's own array keeps its order.
    listApply.array = applicants.toSorted((one, other) => one.dwHour - other.dwHour);
    labAppNum.text = `申请者：${applicants.length}/${MOST}`;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnAgree, btnRefuse } = this._ui;
    if (target === btnAgree) this.answerAll(ClanCmd.REQ_CLAN_SET_IN);
    else if (target === btnRefuse) this.answerAll(ClanCmd.REQ_CLAN_UNSET_IN);
  }

  private answerAll(request: typeof ClanCmd.REQ_CLAN_SET_IN | typeof ClanCmd.REQ_CLAN_UNSET_IN): void {
    // Read once before sending: a notice that comes meanwhile puts a new array into the list, and
    // the loop still runs over this one.
    const { applicants } = this;
    for (const { onlyid } of applicants) this.sendRpcNotice(request, { onlyid });
    if (applicants.length) this.sendRpcNotice(ClanCmd.REQ_CLAN_INFO);
    this.closeMe();
  }
}
