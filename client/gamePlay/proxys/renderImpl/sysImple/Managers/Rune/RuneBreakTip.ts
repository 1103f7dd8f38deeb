/*
 * Shows the stone's usual tip and then puts the name, quality colour and icon of its breakthrough
 * result in place. The result is read from the item template that breakId of the stone names.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { fuwentipsUI } from "#ui/fuwentipsUI";
import { QualityType } from "../item/QualityType";
import { single } from "../Others/single";
import { RuneTips } from "./RuneTips";

/** The tip of what a stone becomes by its breakthrough: it keeps what the stone has. */
export class RuneBreakTip extends RuneTips {
  static readonly getIns = single(() => create(RuneBreakTip, fuwentipsUI, "fuwentips", "", false));

  override renderInfo(): void {
    // Must run first, so that the name and icon set below are the ones that stay.
    super.renderInfo();
    const { labName, imgCtn } = this._ui;
    const { breakId } = this.stone.tpl;
    const result = QueryTools.readItemTemplate({ dwBaseId: breakId });
    labName.text = result.baseInfo.name;
    labName.color = QualityType.getColor(result.baseInfo.quality);
    UITools.showItem(imgCtn, result).canOperate = false;
  }
}
