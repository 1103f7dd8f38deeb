/*
 * Shows the tower's goals in a panel of their own. showPanel keeps the state it is given until
 * afterOpen draws it, and refreshPanel can redraw with a newer state but does nothing while the
 * panel is closed.
 */
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { shilianzhita4UI } from "#ui/shilianzhita4UI";
import { ManagerBase } from "../ManagerBase";
import type { TowerGoal } from "./PracticeTowerRwdItem";
import type { TowerState } from "./TowerState";

/** Goals of the trial tower, those that are still to be claimed first. */
export class PracticeTowerRwdPanel extends ManagerBase<shilianzhita4UI> {
  protected override readonly keepsOthers = true;

  private _state!: TowerState;

  static readonly getMe = single(() =>
    create(PracticeTowerRwdPanel, shilianzhita4UI, "shilianzhita4", "shilianzhita.json"),
  );

  showPanel(state: TowerState): void {
    this._state = state;
    this.openMe();
  }

  override afterOpen(): void {
    this.refreshPanel(this._state);
  }

  refreshPanel({ goals, topfloor: floor, index }: TowerState): void {
    if (!this.isOpen) return;
    const entries: TowerGoal[] = goals.map(tpl => ({ tpl, floor, hasGet: tpl.index <= index }));
    // The sort is stable, so table order holds within both groups: with index 2, goals 1, 2, 3
    // come out as 3, 1, 2.
    this._ui.listRwd.array = entries.toSorted((one, other) => Number(one.hasGet) - Number(other.hasGet));
  }
}
