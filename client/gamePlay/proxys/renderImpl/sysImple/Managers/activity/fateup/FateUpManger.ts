/*
 * Runs the page of an event that makes divinations cheaper and gives out the factor for their
 * price. When the activity changes, an open page is drawn from the tables at once and the details
 * are requested; their answer sets only the time that is left. The dot follows from whether the
 * event runs and the page is open, not from what the caller of `sendTip` passes in.
 */
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { readInts } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { yunshiupUI } from "#ui/yunshiupUI";
import { BtnID } from "../../funEntrance/BtnID";
import { hearing } from "../../ManagerBase";
import { RDType } from "../../Others/RDType";
import { ActFrameManager } from "../ActFrameManager";
import { ActivityType } from "../ActivityType";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { findActivity, linesOf, showRewards, timeLeft } from "../details";

const KIND = 1;
const ATTENTION = "1067";

/** For some days divinations cost less. */
export class FateUpManger extends ActFrameManager<yunshiupUI> {
  constructor() {
    super(yunshiupUI);
  }

  protected override readonly hears = hearing({
    [ActivityCmd.UPDATE_SUB_ACT]: info => {
      // Drops answers that carry an error code or belong to another activity, and those that come
      // when the page is closed.
      if (!info.thecode && info.subid === this.activity && this._ui) this.Time = timeLeft(info);
    },
  });

  override get MainID(): readonly number[] {
    return [ActivityType.FATEUP];
  }
  override get ButtonID(): number {
    return BtnID.FATEUP;
  }
  override get RdType(): number {
    return RDType.FATE_UP;
  }

  /**
   * A number below 0 means that there is no such activity now; `onSubActChange` stops on it.
   */
  private get activity(): number {
    return this.getSubID(this.MainID[0], KIND);
  }

  /** What is left of a price now: 0.8 means a fifth less. */
  get discount(): number {
    // The constant counts in ten-thousandths: 8000 gives 0.8. Outside the event the factor is 1,
    // so callers can multiply without asking whether it runs.
    return this.opened ? QueryTools.getConstant(constants.DIVINATION_SALE) / 10_000 : 1;
  }

  /** The dot calls until the player has looked at the page. */
  protected override sendTip(_on: boolean): void {
    super.sendTip(this._actOpen && !this._ui);
  }

  /**
   * Replaces the inherited refresh with nothing, so that it can't set the dot by other rules than
   * `sendTip`.
   */
  protected override refreshTip(): void {}

  /** Also while its button is hidden. */
  override beforeOpen(): boolean {
    return true;
  }

  override initPanel(): void {
    ResGetTools.playSkEffect(this._ui.btnGift, ATTENTION, "texiao", true);
    // `_ui` exists by now, so checking again here puts the dot out.
    this.checkTip();
  }

  protected override onSubActChange(): void {
    const { activity } = this;
    if (activity < 0) return;
    if (this._ui) this.renderOffer(activity);
    // Sent with the page closed too; the handler above then ignores the answer.
    this.sendRpcNotice(ActivityCmd.REQ_UPDATE_SUB_ACT, { mainid: this.MainID[0], subid: activity });
  }

  private renderOffer(activity: number): void {
    const { labCost, afterCoin, info, listRwd } = this._ui;
    // Until the price is known both labels show 0. With a price of 150 and a factor of 0.8 they
    // show 150 and 120.
    const price = SysRef.divineManager.price?.value ?? 0;
    labCost.text = price;
    afterCoin.text = price * this.discount;
    // The activity must have a row in the main table, or this throws.
    info.html = StrTools.formatHTML(findActivity(activity)!.desc);
    // The rewards stand in the `desc` of the activity's first line; without a line the list is
    // empty.
    showRewards(listRwd, linesOf(activity)[0]?.desc ?? "");
  }

  override mouse_click({ target }: ClickEvent): void {
    const { closeBtn, gotoFate, btnGift } = this._ui;
    if (target === closeBtn) this.closeMe();
    if (target === gotoFate) SysRef.divineManager.openMe();
    // The first line's `bgRes` holds the numbers for this panel, separated by "|".
    if (target === btnGift)
      SysRef.activityMan.openRMBPanel(readInts(linesOf(this.activity)[0]?.bgRes, "|"), "钜惠礼包");
  }
}

provideManager("fateUpManager", FateUpManger);
