/*
 * Lists the lines of activity 237, one row each, in a window. The scroll arrow is bound to the
 * list in initPanel, while afterOpen asks linesOf for the lines again and fills the list.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { jinlizi2UI } from "#ui/jinlizi2UI";
import { single } from "../../Others/single";
import { linesOf } from "../details";
import { PageWindow } from "../PageWindow";
import { KOI } from "./koi";

/** The grand prizes of all rounds. */
export class KoiWatchRewards extends PageWindow<jinlizi2UI> {
  static readonly getMe = single(() => create(KoiWatchRewards, jinlizi2UI));

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listRounds, this._ui.imgArrow);
  }

  override afterOpen(): void {
    this._ui.listRounds.array = linesOf(KOI);
  }
}
