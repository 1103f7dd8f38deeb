import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Scene } from "#engine/scene/Scene";
import { showStripHints, turnByArrows } from "../Others/stripHints";
import { ActFrameManager } from "./ActFrameManager";
import type { TabEntry } from "./listTabs";

/** What the kit's `ActivityHub` gives a scene. */
export type HubScreen = Scene & { readonly listTab: List } & {
  readonly [Name in "boxContent" | "btnClose" | "imgArrowL" | "imgArrowR" | "imgTipPrev" | "imgTipNext"]: Container;
};

/** A hub with a strip of tabs on a page of its own. */
export abstract class TabHub<UI extends HubScreen = HubScreen> extends ActFrameManager<UI> {
  /** The name of the tab with which it was asked to open. */
  private _name = "";

  override get ActList(): List | undefined {
    return this._ui?.listTab;
  }

  /** The player has never opened it since he came: then its dot is on, whatever waits inside. */
  protected get isUnseen(): boolean {
    return !this._ui;
  }

  protected override sendTip(on: boolean): void {
    super.sendTip(on || this.isUnseen);
  }

  /** Opens it with the tab of this name. */
  openMeByName(name: string): void {
    this._name = name;
    if (!this.openMe()) this.forgetWish();
  }

  protected override forgetWish(): void {
    super.forgetWish();
    this._name = "";
  }

  protected override firstTab(entries: readonly TabEntry[]): number {
    return Math.max(0, this.findAsked(entries));
  }

  /** The tab that somebody has asked for; -1 without one. */
  protected findAsked(entries: readonly TabEntry[]): number {
    return entries.findIndex(({ tpl }) => tpl.name === this._name);
  }

  override initPanel(): void {
    const { listTab, imgArrowL, imgArrowR } = this._ui;
    turnByArrows(listTab, imgArrowL, imgArrowR);
    listTab.scrollBar.on("change", this, this.onScroll);
    this.onScroll();
  }

  protected override showTabs(list: List, entries: readonly TabEntry[]): void {
    super.showTabs(list, entries);
    this.onScroll();
  }

  override updateSubActTip(type: number, subType: number, dot: boolean): void {
    super.updateSubActTip(type, subType, dot);
    if (this._ui) this.onScroll();
  }

  /** Shows that there are tabs out of sight, and that something waits there. */
  protected onScroll(): void {
    showStripHints(this._ui.listTab, this._ui, ({ dot }: TabEntry) => dot);
  }
}
