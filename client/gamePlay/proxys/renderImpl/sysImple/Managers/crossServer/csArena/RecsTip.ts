/*
 * Shows a list of challenge records with an arrow bound to its scrolling. Each renderInfo replaces
 * the whole list, with undefined while there is no info.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { kfltzhanbao1UI } from "#ui/kfltzhanbao1UI";
import { TipsBase } from "../../tips/TipsBase";

/** The player's challenges, and those of others against him. */
export class RecsTip extends TipsBase<kfltzhanbao1UI, netData.pbLeiTaiFightRecSql | undefined> {
  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listRecs, this._ui.imgArrow);
  }

  override renderInfo(): void {
    const { listRecs } = this._ui;
    listRecs.array = this._info?.recs;
  }
}
