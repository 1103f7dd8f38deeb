/*
 * Lets the player pick the hero whose offers he wants to see. The panel starts from the manager's
 * selected hero and keeps its own candidate while the player changes tabs and clicks. Only the
 * confirm button hands the candidate to the manager; cancelling leaves the manager's choice as it
 * was. Either button closes the panel.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { yingxiongbeibao1UI } from "#ui/yingxiongbeibao1UI";
import type { Card } from "../card/cardBase/Card";
import { CardCamp } from "../card/type/CardCamp";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { CusGrowth } from "./CusGrowth";

/** The heroes for whom there are offers; the player looks for his own. */
export class CusGrowSelector extends ManagerBase<yingxiongbeibao1UI> {
  protected override readonly keepsOthers = true;
  private _hero?: Card;

  static readonly getMe = single(() => create(CusGrowSelector, yingxiongbeibao1UI));

  override initPanel(): void {
    const { tabType, listFmt, imgTipMoreCard } = this._ui;
    tabType.selectHandler = tab => this.showCamp(tab);
    listFmt.selectHandler = index => {
      // An index without a hero keeps the former candidate. This matters on a tab whose camp lacks
      // him, where the selected index becomes -1.
      this._hero = (listFmt.array[index] as Card | undefined) ?? this._hero;
    };
    UITools.bindListScrollTip(listFmt, imgTipMoreCard);
  }

  override afterOpen(): void {
    this._hero = SysRef.growthGiftManager.custom.selected;
    this._ui.tabType.selectedIndex = 0;
    // Called outright, so the list is filled even if setting the tab doesn't call the handler.
    this.showCamp(0);
  }

  /** The first tab has all heroes. */
  private showCamp(tab: number): void {
    // Closing sets the tab to -1, which stands for no camp.
    if (tab < 0) return;
    const { listFmt } = this._ui;
    const heroes = CusGrowth.heroesOf(CardCamp.allCampArr[tab]);
    listFmt.array = heroes;
    // Compared by family, because heroesOf takes its cards from genCard and the same hero may be
    // another object.
    listFmt.selectedIndex = heroes.findIndex(({ Sign }) => Sign === this._hero?.Sign);
  }

  override afterClose(): void {
    this._hero = undefined;
    // Makes the 0 of the next opening a change of tab again.
    this._ui.tabType.selectedIndex = -1;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnConfirm, btnCancel } = this._ui;
    if (target !== btnConfirm && target !== btnCancel) return;
    if (target === btnConfirm && this._hero) SysRef.growthGiftManager.select(this._hero);
    this.closeMe();
  }
}
