/*
 * Shows the currency that the idle hunt brings, opens its shop and warns once when the end is
 * near. A notice about the state of activities makes it ask for details of its own row, and the
 * answer with the time left leads to the warning. The currency is not fixed here: it is read from
 * the first line of the shop's activity. Event and shop are tied by their numbers, as the shop
 * follows the event by one both in subtype and in activity number.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { inSeconds } from "#client/game/resource/format/times";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { duihuanUI } from "#ui/duihuanUI";
import { MessageBox } from "../../../messageBox/MessageBox";
import type { ColorfulLab } from "../../../Others/runtime/ColorfulLab";
import { CoinIcon } from "../../../shop/CoinIcon";
import { CoinType } from "../../../shop/CoinType";
import { ActivityImpl, type TabPlace } from "../../ActivityImpl";
import { ActivityCmd } from "../../cmd/ActivityCmd";
import { findActivity, linesOf, showBanner, showCountdown, showRewards, timeLeft } from "../../details";
import { AfkShopManager } from "./AfkShopManager";

/** From this amount on the player is called to spend it. */
const ENOUGH = 100;

/** While it runs, idle hunting brings a currency, for which there is a shop. The shop's row is the next one. */
export class AfkRwdActManager extends ActivityImpl<duihuanUI> {
  /**
   * Made in initManager, before the button of the page or the warning can open it.
   */
  private _shop!: AfkShopManager;
  /** The player was told that the end is near. */
  private _warned = false;

  constructor(...place: TabPlace) {
    super(duihuanUI, "duihuan", "", false, place);
  }

  override initManager(): void {
    super.initManager();
    // The shop gets the same main type and hub, with the next subtype: 2 for the hunt makes 3 for
    // the shop.
    this._shop = create(AfkShopManager, this.MAIN_TYPE, this.SUB_TYPE + 1, this.Master);
  }

  // ---- notices

  /** Details come also while another tab is open, to warn of the end. */
  override getNoticeList(): string[] {
    return [...super.getNoticeList(), ActivityCmd.UPDATE_SUB_ACT_STATE, ActivityCmd.UPDATE_SUB_ACT];
  }

  protected override get openNotices(): readonly string[] {
    return [ActivityCmd.RET_GET_SUB_ACT_RWD];
  }

  override getCallList(): string[] {
    return [UINotice.UPDATE_WEALTH];
  }

  override exeNotice(notice: TotemNotice): void {
    // The warning looks at the details first, and the base gets the same notice afterwards.
    if (notice.getName() === ActivityCmd.UPDATE_SUB_ACT) this.warn(notice.getBody());
    super.exeNotice(notice);
  }

  protected override executeNotice(notice: TotemNotice): void {
    if (notice.getName() === ActivityCmd.UPDATE_SUB_ACT_STATE) this.askTime(notice.getBody());
    if (notice.getName() === UINotice.UPDATE_WEALTH) this.updateAmount(notice.getBody());
  }

  private isOwn(activity: number): boolean {
    const row = findActivity(activity);
    // An activity number is not a subtype, so its row is looked up and compared by both types; an
    // unknown number is not its own.
    return row?.type === this.MAIN_TYPE && row.subType === this.SUB_TYPE;
  }

  private askTime({ infos }: netData.stLeftRedDot): void {
    // Asks only for its own row. The answer comes back as UPDATE_SUB_ACT and ends in warn.
    for (const { subid } of infos)
      if (this.isOwn(subid)) this.sendRpcNotice(ActivityCmd.REQ_UPDATE_SUB_ACT, { mainid: this.MAIN_TYPE, subid });
  }

  private warn(info: netData.stQueryDetailOAInfo_RET): void {
    // Details are passed over after the first warning, when they carry an error code, while the
    // hub is closed, or when they belong to another activity.
    if (this._warned || info.thecode || !this.Master.isOpen || !this.isOwn(info.subid)) return;
    const left = timeLeft(info);
    // Exactly one day left still warns, while an event that is over does not.
    if (left <= 0 || left > inSeconds.day) return;
    // Set only when the warning is really shown, so details that came too early do not use it up.
    this._warned = true;
    MessageBox.showMsg("挂机兑换商城即将过期，请前往兑换", () => {
      // the question may have stood there over the end
      if (timeLeft(info) > 0) this._shop.openMe();
      else SendMsgTools.message("活动已结束");
    });
  }

  // ---- the currency

  /** What the shop takes; 0 while it is closed. */
  private get coin(): number {
    const shop = this.Master.getSubID(this.MAIN_TYPE, this.SUB_TYPE + 1);
    // Without a line for the shop the result is 0, which the callers take as no currency.
    return linesOf(shop)[0]?.param3 ?? 0;
  }

  private updateAmount({ type }: { type: number }): void {
    const { coin } = this;
    // Changes of other currencies are passed over, and so are all changes while no currency is
    // known.
    if (!coin || type !== CoinType.getWealthTypeByType(coin)) return;
    this.checkTip();
  }

  protected override recount(): void {
    this.showAmount();
  }

  override checkTip(): void {
    // The limit itself counts: 99 shows no dot, 100 does.
    this.showTip(CoinType.getCoinNum(this.coin) >= ENOUGH);
  }

  private showAmount(): void {
    this._ui.labNum.text = StrTools.getCurrencyStr(CoinType.getCoinNum(this.coin));
  }

  // ---- the tab

  override afterOpen(): void {
    super.afterOpen();
    // A number below 0 means that the event has no running activity. The page is then filled from
    // the shop's side.
    if (this._subid < 0) this.renderEnd();
  }

  protected override renderPanel(): void {
    this.showActivity(this._subid);
  }

  /** The event is over, and its shop is still there. */
  private renderEnd(): void {
    // The event's number is one below that of its shop: with 4003 still open, the page shows the
    // text and rewards of 4002.
    this.showActivity(this.Master.getSubID(this.MAIN_TYPE, this.SUB_TYPE + 1) - 1);
    // With no time left to count, the label is brought to its end text.
    this.loopTimer(0);
  }

  private showActivity(activity: number): void {
    const row = findActivity(activity);
    // If no row is found for the number, the page is left as it is.
    if (!row) return;
    const { imgBg, htmlDesc, listItems, imgIcon } = this._ui;
    showBanner(imgBg, row);
    htmlDesc.html = StrTools.formatHTML(row.desc);
    // The rewards shown stand in the first line of the activity, so a row that is found must have
    // at least one line.
    showRewards(listItems, linesOf(activity)[0].bgRes);
    // Picture and amount both come from coin, so they tell of the same currency, the one that the
    // shop takes.
    CoinIcon.of(imgIcon).coinType = this.coin;
    this.showAmount();
  }

  protected override get timeLabel(): ColorfulLab {
    return this._ui.labEnd1;
  }

  protected override get tellsEnd(): boolean {
    return true;
  }

  protected override showLeft(label: ColorfulLab, left: number): void {
    showCountdown(label, left);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnDone) this._shop.openMe();
  }
}
