/*
 * Lets the player choose a count between one and the whole stack, then hands item and count to the
 * vault manager. The same window serves both directions: `vaultType` on the shown item decides the
 * wording here and the request there. The chooser is made once in `initPanel` and gets a new range
 * with each item.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { boxtipsUI } from "#ui/boxtipsUI";
import { single } from "../Others/single";
import { CountChooser } from "../tips/CountChooser";
import { TipsBase } from "../tips/TipsBase";
import type { VaultItem } from "./VaultManager";

/** Asks how many of a stack go into the warehouse, or come out of it. */
export class VaultTips extends TipsBase<boxtipsUI, VaultItem> {
  private _chooser!: CountChooser;

  static readonly getMe = single(() => create(VaultTips, boxtipsUI, "boxtips", "", false));

  override initPanel(): void {
    const { sliderVal: slider, btnRec: less, btnAdd: more } = this._ui;
    // Each change of the count comes back through `showCount`, which rewrites the label.
    this._chooser = new CountChooser({ slider, less, more }, count => this.showCount(count));
    this.hideKeys();
  }

  /** The screen also serves boxes, which take keys. */
  private hideKeys(): void {
    const { icon1, icon2, labNumBox, btnRwd, labnums, labNumKey, labNumKeys, labStr } = this._ui;
    for (const part of [icon1, icon2, labNumBox, btnRwd, labnums, labNumKey, labNumKeys, labStr]) part.visible = false;
  }

  private get verb(): string {
    return this._info.vaultType ? "取出" : "放入";
  }

  override renderInfo(): void {
    const { boxItem, labPanelTitle, btnDone } = this._ui;
    boxItem.dataSource = this._info;
    labPanelTitle.text = btnDone.label = this.verb;
    // Offered after `_info` is set, because the label's text reads the item's direction and stack
    // size.
    this._chooser.offer(1, this._info.dwCount);
  }

  /**
   * For 3 out of a stack of 5 on the way in, the label reads "放入数量：3/5".
   */
  private showCount(count: number): void {
    this._ui.labNum.text = `${this.verb}数量：${count}/${this._info.dwCount}`;
  }

  override mouse_click({ target }: ClickEvent): void {
    // Clicks on other parts of the window reach this method too and do nothing here.
    if (target !== this._ui.btnDone) return;
    SysRef.vault.moveItem(this._info, this._chooser.count);
    this.closeMe();
  }
}
