/*
 * Lists all targets of a counted thing in one window that several pages can share. A page hands
 * over its lines and itself with showPanel, and asks with shows whether the window is open for it
 * before it brings newer lines. Closing forgets both.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import { create } from "#engine/create";
import type { Scene } from "#engine/scene/Scene";
import { single } from "#sys/Managers/Others/single";
import { hefuzi3UI } from "#ui/hefuzi3UI";
import { compareGoals, type RewardLine } from "../GoalCell";
import { PageWindow } from "../PageWindow";

type ListScreen = Scene & Readonly<{ lisgRwd: List; imgTipDown: Container; btnClose: Container }>;

/** All rewards for something that is counted, such as merge points, over the page that shows the next of them. */
export class HefuActGift<UI extends ListScreen = ListScreen> extends PageWindow<UI> {
  private _targets: readonly RewardLine[] = [];
  private _page?: object;

  static readonly getMe: () => HefuActGift = single(() => create(HefuActGift, hefuzi3UI));

  /** Whether the window is open for this page. */
  shows(page: object): boolean {
    // Being open isn't enough, as another page may have filled the window.
    return this.isOpen && this._page === page;
  }

  showPanel(targets: readonly RewardLine[], page: object): void {
    // Sorts a copy, so the page's own array keeps its order.
    this._targets = targets.toSorted(compareGoals);
    this._page = page;
    // An open window is drawn at once; otherwise afterOpen draws it, when the scene is there.
    if (this.isOpen) this.renderPanel();
    else this.openMe();
  }

  private renderPanel(): void {
    this._ui.lisgRwd.array = this._targets;
  }

  override initPanel(): void {
    super.initPanel();
    UITools.bindListScrollTip(this._ui.lisgRwd, this._ui.imgTipDown);
  }

  override afterOpen(): void {
    this.renderPanel();
  }

  override afterClose(): void {
    this._targets = [];
    this._page = undefined;
  }
}
