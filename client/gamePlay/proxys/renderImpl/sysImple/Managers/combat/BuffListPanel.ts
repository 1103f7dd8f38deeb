import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { Status } from "#client/gamePlay/proxys/logicImpl/materias/Status";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { buff1UI } from "#ui/buff1UI";
import { ManagerBase } from "../ManagerBase";

/** What the statuses of a fighter do, and for how long. */
export class BuffListPanel extends ManagerBase<buff1UI> {
  private static _me?: BuffListPanel;
  private _buffs: readonly Status[] = [];

  static getMe(): BuffListPanel {
    BuffListPanel._me ??= create(BuffListPanel, buff1UI, "buff1", "shezhi.json");
    return BuffListPanel._me;
  }

  showBuffs(buffs: readonly Status[]): void {
    this._buffs = buffs;
    if (buffs.length) this.openMe();
  }

  override initPanel(): void {
    UIStage.getInstance().setFree(this);
  }

  override afterOpen(): void {
    this._ui.listBuffs.array = this._buffs;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnClose) this.closeMe();
  }
}
