/*
 * Lets the player choose a number out of a stack and previews what melting that many yields.
 * initPanel gives the chooser refreshRes as its callback, so the result list follows the count.
 * The button sends the same count with the item's dwBaseId and closes the tip.
 */
import { readPairs } from "#client/game/resource/format/lists";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { fenjietipsUI } from "#ui/fenjietipsUI";
import { BagCmd } from "../bags/BagCmd";
import type { KnownItem } from "../item/ItemTool";
import { single } from "../Others/single";
import { CountChooser } from "../tips/CountChooser";
import { TipsBase } from "../tips/TipsBase";

/** How many of a stack are melted, and what comes of them. */
export class CardSoulResolveTip extends TipsBase<fenjietipsUI, KnownItem> {
  private _chooser!: CountChooser;

  static readonly getMe = single(() => create(CardSoulResolveTip, fenjietipsUI));

  override initPanel(): void {
    const { sliderNum: slider, btnReduce: less, btnAdd: more, inputCnt: field } = this._ui;
    this._chooser = new CountChooser({ slider, less, more, field }, count => this.refreshRes(count));
  }

  override renderInfo(): void {
    // The copy leaves the stack's own dwCount untouched, as the next line still needs it for the
    // chooser.
    this._ui.boxItem.dataSource = { ...this._info, dwCount: 1 };
    this._chooser.offer(1, this._info.dwCount ?? 1);
  }

  private refreshRes(count: number): void {
    const { meltMat, meltItem } = this._info.baseInfo;
    // Table values are per piece: a pair of 500 with a count of 30 gives 15000.
    this._ui.listRes.array = [
      ...readPairs(meltMat).map(({ type, value }) => ({ coin: type, num: value * count })),
      ...readPairs(meltItem).map(({ type, value }) => ({ item: type, num: value * count })),
    ];
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnResolve) return;
    this.sendRpcNotice(BagCmd.REQ_MELT, { itemid: this._info.dwBaseId, delnum: this._chooser.count });
    this.closeMe();
  }
}
