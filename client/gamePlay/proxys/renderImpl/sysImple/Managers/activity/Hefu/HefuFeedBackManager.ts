/*
 * Shows what the player has paid today and offers the reward of that day. The day and the sum come
 * with a notice of their own, while the bits that say what can be claimed are in the activity's
 * details, so a state is complete when both have arrived. The button claims if it can and
 * otherwise opens the shop.
 */
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { claimState, showClaim } from "#sys/Managers/Others/showClaim";
import { SysRef } from "#sys/SysRef";
import { hefuzi5UI } from "#ui/hefuzi5UI";
import { enter } from "../../Others/enter";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { hasBit, showRewards } from "../details";
import { HefuCmd } from "./HefuCmd";

/** So many yuan are wanted each day; more aren't shown. */
const WANTED = 10;

/** A reward for each day on which the player pays for something. */
export class HefuFeedBackManager extends ActivityImpl<hefuzi5UI> {
  private _day = 0;
  private _paid = 0;

  constructor(...place: TabPlace) {
    super(hefuzi5UI, "hefuzi5", "", true, place);
  }

  protected override get tellsEnd(): boolean {
    return true;
  }

  override getNoticeList(): string[] {
    return [...super.getNoticeList(), HefuCmd.MSG_HEFU_FEEDBAKC];
  }

  protected override executeNotice(notice: TotemNotice): void {
    // Other notices on the list are passed over here.
    if (notice.getName() === HefuCmd.MSG_HEFU_FEEDBAKC) this.updateDay(notice.getBody());
  }

  private updateDay({ day, rmbnum }: netData.stHeFuGiveBackSync): void {
    this._day = day;
    this._paid = rmbnum;
    this.renderAgain();
  }

  /** The line of today. */
  private get today(): ActivityLine | undefined {
    // Lines are matched by their `subID`, the number of the day. Without a match there is no
    // reward to show and nothing to claim.
    return this._subTpls.find(({ subID }) => subID === this._day);
  }

  private get isReady(): boolean {
    return this.today !== undefined && hasBit(this._info.canAwardBit, this.today);
  }

  protected override renderPanel(): void {
    const { today, isReady } = this;
    const { Listitem, labRmb, btnGet } = this._ui;
    const hasGet = today !== undefined && hasBit(this._info.awardedBit, today);
    // An empty text stands for no rewards while today's line isn't known.
    showRewards(Listitem, today?.rwd0 ?? "");
    // Twelve yuan paid read "10"; the cut is for the label alone, as the details' bits decide
    // about the claim.
    labRmb.text = String(Math.min(this._paid, WANTED));
    showClaim(btnGet, undefined, claimState(isReady, hasGet), { open: "前往充值", ready: "领取奖励" });
  }

  override checkTip(): void {
    this.showTip(this.isReady);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnGet) return;
    // Decided anew at the click, by the same test that chose the button's label.
    if (this.isReady) ActivityCmd.getSubActRwd(this._subid, this._day);
    else enter(SysRef.choiceNessManager, shop => shop.openMe());
  }
}
