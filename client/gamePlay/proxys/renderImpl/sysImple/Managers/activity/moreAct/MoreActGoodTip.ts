/*
 * Lets the player choose how many of one kind of goods to buy, and sends the request. Opening it
 * with an entry fills the list of items and gives the chooser its range; the chooser then reports
 * the count through showCount, which keeps the number and the total price in step. Buying sends
 * the chosen count and closes the window at once, without waiting for an answer.
 */
import { world } from "#client/game/acg/logic/world";
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { type Pair, readPairs } from "#client/game/resource/format/lists";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { daojugoumai2UI } from "#ui/daojugoumai2UI";
import { ItemTool } from "../../item/ItemTool";
import { hearing } from "../../ManagerBase";
import { single } from "../../Others/single";
import { CountChooser } from "../../tips/CountChooser";
import { TipsBase } from "../../tips/TipsBase";
import { ActivityCmd } from "../cmd/ActivityCmd";
import type { DrawGoodsEntry } from "./MoreActCell";

/**
 * The width of one item in the list, without the gap to the next.
 */
const CELL = 106;
/** So many goods are seen at once; half of the next one tells that there are more. */
const SEEN = 4.5;

/** Asks how many of the goods for draws the player wants. */
export class MoreActGoodTip extends TipsBase<daojugoumai2UI, DrawGoodsEntry> {
  private _chooser!: CountChooser;

  static readonly getMe = single(() => create(MoreActGoodTip, daojugoumai2UI));

  protected override readonly hears = hearing({ [DAY_CHANGED]: () => this.closeMe() });

  override initPanel(): void {
    const { sliderNum: slider, btnReduce: less, btnAdd: more } = this._ui;
    // The chooser owns the slider and both buttons; the window learns of a new count through this
    // callback.
    this._chooser = new CountChooser({ slider, less, more }, count => this.showCount(count));
  }

  /**
   * Goods need at least one pair in their costs here, as renderInfo takes the pair apart without a
   * check.
   */
  private get price(): Pair {
    return readPairs(this._info.tpl.costs)[0];
  }

  override renderInfo(): void {
    const { tpl, time = 0 } = this._info;
    const { listItems, boxCost } = this._ui;
    const { type, value } = this.price;
    const items = ItemTool.splitAsItems(tpl.items);
    listItems.array = items;
    // The gap after the last item is taken off again. With a gap of 10, two items give 2 * 116 -
    // 10 = 222, and ten items give 4.5 * 116 - 10 = 512.
    listItems.width = Math.min(SEEN, items.length) * (CELL + listItems.spaceX) - listItems.spaceX;
    boxCost.Icon.itemID = type;
    // Rounded down to whole purchases: 350 vouchers at a price of 100 pay for 3. If 3 of 5 are
    // bought already, the limit leaves 2, and the smaller number is offered.
    const affordable = Math.floor(world.data.bag.getItemCountByBaseId(type) / value);
    // one can always be asked for
    this._chooser.offer(1, Math.max(1, Math.min(tpl.limit - time, affordable)), 1);
  }

  private showCount(count: number): void {
    // The price comes from _info, so a count that is reported before the window has an entry is
    // ignored.
    if (!this._info) return;
    this._ui.labNum.text = count;
    this._ui.boxCost.setCost(-1, count * this.price.value);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnBuy) return;
    // The goods are named by their id in the table, not by their place in the list.
    this.sendRpcNotice(ActivityCmd.REQ_MORE_ACT, { nindex: this._info.tpl.id, ntimes: this._chooser.count });
    this.closeMe();
  }
}
