/*
 * Lets the player choose one hero of a tavern and hire him. The list is filled from the expedition
 * manager after opening, and the index chosen there is used to look up the same array when he
 * confirms.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { yuanzheng4UI } from "#ui/yuanzheng4UI";
import { ManagerBase } from "../ManagerBase";

/** Heroes who can be hired for the rest of the expedition; the player takes one. */
export class HExpdTavernPanel extends ManagerBase<yuanzheng4UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(HExpdTavernPanel, yuanzheng4UI, "yuanzheng4", "yuanzheng.json"));

  override initPanel(): void {
    // The cells are drawn again after each selection, so that they can show the new state.
    this._ui.listHeros.selectHandler = () => this._ui.listHeros.refresh();
  }

  override afterOpen(): void {
    const { listHeros, btnConfirm } = this._ui;
    const { tavernHeros, tavernInfo, curLev } = SysRef.heroExpdManager;
    // Drops the choice of the last opening, so that nobody is hired without a new one.
    listHeros.selectedIndex = -1;
    listHeros.array = tavernHeros;
    // Hiring works from the level before the tavern on: with the tavern on level 5 the button is
    // enabled from level 4. Without tavern data the limit is -1.
    btnConfirm.disabled = curLev < (tavernInfo?.subId ?? 0) - 1;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnConfirm } = this._ui;
    if (target === btnConfirm) this.hire();
  }

  private hire(): void {
    const chosen = SysRef.heroExpdManager.tavernHeros[this._ui.listHeros.selectedIndex];
    // An index of -1 finds no hero, which leads to the message.
    if (!chosen) return SendMsgTools.message("请先选择要雇佣的对象");
    SysRef.heroExpdManager.selectTavernHero(chosen.hero.OnlyID);
    this.closeMe();
  }
}
