import type { Scene } from "#engine/scene/Scene";
import { ManagerBase } from "../ManagerBase";
import { BarrageManager } from "./BarrageManager";

/** The base of dialogs on the pages of championships. While one is read no comment rolls over it. */
export abstract class ContestDialog<UI extends Scene> extends ManagerBase<UI> {
  protected override readonly keepsOthers = true;

  override preOpen(): void {
    BarrageManager.giveWayTo(this._ui);
  }
}
