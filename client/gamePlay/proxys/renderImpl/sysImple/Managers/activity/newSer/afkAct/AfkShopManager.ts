/*
 * Shows the goods of an exchange shop together with the player's balance of the currency they
 * cost. The rows in _subTpls feed everything: renderPanel sorts them, goodsOf turns each into the
 * record that describes one good for sale, and the first row names the currency whose amount is
 * displayed. The takesItems switch decides throughout whether that currency is an item counted in
 * the bag or a coin counted by CoinType.
 */
import { world } from "#client/game/acg/logic/world";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import { duihuan1UI } from "#ui/duihuan1UI";
import { ItemTool } from "../../../item/ItemTool";
import type { ColorfulLab } from "../../../Others/runtime/ColorfulLab";
import { CoinIcon } from "../../../shop/CoinIcon";
import { CoinType } from "../../../shop/CoinType";
import { ActivityImpl, type TabPlace } from "../../ActivityImpl";
import { claimsOf, hasBit, leftText } from "../../details";
import type { ShopGoods } from "./AfkItemCell";

/** Where the currency of the idle hunt's event is spent. It opens over the hub. */
export class AfkShopManager extends ActivityImpl<duihuan1UI> {
  protected override readonly keepsOthers = true;
  /** Its currency is an item. */
  protected readonly takesItems: boolean = false;

  constructor(...place: TabPlace) {
    super(duihuan1UI, "duihuan1", "", false, place);
  }

  /**
   * Without rows there is no currency to look up, since coin reads the first row, so the amount is
   * then left as it is.
   */
  protected override recount(): void {
    if (this._subTpls.length) this.showAmount();
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listItem, this._ui.imgArrow);
  }

  protected override renderPanel(): void {
    CoinIcon.of(this._ui.imgIcon)[this.takesItems ? "itemID" : "coinType"] = this.coin;
    // Goods appear in ascending order of param4. toSorted works on a copy, so _subTpls keeps its
    // order and coin keeps reading the same first row.
    const lines = this._subTpls.toSorted((a, b) => a.param4 - b.param4);
    this._ui.listItem.array = lines.map(tpl => this.goodsOf(tpl));
    this.showAmount();
  }

  private get coin(): number {
    return this._subTpls[0].param3;
  }

  private showAmount(): void {
    const { coin } = this;
    const amount = this.takesItems ? world.data.bag.getItemCountByBaseId(coin) : CoinType.getCoinNum(coin);
    this._ui.labNum.text = StrTools.getCurrencyStr(amount);
  }

  /**
   * Starts from the item fields of rwd0 and adds the terms of sale. gotted is the claim count;
   * when that is 0 the awarded bit decides, giving 1 if it is set and 0 if not. ShopTip subtracts
   * gotted from limit.
   */
  private goodsOf(tpl: ActivityLine): ShopGoods {
    return {
      ...ItemTool.splitAsItem(tpl.rwd0, ":"),
      canOperate: true,
      line: tpl,
      gotted: claimsOf(this._info, tpl) || Number(hasBit(this._info.awardedBit, tpl)),
      limit: tpl.limitCnt,
      price: tpl.param1,
      cointype: tpl.param3,
      isItem: this.takesItems,
      resID: this.takesItems ? CoinType.getItemIcon(tpl.param3) : CoinType.getCoinResId(tpl.param3),
      count: tpl.param2,
    };
  }

  // ---- the time that is left

  protected override get timeLabel(): ColorfulLab {
    return this._ui.labTime;
  }

  protected override get tellsEnd(): boolean {
    return true;
  }

  protected override showLeft(label: ColorfulLab, left: number): void {
    label.text = leftText(left);
  }

  protected override showEnd(label: ColorfulLab): void {
    label.text = "";
  }
}
