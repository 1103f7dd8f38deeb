import { create } from "#engine/create";
import { tishi8UI } from "#ui/tishi8UI";
import { ManagerBase } from "../../ManagerBase";
import { single } from "../../Others/single";

/** An item that can be given, and how many the player has. */
export interface Offering {
  item: number;
  num: number;
}

/** Chooses what the beast of chaos gets. */
export class SAChaosTip extends ManagerBase<tishi8UI> {
  static readonly getMe = single(() => create(SAChaosTip, tishi8UI));

  protected override readonly keepsOthers = true;
  private _costItems: readonly Offering[] = [];

  showPanel(items: readonly Offering[]): void {
    this._costItems = [...items];
    this.openMe();
  }

  renderPanel(): void {
    this._ui.listItem.array = [...this._costItems];
  }

  override afterOpen(): void {
    this.renderPanel();
  }
}
