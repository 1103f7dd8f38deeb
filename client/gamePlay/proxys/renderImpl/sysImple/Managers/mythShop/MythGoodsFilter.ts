/*
 * Lets the player pick which kinds of goods a purchase for gold covers, and shows the price of
 * what remains. The filter has a bit for each kind, and a set bit leaves that kind out, so a
 * ticked box means a clear bit. Opening copies the filter of mythShopManager, and a click on a box
 * works out filter, goods and price anew. Nothing is sent until the window closes: afterClose then
 * hands everything over, to buy after btnConfirm and only to save otherwise.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { CheckBox } from "#engine/controls/CheckBox";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { tishi10UI } from "#ui/tishi10UI";
import { ManagerBase } from "../ManagerBase";
import { StringTpl } from "../Others/tpl/StringTpl";

const WORDS = 1172;

/** Asks which kinds of goods should be bought all at once. The choice is kept in any case. */
export class MythGoodsFilter extends ManagerBase<tishi10UI> {
  protected override readonly keepsOthers = true;

  private _filter = 0;
  private _isConfirmed = false;
  /** The goods whose price is shown: the merchant may bring others meanwhile. */
  private _goods: number[] = [];

  static readonly getMe = single(() => create(MythGoodsFilter, tishi10UI));

  private get boxes(): readonly CheckBox[] {
    const { cItem, cEquip, cRune, cStar3, cStar4 } = this._ui;
    // The order is the meaning: the box at index n stands for bit n, which selectGoods reads as
    // goodsType n + 1. Moving a box here would change what saved filters leave out.
    return [cItem, cEquip, cRune, cStar3, cStar4];
  }

  override initPanel(): void {
    this._ui.labDesc.html = StringTpl.getTipStr(WORDS);
  }

  override afterOpen(): void {
    // The same instance opens again and again, so an earlier confirmation must not turn a later
    // cancel into a purchase.
    this._isConfirmed = false;
    this._filter = SysRef.mythShopManager.buyFilter;
    this._ui.cNoTip.selected = false;
    for (const [kind, box] of this.boxes.entries()) box.selected = !(this._filter & (1 << kind));
    this.showCost();
  }

  private showCost(): void {
    const { ids, cost } = SysRef.mythShopManager.getFilteredGoods(this._filter);
    this._goods = ids;
    this._ui.labItem.html = StrTools.getCurrencyStr(cost);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnCancel, btnConfirm } = this._ui;
    if (this.boxes.some(box => box === target)) {
      // Built anew from all boxes, not toggled: with only cEquip (index 1) unticked it is 1 << 1 =
      // 2.
      this._filter = this.boxes.reduce((filter, { selected }, kind) => filter | (selected ? 0 : 1 << kind), 0);
      this.showCost();
    }
    if (target !== btnCancel && target !== btnConfirm) return;
    this._isConfirmed = target === btnConfirm;
    this.closeMe();
  }

  override afterClose(): void {
    SysRef.mythShopManager.buyGoldGoods(!this._isConfirmed, this._filter, this._ui.cNoTip.selected, this._goods);
  }
}
