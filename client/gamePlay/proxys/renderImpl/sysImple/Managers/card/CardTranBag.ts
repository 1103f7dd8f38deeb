/*
 * Shows a list of heroes for one side of a swap and hands the pressed one to the `CardTrans` that
 * opened it. That swap keeps the choice, while the bag only remembers the offered heroes and the
 * sorted part in view. Opening, changing the tab or a call from the swap rebuilds that part and
 * marks the current choice again.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { jicheng3UI } from "#ui/jicheng3UI";
import { hearing, ManagerBase } from "../ManagerBase";
import type { CardTrans } from "./CardTrans";
import type { Card } from "./cardBase/Card";
import { CardCmd } from "./cmd/CardCmd";
import { ofTab, sortForSwap } from "./swap/swaps";

/** Chooses one of the two heroes of a swap. */
export class CardTranBag extends ManagerBase<jicheng3UI> {
  protected override readonly keepsOthers = true;

  /** Gets the choice. */
  private _swap!: CardTrans;
  private _heroes: readonly Card[] = [];
  /**
   * The same array that the list shows, in the same order: the select handler turns an index into
   * a hero through it.
   */
  private _shown: readonly Card[] = [];
  /** Whether the bag offers heroes who become others, or those whom they become. */
  private _isSource = false;

  static readonly getMe = single(() => create(CardTranBag, jicheng3UI));

  protected override readonly hears = hearing({
    [CardCmd.CARD_REFRESH]: () => this.redraw(),
    [CardCmd.FORMAT_REFRESH]: () => this.redraw(),
  });

  private redraw(): void {
    if (this.isOpen) this._ui.listCard.refresh();
  }

  showPanel(swap: CardTrans, heroes: readonly Card[], isSource = false): void {
    this._swap = swap;
    this._heroes = heroes;
    this._isSource = isSource;
    this.openMe();
  }

  override initPanel(): void {
    const { tabType, listCard, imgArrow } = this._ui;
    UITools.bindListScrollTip(listCard, imgArrow);
    tabType.selectHandler = () => {
      this.refreshCard();
      listCard.scrollTo(0);
    };
    // Clearing the selection gives -1, which is no choice and must not reach `choose`.
    listCard.selectHandler = index => index >= 0 && this.choose(this._shown[index]);
  }

  /** Whoever looks here chooses anew who is given. */
  override afterOpen(): void {
    const { labTitle, tabType } = this._ui;
    labTitle.text = this._isSource ? "继承消耗" : "继承目标";
    tabType.selectedIndex = 0;
    // The swap's `tarCard` setter leaves the given heroes alone, so they are dropped here, before
    // another target with other copies can be picked.
    this._swap.initData();
    this.refreshCard();
  }

  refreshCard(): void {
    // `CardTrans.refreshBag` calls this whether or not the bag is open.
    if (!this.isOpen) return;
    const { tabType, listCard } = this._ui;
    this._shown = sortForSwap(ofTab(this._heroes, tabType.selectedIndex));
    listCard.array = this._shown;
    this.showChoice();
  }

  private get chosen(): Card | undefined {
    return this._isSource ? this._swap.tranCard : this._swap.tarCard;
  }

  private showChoice(): void {
    // A choice under another tab gives -1 and so marks nothing, but the swap keeps it.
    this._ui.listCard.selectedIndex = this.chosen ? this._shown.indexOf(this.chosen) : -1;
  }

  /** Who is busy stays as he is, but the player may clear the way. */
  private choose(hero: Card): void {
    // Marking the current choice in `showChoice` can come back here through the select handler,
    // and ends at this line.
    if (hero === this.chosen) return;
    if (hero.disOper(true)) this.showChoice();
    else if (this._isSource) this._swap.changeSelect(hero);
    else this._swap.tarCard = hero;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnVis) this.closeMe();
  }

  override afterClose(): void {
    this._ui.listCard.selectedIndex = -1;
  }
}
