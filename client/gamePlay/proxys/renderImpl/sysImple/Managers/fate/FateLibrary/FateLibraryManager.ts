/*
 * Fills a scrolling list with one sample for each fate pattern, sorted by rank. The list is made
 * anew at each opening, so fates that come with fusion appear at the first opening after it has
 * become available.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { lastFateLevel } from "#client/gamePlay/rules/fates";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { yunshi3UI } from "#ui/yunshi3UI";
import { ManagerBase } from "../../ManagerBase";
import { FunID } from "../../Others/FunID";
import { single } from "../../Others/single";
import { byRank, sampleOf } from "../fateEntry";

/** All fates that there are, at their last level. Patterns are listed once they can be made. */
export class FateLibraryManager extends ManagerBase<yunshi3UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(FateLibraryManager, yunshi3UI));

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.FateList, this._ui.imgTipDown);
  }

  override afterOpen(): void {
    const hasFusion = SysRef.funcopenManager.sysAvailable(FunID.FATEFUSE);
    // The row of level 1 stands for the whole pattern, as only its id and flags are read. Without
    // the table the list is empty.
    const fates = (QueryTools.getTplList("mydb_yunshi_tbl") ?? []).map(levels => levels[1]);
    // Fodder is shown at level 1, other fates at lastFateLevel.
    this._ui.FateList.array = fates
      .filter(({ isRonghe }) => hasFusion || !isRonghe)
      .map(({ fateID, isExpProp }) => ({ ...sampleOf(fateID, isExpProp ? 1 : lastFateLevel), isItem: isExpProp === 1 }))
      .sort(byRank);
  }
}
