/*
 * Keeps the list handed to showBuffs and puts it into the window once that has opened. An empty
 * list replaces the old one but opens nothing.
 */
import type { Status } from "#client/gamePlay/proxys/logicImpl/materias/Status";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { buff1UI } from "#ui/buff1UI";
import { ManagerBase } from "../ManagerBase";

/** What the statuses of a fighter do, and for how long. */
export class BuffListPanel extends ManagerBase<buff1UI> {
  protected override readonly keepsOthers = true;

  private _buffs: readonly Status[] = [];

  static readonly getMe = single(() => create(BuffListPanel, buff1UI, "buff1", "shezhi.json"));

  showBuffs(buffs: readonly Status[]): void {
    // Stored before openMe, because afterOpen reads this field.
    this._buffs = buffs;
    if (buffs.length) this.openMe();
  }

  override afterOpen(): void {
    this._ui.listBuffs.array = this._buffs;
  }
}
