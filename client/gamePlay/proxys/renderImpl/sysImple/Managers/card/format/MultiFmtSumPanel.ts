import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { yingxiongbuzhen3UI } from "#ui/yingxiongbuzhen3UI";
import { ManagerBase } from "../../ManagerBase";
import type { CardFormatCell } from "./runtime/CardFormatCell";
import type { TeamRecord } from "./TeamGroupDraft";

/** The three teams of a group one below the other. The player drags them into another order. */
export class MultiFmtSumPanel extends ManagerBase<yingxiongbuzhen3UI> {
  protected override readonly keepsOthers = true;

  private _teams: readonly TeamRecord[] = [];

  static readonly getMe = single(() => create(MultiFmtSumPanel, yingxiongbuzhen3UI));

  get teams(): readonly TeamRecord[] {
    return this._teams;
  }

  showTeams(teams: readonly TeamRecord[]): void {
    this._teams = teams;
    if (this.isOpen) this.refreshTeams();
    else this.openMe();
  }

  override afterOpen(): void {
    this.refreshTeams();
  }

  refreshTeams(): void {
    this.rows.forEach((row, index) => {
      row.dataSource = this._teams[index];
    });
  }

  private get rows(): CardFormatCell[] {
    const { boxTeam1, boxTeam2, boxTeam3 } = this._ui;
    return [boxTeam1, boxTeam2, boxTeam3];
  }

  /** The row over which a dragged one has its corner. */
  private rowAt(dragged: CardFormatCell, y: number): CardFormatCell | undefined {
    return this.rows.find(row => row !== dragged && y >= row.y && y < row.y + row.height);
  }

  /** A row is on its way: shows with which other it would change places. */
  checkExchangePos(dragged: CardFormatCell, y: number): void {
    const target = this.rowAt(dragged, y);
    if (target) for (const row of this.rows) row.isTarget = row === target;
  }

  /** The dragged team was let go. */
  checkExchange(dragged: CardFormatCell, y: number): void {
    const target = this.rowAt(dragged, y);
    for (const row of this.rows) row.isTarget = false;
    if (target) SysRef.cardFormatManager.exchangeTeam(this.rows.indexOf(dragged), this.rows.indexOf(target));
  }
}
