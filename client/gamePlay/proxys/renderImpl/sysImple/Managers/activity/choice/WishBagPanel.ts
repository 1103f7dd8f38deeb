/*
 * Lets a player pick one hero from a list that tabs narrow by camp; subclasses supply the wishes
 * and decide what a choice does. showPanel takes the choices and marks the current one before
 * opening, list fills the visible part, and the sure button passes the marked hero to choose. The
 * mark outlives a change of tab.
 */
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { zixuanzhaohuan4UI } from "#ui/zixuanzhaohuan4UI";
import { CardCamp } from "../../card/type/CardCamp";
import { hearing, ManagerBase } from "../../ManagerBase";
import type { Choice, WantedHero, WishList } from "./WishList";

/** The base of lists of heroes for whom a player can wait. */
export abstract class WishBagPanel extends ManagerBase<zixuanzhaohuan4UI> {
  protected override readonly keepsOthers = true;

  protected abstract readonly wishes: WishList;

  private _choices: readonly Choice[] = [];
  private _listed: readonly Choice[] = [];
  private _chosen?: Choice;

  protected override readonly hears = hearing({ [DAY_CHANGED]: () => this.closeMe() });

  /** The player waits for this one from now on. */
  protected abstract choose(hero: WantedHero): void;

  showPanel(wanted?: WantedHero): void {
    this._choices = this.wishes.choices;
    this._chosen = this._choices.find(choice => choice.wanted.itemid === wanted?.itemid);
    this.openMe();
  }

  override initPanel(): void {
    const { labPanelTitle, tabType, listFmt, imgTipNext } = this._ui;
    labPanelTitle.text = "英雄选择";
    UITools.bindListScrollTip(listFmt, imgTipNext);
    tabType.selectHandler = index => this.list(index);
    listFmt.selectHandler = index => {
      // An index outside the list, such as the -1 set while it is refilled, keeps the earlier
      // choice.
      this._chosen = this._listed[index] ?? this._chosen;
    };
  }

  /** The bag opens with the camp that was seen last. */
  override afterOpen(): void {
    const { tabType } = this._ui;
    // On the first opening the tab's handler fills the list; later the index stays the same, so
    // list is called directly.
    if (tabType.selectedIndex < 0) tabType.selectedIndex = 0;
    else this.list(tabType.selectedIndex);
  }

  private list(tab: number): void {
    const { listFmt } = this._ui;
    // Tab 0 finds no camp and therefore lists everyone; tab 1 takes the first camp.
    const camp = CardCamp.campArr[tab - 1];
    const chosen = this._chosen;
    this._listed = this._choices.filter(({ hero }) => camp === undefined || hero.Camp === camp);
    listFmt.selectedIndex = -1;
    listFmt.array = this._listed.map(({ hero }) => hero);
    listFmt.selectedIndex = chosen ? this._listed.indexOf(chosen) : -1;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnSure, btnCancel } = this._ui;
    if (target === btnSure && this._chosen) this.choose(this._chosen.wanted);
    if (target === btnSure || target === btnCancel) this.closeMe();
  }
}
