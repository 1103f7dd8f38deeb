import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { shouq3UI } from "#ui/shouq3UI";
import { ManagerBase } from "../ManagerBase";

const WITHDRAWALS = 0;

/** What was withdrawn, and on the other tab what tasks have paid. */
export class QQHBLogPanel extends ManagerBase<shouq3UI> {
  private static _me?: QQHBLogPanel;

  static getMe(): QQHBLogPanel {
    QQHBLogPanel._me ??= create(QQHBLogPanel);
    return QQHBLogPanel._me;
  }

  constructor() {
    super(shouq3UI, "shouq3", "shouq.json");
  }

  /** Whether it lists withdrawals. */
  get rmbLog(): boolean {
    return this._ui.tabType.selectedIndex === WITHDRAWALS;
  }

  override initPanel(): void {
    UIStage.getInstance().setFree(this);
    this._ui.tabType.selectHandler = () => this.refresh();
  }

  override preOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    const { rmblog = [], rmbtxlog = [] } = SysRef.qqHBManager.info ?? {};
    const entries = this.rmbLog ? rmbtxlog : rmblog;
    this._ui.listLog.array = entries;
    this._ui.imgNoLogTip.visible = !entries.length;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnClose) this.closeMe();
  }
}
