/*
 * Keeps the player's letters in step with the server, shows them in the mailbox and tells the home
 * screen how many wait. Taps only send requests; the list changes when a list, a letter or a
 * result comes back, or when the sweep drops expired letters. After a successful result a fresh
 * list is fetched, either by closing the open letter or by asking directly. The rows show _mailArr
 * itself, so whatever reorders or replaces it while the mailbox is open must call showList
 * afterwards.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { emMailErrorCode } from "#messages/codes";
import { askUnlessTold } from "#sys/exchange";
import { provideManager, SysRef } from "#sys/SysRef";
import { youjianUI } from "#ui/youjianUI";
import { hearing, ManagerBase } from "../ManagerBase";
import { MailCmd } from "./MailCmd";
import { MailPanel } from "./MailPanel";
import { isExpired } from "./mailTimes";

type Mail = netData.stMailSummary;

const { MEC_TAKEN, MEC_DELETED } = emMailErrorCode;

/** The home screen has its buttons by then. */
const FIRST_TIP = 1500;

/** Unread letters first, then the newest. */
const inOrder = (a: Mail, b: Mail): number => Number(a.boRead) - Number(b.boRead) || b.tSendTime - a.tSendTime;

/** The player's letters: the list, what they hold, and the red dot on the home screen. */
export class MailManager extends ManagerBase<youjianUI> {
  protected override readonly keepsOthers = true;

  /** The most that the counts tell. */
  private readonly MAXCNT = 50;
  private _mailArr: Mail[] = [];
  /** Letters that have come since the list. */
  private _addMailCnt = 0;
  /**
   * True until the first tip has been told; until then showTip waits instead of telling at once.
   */
  private _first = true;
  /** The request is out that deletes what was read. */
  private _isAllDel = false;

  constructor() {
    super(youjianUI, "youjian", "youjian.json");
  }

  protected override readonly hears = hearing({
    [MailCmd.RET_MAIL_LIST]: list => this.takeList(list),
    [MailCmd.RET_MAIL_INFO]: detail => this.showLetter(detail?.MailDetail),
    [MailCmd.MSG_NEW_MAIL]: ({ newmails }) => {
      // The message brings only a number, so new letters are counted apart until the next list
      // contains them.
      this._addMailCnt += newmails;
      this.showTip();
      if (this.isOpen) this.sendRpcNotice(MailCmd.REQ_MAIL_LIST);
    },
  });

  override initManager(): void {
    SendMsgTools.addOperMsgHandler(MailCmd.RESULT, (_id, code) => this.takeResult(code));
  }

  private takeList(list?: netData.stMailQueryRet): void {
    if (!list) return;
    this._mailArr = list.mails.sort(inOrder);
    // The new list includes these letters; without the reset, news would count them twice.
    this._addMailCnt = 0;
    if (this.isOpen) this.showList();
    this.showTip();
  }

  private showLetter(letter?: netData.stMailDetail | null): void {
    if (!letter) return;
    const entry = this._mailArr.find(({ dwMailID }) => dwMailID === letter.dwMailID);
    // Set before showTip, so that a letter without things no longer counts as waiting.
    if (entry) entry.boRead = letter.boRead;
    this.showTip();
    // The answer can come after the player has closed the mailbox; then only the read mark and the
    // tip change.
    if (!this.isOpen) return;
    MailPanel.getMe().showDetail(letter);
    this._mailArr.sort(inOrder);
    this.showList();
  }

  /** After a success the list is another one, and it may have come already. */
  private takeResult(code: number): void {
    // The mark is cleared before the code is looked at, so a failed deletion can't affect a later
    // result.
    const hasDeleted = this._isAllDel;
    this._isAllDel = false;
    if (code !== MEC_TAKEN && code !== MEC_DELETED) return;
    // Closes only if the deletion leaves nothing: one unread letter among three keeps the mailbox
    // open.
    if (hasDeleted && this._mailArr.every(({ boRead, boAccessory }) => boRead && !boAccessory)) {
      this._mailArr = [];
      this.closeMe();
    }
    const letter = MailPanel.getMe();
    // whoever closes a letter asks for the list anyway
    if (letter.isOpen) letter.closeMe();
    else if (this.isOpen) askUnlessTold(MailCmd.RET_MAIL_LIST, () => this.sendRpcNotice(MailCmd.REQ_MAIL_LIST));
  }

  // ---- the red dot

  private showTip(): void {
    if (!this._first) return this.tellTip();
    timer.once(FIRST_TIP, this, this.tellTip);
  }

  private get news(): number {
    // A read letter still counts while it holds something. With 45 waiting and 10 newly come, 55
    // is cut to 50.
    const waiting = this._mailArr.filter(({ boRead, boAccessory }) => !boRead || boAccessory).length;
    return Math.min(waiting + this._addMailCnt, this.MAXCNT);
  }

  /** Whether a letter waits for the player. */
  get hasNews(): boolean {
    return this.news > 0;
  }

  private tellTip(): void {
    this._first = false;
    const count = this.news;
    SysRef.actEntranceManager?.refreshMailTip(count, count > 0);
  }

  // ---- the screen

  override initPanel(): void {
    this._ui.listMail.selectHandler = index => this.openLetter(index);
  }

  override afterOpen(): void {
    // Shows the letters already known at once; the request then brings the current ones.
    this.showList();
    this.sendRpcNotice(MailCmd.REQ_MAIL_LIST);
    timer.loop(1000, this, this.sweep);
  }

  override afterClose(): void {
    // Needs the same object and method as timer.loop, or the sweep would go on behind a closed
    // mailbox.
    timer.clear(this, this.sweep);
    this.showTip();
  }

  private showList(): void {
    const { listMail, labMailCnt, btnGet, btnDel } = this._ui;
    const count = this._mailArr.length;
    // Letters may have moved, so an index from before could point at another one.
    listMail.selectedIndex = -1;
    listMail.array = this._mailArr;
    labMailCnt.text = Math.min(count, this.MAXCNT);
    btnDel.disabled = !this._mailArr.some(({ boRead }) => boRead);
    btnGet.disabled = count === 0;
  }

  /** Takes letters out whose time is over. */
  private sweep(): void {
    const kept = this._mailArr.filter(mail => !isExpired(mail));
    // No letter has expired, but the rows are drawn again so that their times move on.
    if (kept.length === this._mailArr.length) return this._ui.listMail.refresh();
    this._mailArr = kept;
    this.showList();
  }

  private openLetter(index: number): void {
    const mail = this._mailArr[index];
    // An index without a letter, such as the -1 set by showList, asks for nothing.
    if (mail) this.sendRpcNotice(MailCmd.REQ_MAIL_INFO, { dwMailID: mail.dwMailID });
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnGet, btnDel, btnReturn } = this._ui;
    if (target === btnGet) this.sendRpcNotice(MailCmd.REQ_GET_ALLMAIL, {});
    else if (target === btnDel) this.deleteRead();
    else if (target === btnReturn) this.closeMe();
  }

  private deleteRead(): void {
    // A single read letter that still holds something stops the whole deletion before a request
    // goes out.
    if (this._mailArr.some(({ boRead, boAccessory }) => boRead && boAccessory))
      return SendMsgTools.message("还有附件未领取,不可删除");
    // Tells takeResult that the next result may belong to this deletion, so it is set before the
    // request.
    this._isAllDel = true;
    this.sendRpcNotice(MailCmd.DEL_READ_MAIL, {});
  }
}

provideManager("mailManager", MailManager);
