/*
 * One shared tip serves both directions, and the clanType of the item it is opened with decides
 * between them. From it follow the price, the limit, the words and the request that is sent. The
 * chooser counts in units, and showCount turns its number into pieces and merit at every change.
 * Confirming sends the request and closes the tip; the stock changes only when the server's answer
 * reaches the treasury's manager.
 */
import { world } from "#client/game/acg/logic/world";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { boxtipsUI } from "#ui/boxtipsUI";
import { ItemType } from "../../item/ItemType";
import { hearing } from "../../ManagerBase";
import { single } from "../../Others/single";
import { CoinType } from "../../shop/CoinType";
import { CountChooser } from "../../tips/CountChooser";
import { ItemTips } from "../../tips/ItemTips";
import { TipsBase } from "../../tips/TipsBase";
import { ClanCmd } from "../ClanCmd";
import { Mode, meritOfPlayer, priceOf, type TreasuryItem } from "./treasury";

/** Asks how many units of a thing go into the treasury, or come out of it. */
export class ClanTreasuryTip extends TipsBase<boxtipsUI, TreasuryItem> {
  private _chooser!: CountChooser;

  static readonly getMe = single(() => create(ClanTreasuryTip, boxtipsUI, "boxtips", "", false));

  protected override readonly hears = hearing({
    [ClanCmd.RET_EXITED]: () => this.closeMe(),
  });

  override initPanel(): void {
    const { sliderVal: slider, btnRec: less, btnAdd: more } = this._ui;
    // The chooser reports each choice to showCount, so the totals follow the slider and both
    // buttons.
    this._chooser = new CountChooser({ slider, less, more }, count => this.showCount(count));
    const { icon1, labNumBox, btnRwd, labNum, labNumKeys, labnums } = this._ui;
    // The layout is a general one; these parts of it are of no use here and are hidden once for
    // both directions.
    for (const part of [icon1, labNumBox, btnRwd, labNum, labNumKeys]) part.visible = false;
    labnums.visible = true;
  }

  private get isPutIn(): boolean {
    return this._info.clanType === Mode.PUT_IN;
  }

  private get unit(): number {
    return this._info.baseInfo.treasuryItemCnt;
  }

  private get price(): { coin: number; amount: number } {
    return priceOf(this._info, this._info.clanType);
  }

  /** How many units can be moved. */
  private get most(): number {
    // The tighter of two limits holds. Taking out with a stock of 35, a unit of 10, 100 merit and
    // a price of 45 gives min(3, 2) = 2.
    const { dwBaseId: id } = this._info;
    const unitsIn = (count: number): number => Math.floor(count / this.unit);
    if (!this.isPutIn) {
      const stock = SysRef.clanTreasury.getTreasuryItem(id)?.num ?? 0;
      return Math.min(unitsIn(stock), Math.floor(meritOfPlayer() / this.price.amount));
    }
    // Fragments don't lie in the bag, so they are counted by the bag's manager instead.
    const owned = ItemType.isCardFragment(this._info)
      ? SysRef.bagManager.getFragNum(id)
      : world.data.bag.getItemCountByBaseId(id);
    // However much the player owns, a constant caps the units of a single put.
    return Math.min(unitsIn(owned), QueryTools.getConstant(constants.TREASURY_UNITS));
  }

  override renderInfo(): void {
    const { boxItem, labPanelTitle, btnDone, labStr, icon2 } = this._ui;
    const { most } = this;
    boxItem.dataSource = { ...this._info, clan: true };
    labPanelTitle.text = btnDone.label = this.isPutIn ? "放入" : "取出";
    labStr.text = this.isPutIn ? "获得" : "消耗";
    icon2.resID = CoinType.getCoinResId(this.price.coin);
    btnDone.disabled = most === 0;
    // The chooser is offered at least 1 even when nothing can be moved; it is the disabled button
    // that holds the request back then.
    this._chooser.offer(1, Math.max(1, most), 1);
  }

  private showCount(count: number): void {
    const { labnumsStr, labnums, labNumKey } = this._ui;
    labnumsStr.text = this.isPutIn ? "放入数量:" : "取出数量:";
    // The price is per unit, not per piece: 2 units of 10 at 45 show 20 pieces and 90 merit.
    labnums.text = count * this.unit;
    labNumKey.text = count * this.price.amount;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnDone, icon2 } = this._ui;
    if (target === icon2) ItemTips.getIns().openId(CoinType.getCoinItem(this.price.coin));
    if (target !== btnDone) return;
    const request = this.isPutIn ? ClanCmd.REQ_CLANTEASURY_GIVEITEM : ClanCmd.REQ_CLANTEASURY_GETITEM;
    // The server is told pieces, not units, so 2 units of 10 go out as 20.
    this.sendRpcNotice(request, { itemid: this._info.dwBaseId, itemnum: this._chooser.count * this.unit });
    this.closeMe();
    // The window of things to give closes too, after taking out as well as after putting in.
    SysRef.clanTreasuryGive.closeMe();
  }
}
