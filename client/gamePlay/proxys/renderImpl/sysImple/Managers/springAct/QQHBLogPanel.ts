/*
 * Lists entries from the info the event's server last sent: withdrawals on one tab, paid tasks on
 * the other. Opening the panel and changing the tab both run the same refresh, which reads the
 * manager's info anew.
 */
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { shouq3UI } from "#ui/shouq3UI";
import { ManagerBase } from "../ManagerBase";

const WITHDRAWALS = 0;

/** What was withdrawn, and on the other tab what tasks have paid. */
export class QQHBLogPanel extends ManagerBase<shouq3UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(QQHBLogPanel));

  constructor() {
    super(shouq3UI, "shouq3", "shouq.json");
  }

  /** Whether the page lists withdrawals. */
  get rmbLog(): boolean {
    return this._ui.tabType.selectedIndex === WITHDRAWALS;
  }

  override initPanel(): void {
    this._ui.tabType.selectHandler = () => this.refresh();
  }

  override preOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    // Before the server has told anything, info is undefined and both lists are empty.
    const { rmblog = [], rmbtxlog = [] } = SysRef.qqHBManager.info ?? {};
    const entries = this.rmbLog ? rmbtxlog : rmblog;
    this._ui.listLog.array = entries;
  }
}
