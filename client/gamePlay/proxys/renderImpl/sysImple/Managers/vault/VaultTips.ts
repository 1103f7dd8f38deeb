import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { boxtipsUI } from "#ui/boxtipsUI";
import { TipsBase } from "../tips/TipsBase";
import type { VaultItem } from "./VaultManager";

/** Asks how many of a stack go into the warehouse, or come out of it. */
export class VaultTips extends TipsBase<boxtipsUI, VaultItem> {
  private static _me?: VaultTips;

  static getMe(): VaultTips {
    VaultTips._me ??= create(VaultTips, boxtipsUI, "boxtips", "", false);
    return VaultTips._me;
  }

  override initPanel(): void {
    super.initPanel();
    const { sliderVal } = this._ui;
    sliderVal.min = 1;
    sliderVal.changeHandler = () => this.showCount();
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
    const { boxItem, labPanelTitle, btnDone, sliderVal } = this._ui;
    const { dwCount } = this._info;
    boxItem.dataSource = this._info;
    labPanelTitle.text = btnDone.label = this.verb;
    sliderVal.max = dwCount;
    sliderVal.value = dwCount;
    this.showCount();
  }

  private showCount(): void {
    const { labNum, sliderVal } = this._ui;
    labNum.text = `${this.verb}数量：${sliderVal.value}/${sliderVal.max}`;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnAdd, btnRec, btnDone, btnClose, sliderVal } = this._ui;
    if (target === btnAdd) sliderVal.value += 1;
    if (target === btnRec) sliderVal.value -= 1;
    if (target === btnDone) SysRef.vault.moveItem(this._info, sliderVal.value);
    if (target === btnDone || target === btnClose) this.closeMe();
  }
}
