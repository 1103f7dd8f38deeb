/*
 * Shows the ranks passed to showGradeAttr, which keeps them and opens the window; the list is
 * filled once the window is open.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { BeastRank } from "#client/gamePlay/rules/companionTables";
import { create } from "#engine/create";
import { shengshou1UI } from "#ui/shengshou1UI";
import { ManagerBase } from "../../ManagerBase";
import { single } from "../../Others/single";

/** All ranks of a sacred beast, and what each gives. */
export class SAGradePanel extends ManagerBase<shengshou1UI> {
  static readonly getMe = single(() => create(SAGradePanel, shengshou1UI));

  protected override readonly keepsOthers = true;
  private _ranks: readonly BeastRank[] = [];

  showGradeAttr(ranks: readonly BeastRank[]): void {
    // Must be stored before opening, because afterOpen reads it.
    this._ranks = ranks;
    this.openMe();
  }

  override initPanel(): void {
    // Bound once when the panel is built, not at each opening.
    UITools.bindListScrollTip(this._ui.listGrade, this._ui.imgTipMoreGrade);
  }

  override afterOpen(): void {
    this._ui.listGrade.array = [...this._ranks];
  }
}
