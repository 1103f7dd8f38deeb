import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import type { Scene } from "#engine/scene/Scene";
import { hearing, ManagerBase } from "../../ManagerBase";
import { AdventureCmd } from "./AdventureCmd";

/** The base of windows over the dice board. They show it anew with each answer, and close with the day. */
export abstract class BoardWindow<UI extends Scene> extends ManagerBase<UI> {
  protected override readonly keepsOthers = true;

  protected override readonly hears = hearing({
    [DAY_CHANGED]: () => this.closeMe(),
    [AdventureCmd.RET_OPRE]: () => {
      if (this.isOpen) this.refreshPanel();
    },
  });

  override afterOpen(): void {
    this.refreshPanel();
  }

  refreshPanel(): void {}
}
