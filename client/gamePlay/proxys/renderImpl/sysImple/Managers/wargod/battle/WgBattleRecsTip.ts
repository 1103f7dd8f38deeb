/*
 * Fills a list with the matches of the player's log and scrolls it to the end.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { wushentanzi8UI } from "#ui/wushentanzi8UI";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";

/** All matches of the player in this season; the latest, which comes last, is in sight. */
export class WgBattleRecsTip extends TipsBase<wushentanzi8UI, netData.pbWGFQueryMyLog> {
  static readonly getMe = single(() => create(WgBattleRecsTip, wushentanzi8UI, undefined, "kuafuleitai.json"));

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listRecs, this._ui.imgArrow);
  }

  override renderInfo(): void {
    const { listRecs } = this._ui;
    const { fightinfos } = this._info;
    listRecs.array = fightinfos;
    // The index counts from 0, so 5 matches scroll to 4.
    listRecs.scrollTo(fightinfos.length - 1);
    // Raised by hand so that listeners on the bar run even if scrollTo has not moved it.
    listRecs.scrollBar.event("change");
  }
}
