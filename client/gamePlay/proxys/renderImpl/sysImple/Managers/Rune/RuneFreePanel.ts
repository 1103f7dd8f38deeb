/*
 * Offers one fixed stone for the score. The stone and its price come from the constants and are
 * drawn once, when the window is built; each opening then asks the forge panel, which keeps the
 * score, whether it is enough. A press sends the request and closes the window without waiting for
 * an answer.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { fuwenduihuanUI } from "#ui/fuwenduihuanUI";
import { QualityType } from "../item/QualityType";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { RuneCmd } from "./RuneCmd";

/** Changes the score that forging has brought into a stone. */
export class RuneFreePanel extends ManagerBase<fuwenduihuanUI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(RuneFreePanel, fuwenduihuanUI));

  override initPanel(): void {
    const { imgItem, labTip, labName } = this._ui;
    // The constant must name a row of the stone table, because the lines below read the row
    // without a check.
    const stone = QueryTools.getTpl(QueryTools.getConstant(constants.EXCHANGED_STONE), "mydb_fuwenshuxing_tbl")!;
    UITools.showItem(imgItem, { dwBaseId: stone.dwBaseId, dwCount: 1 }).canOperate = false;
    labTip.text = QueryTools.getConstant(constants.STONE_EXCHANGE_SCORE);
    labName.text = stone.name;
    labName.color = QualityType.getColor(stone.quality);
  }

  override afterOpen(): void {
    // Decided at each opening and not in initPanel, since the score changes between openings.
    this._ui.btnChange.disabled = !SysRef.runeForge.enough;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnChange) return;
    this.sendRpcNotice(RuneCmd.REQ_FREE_RUNE, {});
    this.closeMe();
  }
}
