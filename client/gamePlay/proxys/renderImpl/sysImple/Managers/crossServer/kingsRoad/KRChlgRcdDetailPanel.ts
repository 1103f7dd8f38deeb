/*
 * Shows the names, the score and the line-ups of a duel. The details are stored before the panel
 * opens, because afterOpen fills the screen from them, and they remain available through detail
 * after it closes.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { chaofanduanwei3UI } from "#ui/chaofanduanwei3UI";
import { ManagerBase } from "../../ManagerBase";
import { single } from "../../Others/single";

/** A duel with both line-ups. */
export class KRChlgRcdDetailPanel extends ManagerBase<chaofanduanwei3UI> {
  protected override readonly keepsOthers = true;

  private _detail?: netData.stReturnDuanweiBattleBriefing;

  static readonly getMe = single(() => create(KRChlgRcdDetailPanel, chaofanduanwei3UI));

  /** The duel that it has shown last. */
  get detail(): netData.stReturnDuanweiBattleBriefing | undefined {
    return this._detail;
  }

  showRcdDetail(detail?: netData.stReturnDuanweiBattleBriefing): void {
    // Details without a briefing are ignored: the panel doesn't open, and the previous duel stays
    // stored.
    if (!detail?.briefinginfo) return;
    this._detail = detail;
    this.openMe();
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listChlgRcd, this._ui.imgTipMore);
  }

  override afterOpen(): void {
    const duel = this._detail?.briefinginfo;
    if (!duel) return;
    const { labLeftName, labRightName, labScore, listChlgRcd } = this._ui;
    const { othersManager } = SysRef;
    labLeftName.text = othersManager.getPlatformName(duel.leftPlayer?.name ?? "");
    labRightName.text = othersManager.getPlatformName(duel.rightPlayer?.name ?? "");
    // The score is written left to right, so a winside of 0 gives 1:0 for the left player and any
    // other value 0:1.
    labScore.text = duel.winside ? "0:1" : "1:0";
    listChlgRcd.array = [this._detail];
  }
}
