import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { ClickEvent } from "#engine/ClickEvent";
import { claimState, showClaim } from "#sys/Managers/Others/showClaim";
import { hefuzi2UI } from "#ui/hefuzi2UI";
import { ItemTool } from "../../item/ItemTool";
import { priceOf } from "../../recharge/price";
import { EconomySrv } from "../../Server/EconomySrv";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { hasBit, showRewards } from "../details";
import type { SignInDay } from "./HefuSignInBox";

const WEEK = 7;
/** So many days stand in the first row; the others are centred below. */
const FIRST_ROW = 4;

interface Day extends SignInDay {
  readonly tpl: ActivityLine;
}

const isPaid = ({ subID }: ActivityLine): boolean => subID > WEEK;

/** A reward for each day, and another one that is bought. */
export class HefuSignInManager extends ActivityImpl<hefuzi2UI> {
  /** The bought days that the player has looked at since he came, on whatever page. */
  private static readonly _clicked = new Set<number>();

  constructor(...place: TabPlace) {
    super(hefuzi2UI, "hefuzi2", "huodong.json", false, place);
  }

  static getClicked(day: number): boolean {
    return HefuSignInManager._clicked.has(day);
  }

  override initPanel(): void {
    super.initPanel();
    const { tabType, listDays } = this._ui;
    tabType.on("change", this, this.showDays);
    listDays.selectHandler = () => this.showDay();
    listDays.renderHandler = (cell, index) => {
      if (index >= FIRST_ROW) cell.x += (cell.width + listDays.spaceX) / 2;
    };
  }

  override afterOpen(): void {
    super.afterOpen();
    this._ui.tabType.selectedIndex = 0;
  }

  protected override renderPanel(): void {
    this.showDays();
  }

  /** Shows the days of the chosen kind, and the one that matters now. */
  private showDays(): void {
    const days = this._subTpls
      .filter(tpl => isPaid(tpl) === (this._ui.tabType.selectedIndex === 1))
      .map(tpl => this.dayOf(tpl));
    if (!days.length) return;
    const ready = days.findIndex(({ canGet, hasGet }) => canGet && !hasGet);
    const next = days.findLastIndex(({ hasGet }) => hasGet) + 1;
    this._ui.listDays.array = days;
    this._ui.listDays.selectedIndex = Math.min(ready < 0 ? next : ready, WEEK - 1);
    this.showDay();
  }

  private dayOf(tpl: ActivityLine): Day {
    return {
      tpl,
      number: tpl.subID,
      rewards: ItemTool.splitAsItems(tpl.rwd0, "|", ":"),
      canGet: hasBit(this._info.canAwardBit, tpl),
      hasGet: hasBit(this._info.awardedBit, tpl),
      isSeen: HefuSignInManager.getClicked,
    };
  }

  private get selected(): Day | undefined {
    return this._ui.listDays.selectedItem as Day | undefined;
  }

  private showDay(): void {
    const { selected } = this;
    if (!selected) return;
    this.see(selected.tpl);
    const { listItems, btnDone } = this._ui;
    const { tpl, canGet, hasGet } = selected;
    showRewards(listItems, tpl.rwd0);
    const price = priceOf(tpl.param2);
    const words = isPaid(tpl) ? { wait: price, ready: price, claimed: "已购买" } : { wait: "领取" };
    showClaim(btnDone, undefined, claimState(canGet, hasGet), words);
  }

  /** What is for sale calls only until the player has looked at it. */
  private see(tpl: ActivityLine): void {
    if (!isPaid(tpl) || HefuSignInManager.getClicked(tpl.subID)) return;
    HefuSignInManager._clicked.add(tpl.subID);
    this._ui.listDays.refresh();
    this.checkTip();
  }

  override checkTip(): void {
    const ready = this._subTpls.filter(tpl => hasBit(this._info.canAwardBit, tpl));
    const { imgTip0, imgTip1 } = this._ui;
    imgTip0.visible = ready.some(tpl => !isPaid(tpl));
    imgTip1.visible = ready.some(tpl => isPaid(tpl) && !HefuSignInManager.getClicked(tpl.subID));
    this.showTip(imgTip0.visible || imgTip1.visible);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { selected } = this;
    if (target !== this._ui.btnDone || !selected) return;
    const { mainID, subID, param2 } = selected.tpl;
    if (isPaid(selected.tpl)) EconomySrv.rechargeGoods(param2);
    else ActivityCmd.getSubActRwd(mainID, subID);
  }
}
