/*
 * Shows a scrollable list of the heroes that a caller hands over. The heroes pass through a field:
 * showHeros stores them and opens the panel, and preOpen gives them to the list.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { yuanzheng1UI } from "#ui/yuanzheng1UI";
import type { Card } from "../card/cardBase/Card";
import { ManagerBase } from "../ManagerBase";

/** Heroes with what is left of their lives. */
export class HeroListPanel extends ManagerBase<yuanzheng1UI> {
  protected override readonly keepsOthers = true;

  private _heroes: readonly Card[] = [];

  static readonly getMe = single(() => create(HeroListPanel, yuanzheng1UI, "yuanzheng1", "yuanzheng.json"));

  showHeros(heroes: readonly Card[]): void {
    // Must be set before openMe, because preOpen takes no argument and would otherwise list the
    // heroes of the previous call.
    this._heroes = heroes;
    this.openMe();
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listHeros, this._ui.imgTipNext);
  }

  override preOpen(): void {
    this._ui.listHeros.array = this._heroes;
  }
}
