/*
 * Shows one letter with its text and things, and sends the request to take them or to delete the
 * letter. MailManager hands each detail to showDetail, which draws it at once in an open panel or
 * opens the panel, whose afterOpen draws it. The panel doesn't close itself after a request:
 * MailManager closes it when a success comes back, and closing asks for a fresh list.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { youjian2UI } from "#ui/youjian2UI";
import { ManagerBase } from "../ManagerBase";
import { envelopeOf } from "./envelopes";
import { MailCmd } from "./MailCmd";
import { agoText, leftHoursText } from "./mailTimes";
import { showTitle } from "./showTitle";

const CELL = 106;
/** How high the title may be, for two lines, and from it to what stands below. */
const TITLE = 64;
const GAP = 2;
/** How high the text's sheet is, with things below it and without. */
const paper = { small: 320, large: 508 };

/** One letter with what it holds. */
export class MailPanel extends ManagerBase<youjian2UI> {
  /** The widest list of things. */
  private readonly MAXWIDTH = 494;
  /**
   * Set by showDetail before the panel opens; render and finish rely on it.
   */
  private _mailInfo!: netData.stMailDetail;

  static readonly getMe = single(() => create(MailPanel, youjian2UI, "youjian2", "youjian.json"));

  showDetail(letter: netData.stMailDetail): void {
    this._mailInfo = letter;
    if (this.isOpen) this.render();
    else this.openMe();
  }

  override initPanel(): void {
    UIStage.getInstance().setFriend(this, SysRef.mailManager);
  }

  override afterOpen(): void {
    this.render();
  }

  override afterClose(): void {
    // MailManager counts on this request: after a success it closes an open letter and doesn't ask
    // for the list itself.
    this.sendRpcNotice(MailCmd.REQ_MAIL_LIST);
  }

  private render(): void {
    const { imgMail, labTitle, btnGet, labTime, labExpire } = this._ui;
    const { boRead, szTitle, stItems } = this._mailInfo;
    imgMail.skin = envelopeOf(boRead);
    // The brackets are put on before each measurement, so they count towards the two lines the
    // title may fill.
    showTitle(
      labTitle,
      szTitle,
      () => labTitle.textHeight <= TITLE,
      text => `【${text}】`,
    );
    // Must use the same test as finish, or the button would promise something other than it does.
    btnGet.label = stItems.length ? "领 取" : "删 除";
    labTime.text = agoText(this._mailInfo);
    // The title can have one line or two, so this comes after showTitle has settled its height.
    labTime.y = labTitle.y + labTitle.height + GAP;
    labExpire.text = leftHoursText(this._mailInfo);
    this.showText();
    this.showThings();
  }

  private showText(): void {
    const { boxText, htmlDesc, labName1, labName2, labExpire } = this._ui;
    htmlDesc.html = StrTools.formatHTML(this._mailInfo.szNotice, "#87655e", 24);
    // The height is read after the new text is in. With the text at 0 and 100 high, the first line
    // stands at 114 and the next at 144.
    labName1.y = htmlDesc.y + htmlDesc.height + 14;
    labName2.y = labExpire.y = labName1.y + 30;
    // The panel is used again for every letter, so the last one's scroll position must go.
    boxText.scrollBar.value = 0;
  }

  private showThings(): void {
    const { boxRwd, listRwd, imgText } = this._ui;
    const things = this._mailInfo.stItems.map(({ dwItemId, dwItemNum }) => ({
      dwBaseId: dwItemId,
      dwCount: dwItemNum,
    }));
    boxRwd.visible = things.length > 0;
    imgText.height = things.length ? paper.small : paper.large;
    // The last thing has no gap after it. With a gap of 10, three things give 3 * 116 - 10 = 338,
    // while five would give 570 and are cut to 494.
    listRwd.width = Math.min(things.length * (CELL + listRwd.spaceX) - listRwd.spaceX, this.MAXWIDTH);
    listRwd.array = things;
    listRwd.scrollBar.value = 0;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnGet } = this._ui;
    if (target === btnGet) this.finish();
  }

  /** Takes what the letter holds, or deletes an empty one. */
  private finish(): void {
    // The same request data serves both cases; only the command differs.
    const { dwMailID, stItems } = this._mailInfo;
    this.sendRpcNotice(stItems.length ? MailCmd.REQ_GETONE_MAIL : MailCmd.DEL_ONE_MAIL, { dwMailID });
  }
}
