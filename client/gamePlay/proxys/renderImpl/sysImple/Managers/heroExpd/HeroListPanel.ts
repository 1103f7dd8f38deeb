import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { yuanzheng1UI } from "#ui/yuanzheng1UI";
import type { Card } from "../card/cardBase/Card";
import { ManagerBase } from "../ManagerBase";

/** Heroes with what is left of their lives. */
export class HeroListPanel extends ManagerBase<yuanzheng1UI> {
  private static _me?: HeroListPanel;
  private _heroes: readonly Card[] = [];

  static getMe(): HeroListPanel {
    HeroListPanel._me ??= create(HeroListPanel, yuanzheng1UI, "yuanzheng1", "yuanzheng.json");
    return HeroListPanel._me;
  }

  showHeros(heroes: readonly Card[]): void {
    this._heroes = heroes;
    this.openMe();
  }

  override initPanel(): void {
    UIStage.getInstance().setFree(this);
    UITools.bindListScrollTip(this._ui.listHeros, this._ui.imgTipNext);
  }

  override preOpen(): void {
    this._ui.listHeros.array = this._heroes;
    this._ui.listHeros.scrollTo(0);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnClose) this.closeMe();
  }
}
