/*
 * Shows what a hero yields when he is split and sends the request once the player agrees. It
 * borrows the window of the rebirth dialog and changes its texts in initPanel. As there, open
 * keeps the hero first, and both afterOpen and the request rely on him.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { returnsOfResolve } from "#client/gamePlay/rules/heroReturns";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { yingxiongchongshengUI } from "#ui/yingxiongchongshengUI";
import { found } from "../found";
import { ManagerBase } from "../ManagerBase";
import type { Card } from "./cardBase/Card";
import { investmentOf, itemsOf } from "./cardBase/investments";
import { CardCmd } from "./cmd/CardCmd";
import { returnItems, showInTray } from "./returnItems";

/** Splits a hero into fragments; the player gets back what his levels and ranks have cost. */
export class CardResolve extends ManagerBase<yingxiongchongshengUI> {
  protected override readonly keepsOthers = true;

  private _hero!: Card;

  static readonly getInstance = single(() =>
    create(CardResolve, yingxiongchongshengUI, "yingxiongchongsheng", "", false),
  );

  /** Whether a hero can be split at all. */
  isResolve({ OnlyID, Tpl }: Card): boolean {
    // A hero needs an own id other than 0 and a form that lists at least one item in resolveItem;
    // an empty list means that he can't be split.
    return OnlyID !== 0 && readPairs(Tpl.resolveItem).length > 0;
  }

  open(hero: Card): void {
    this._hero = hero;
    this.openMe();
  }

  override initPanel(): void {
    const { bflTitle, labDesc, btnDone, htmlDesc, boxCost } = this._ui;
    bflTitle.text = "英雄拆分";
    labDesc.text = "英雄拆分成碎片，100%返还升级、进阶材料!";
    btnDone.label = "拆 分";
    // Splitting shows neither a price nor a number of tries, so those two parts of the shared
    // window are hidden.
    htmlDesc.visible = boxCost.visible = false;
  }

  override afterOpen(): void {
    const { resolveItem } = this._hero.Tpl;
    showInTray(this._ui.listItems, returnItems(returnsOfResolve(investmentOf(this._hero), resolveItem, itemsOf)));
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnDone, btnCancel } = this._ui;
    // Agreeing sends the request first and then falls through to the closing below; cancelling
    // just closes.
    if (target === btnDone) this.resolve();
    if (target === btnDone || target === btnCancel) this.closeMe();
  }

  /** With the hero his screen goes. */
  private resolve(): void {
    this.sendRpcNotice(CardCmd.REQ_CARD_RESOLVE, { cardonlyid: this._hero.OnlyID });
    // The panel is closed at once, without waiting for the answer. If found gives nothing, the
    // step is skipped.
    found("CardPanel")?.getMe().closeMe();
  }
}
