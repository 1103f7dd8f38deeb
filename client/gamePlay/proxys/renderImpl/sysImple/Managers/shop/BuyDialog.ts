/*
 * Runs the purchase dialog, while subclasses supply the terms through offer and carry out the
 * order in buy. Opening fills the texts from the terms and hands the range to the chooser, which
 * reports each chosen count to showCount. A click on the buy button passes the chooser's count to
 * buy.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Scene } from "#engine/scene/Scene";
import type { daojugoumai1UI } from "#ui/daojugoumai1UI";
import type { ClickableItem } from "../Others/IconGridNameCellL";
import { CountChooser } from "../tips/CountChooser";
import { TipsBase } from "../tips/TipsBase";
import type { Price } from "./Price";

/** The terms of a purchase. */
interface Offer {
  /** Of one. */
  readonly price: Price;
  /** So many can be chosen. */
  readonly most: number;
  /** Tells how many are left; empty when that doesn't matter. */
  readonly limit: string;
  /** Whether the goods have a tag. */
  readonly hasTag?: boolean;
}

type Screen = Scene & Omit<daojugoumai1UI, keyof Scene>;

/** Asks how many of some goods the player wants. */
export abstract class BuyDialog<UI extends Screen, Goods extends ClickableItem> extends TipsBase<UI, Goods> {
  /**
   * Set in initPanel, since it needs the controls of the scene; renderInfo and the clicks rely on
   * it.
   */
  private _chooser!: CountChooser;

  /**
   * Read anew by renderInfo and by every showCount, so it should be cheap and free of side
   * effects.
   */
  protected abstract get offer(): Offer;
  protected abstract buy(count: number): void;

  override initPanel(): void {
    const { sliderNum: slider, btnReduce: less, btnAdd: more, btnMax: most } = this._ui;
    this._chooser = new CountChooser({ slider, less, more, most }, count => this.showCount(count));
  }

  override renderInfo(): void {
    const { boxItem, labName, labCost, imgCost, labLimit, imgCount } = this._ui;
    const { price, most, limit, hasTag = false } = this.offer;
    boxItem.dataSource = this._info;
    labName.text = QueryTools.findTpl(this._info.dwBaseId, "mydb_item_base_tbl_utf8")?.name ?? "";
    labCost.text = StrTools.getCurrencyStr(price.amount);
    imgCost.resID = price.icon ?? "";
    labLimit.text = limit;
    imgCount.visible = hasTag;
    this._chooser.offer(1, most, 1, price.times);
  }

  private showCount(count: number): void {
    const { labNum, labTotal } = this._ui;
    const { price } = this.offer;
    labNum.text = count;
    labTotal.text = StrTools.getCurrencyStr(count * price.amount);
    // Red marks a count beyond what the player can pay: with price.times 2, a count of 3 turns
    // both labels red.
    labNum.color = labTotal.color = count > price.times ? "#bc3131" : "#493333";
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnBuy, btnCancel } = this._ui;
    // Buying comes before closing, because a subclass may drop its state on close, as GoodTips
    // does with _bought.
    if (target === btnBuy) this.buy(this._chooser.count);
    if (target === btnBuy || target === btnCancel) this.closeMe();
  }
}
