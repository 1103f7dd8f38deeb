/*
 * Runs the page of the event that rewards draws, and keeps the state that its shop shows. The
 * server's message brings the draws and purchases together; updateMsg stores them, sets the dot,
 * and redraws the page and the shop if they are open. Vouchers are counted from the bag whenever
 * they are needed, so a change in the bag can alter the dot without any message of the event. The
 * milestones come from the activity's lines and the bits of those awarded.
 */
import { world } from "#client/game/acg/logic/world";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { readInts } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import { constants } from "#client/gamePlay/rules/constants";
import { canBuy } from "#client/gamePlay/rules/exchanges";
import type { ClickEvent } from "#engine/ClickEvent";
import { SysRef } from "#sys/SysRef";
import { huodongzi11UI } from "#ui/huodongzi11UI";
import { ItemCmd } from "../../item/ItemCmd";
import { hearing } from "../../ManagerBase";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { hasBit, showRewards } from "../details";
import { MoreActGiftPanel } from "./MoreActGiftPanel";

const ATTENTION = "1067";
const NUMBER = "#87655e";

/** Who draws heroes opens goods by that, and has vouchers to pay for them. */
export class MoreSummonAct extends ActivityImpl<huodongzi11UI> {
  /** The draws so far; -1 until the server tells them. */
  private _smNum = -1;
  /** How often each of the goods was bought. */
  private _prizeData: ReadonlyMap<number, number> = new Map();
  /** The item of the vouchers. */
  private _itemID = 0;
  /** How many vouchers the player had when the dot was last set. */
  private _hadVouchers = 0;

  constructor(...place: TabPlace) {
    super(huodongzi11UI, "", "huodongzi3.json", false, place);
  }

  protected override readonly hears = hearing({
    [ActivityCmd.MSG_MORE_ACT]: state => this.updateMsg(state),
    [ActivityCmd.RET_MORE_ACT]: ({ error }) => SendMsgTools.msgByOper(ActivityCmd.RET_MORE_ACT, error),
    // The bag reports changes to other items, too; the dot is worked out again when the number of
    // vouchers differs from the one it was set by.
    [ItemCmd.UPDATE_BAG_ITEM]: () => this._hadVouchers !== this.vouchers && this.checkItemTip(),
  });

  protected override initTpl(): void {
    this._itemID = QueryTools.getConstant(constants.EXCHANGE_TICKET);
  }

  get smNum(): number {
    return this._smNum;
  }

  private updateMsg({ times, prize }: netData.stDuoChouKaSync): void {
    this._smNum = times;
    // The message carries the full list, so the map is replaced; goods that aren't in it count as
    // never bought.
    this._prizeData = new Map(prize.map(({ nindex, ntimes }) => [nindex, ntimes]));
    // The dot is set even while the page is closed, as the tab and the entrance show it.
    this.checkItemTip();
    if (this.isOpen) this.renderPanel();
    const shop = MoreActGiftPanel.getMe();
    // The shop holds a copy of the numbers from when it was opened, so it has to be handed the new
    // ones.
    if (shop.isOpen) shop.infoUpdate(this.shopInfo);
  }

  // ---- the vouchers

  private get vouchers(): number {
    return world.data.bag.getItemCountByBaseId(this._itemID);
  }

  protected override recount(): void {
    this.showVouchers();
  }

  /** The hub asks for it, too, whenever it lists its tabs. */
  checkItemTip(): void {
    // Read once, so that the remembered number is the very one by which the dot is judged.
    const { vouchers } = this;
    this._hadVouchers = vouchers;
    const goods = QueryTools.getTplList("mydb_duoduoyishanshop_tbl") ?? [];
    // One kind of goods that can be bought is enough. Until the server tells the draws, _smNum is
    // -1 and is passed on as such.
    this.showTip(goods.some(one => canBuy(one, this._smNum, this._prizeData.get(one.id) ?? 0, vouchers)));
  }

  override checkTip(): void {
    this.checkItemTip();
  }

  private showVouchers(): void {
    this._ui.htmlCost.html = RTTool.cStr(this.vouchers, NUMBER);
  }

  // ---- the screen

  override initPanel(): void {
    super.initPanel();
    UITools.playBtnEff(this._ui.btnGift, ATTENTION, "texiao", true);
    this._ui.boxCost.Icon.itemID = this._itemID;
  }

  /** The milestone that the player is on his way to, or the last one. */
  private get curData(): ActivityLine | undefined {
    // With 10 draws and the first milestone paid, this is the one of 30; when all are paid, the
    // last line stays. Without lines it is undefined.
    return this._subTpls.find(line => !this.isPaid(line)) ?? this._subTpls.at(-1);
  }

  private isPaid(line: ActivityLine): boolean {
    // The award bit can arrive before the new number of draws. Asking for both keeps the page from
    // moving on while it still shows the old number, for instance 9 beside a milestone of 10.
    return line.param1 <= this._smNum && hasBit(this._info.awardedBit, line);
  }

  protected override renderPanel(): void {
    const { curData } = this;
    // Nothing is drawn before the first message, or the page would show -1 draws; updateMsg draws
    // it then, if it is open.
    if (!curData || this._smNum < 0) return;
    const { listPrevRwd, labNext, labCurNum, htmlDesc } = this._ui;
    showRewards(listPrevRwd, curData.desc);
    // curData is paid only when it is the last line and no milestone is left.
    labNext.text = this.isPaid(curData) ? "奖励已全部寄出" : `招募${curData.param1}次的奖励`;
    labCurNum.text = this._smNum;
    htmlDesc.html = StrTools.formatHTML(this._mainTpl.desc);
    this.showVouchers();
  }

  /**
   * What the shop is opened with and later updated with; both go through here, so they have the
   * same shape.
   */
  private get shopInfo() {
    return { info: this._info, time: this._smNum, data: this._prizeData };
  }

  private openGift(): void {
    // The packs on offer are listed in the first line's bgRes, separated by bars.
    SysRef.activityMan.openRMBPanel(readInts(this._subTpls[0]?.bgRes, "|"), "益善礼包");
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnGift) this.openGift();
    if (target === this._ui.btnRwd) MoreActGiftPanel.getMe().open(this.shopInfo);
  }
}
