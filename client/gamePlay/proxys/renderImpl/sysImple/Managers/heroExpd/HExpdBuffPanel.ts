/*
 * Lists the rare items already gained, taken from the expedition's manager before each opening. It
 * is for looking only: a tap on a card does nothing here, and a tap anywhere else that reaches the
 * panel closes it.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { yuanzheng7UI } from "#ui/yuanzheng7UI";
import { ManagerBase } from "../ManagerBase";
import { HExpdBuffCell } from "./HExpdBuffCell";

/** The rare items that the player has. A tap beside them closes it. */
export class HExpdBuffPanel extends ManagerBase<yuanzheng7UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(HExpdBuffPanel, yuanzheng7UI, "yuanzheng7", "yuanzheng.json"));

  override initPanel(): void {
    UIStage.getInstance().setStagePosConfig(this._ui, { strict4Close: true, noShield: true });
  }

  override preOpen(): void {
    const { gotBuffs } = SysRef.heroExpdManager;
    this._ui.listBuffs.array = gotBuffs;
  }

  override mouse_click({ target }: ClickEvent): void {
    // The target may be a picture or label deep inside a card, hence the search through its
    // parents.
    if (!HExpdBuffCell.holds(target)) this.closeMe();
  }
}
