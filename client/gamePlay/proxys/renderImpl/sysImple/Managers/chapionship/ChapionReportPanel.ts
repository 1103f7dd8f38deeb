/*
 * Lists the matches that showPanel is given. They are kept before the window opens, because
 * afterOpen fills the list from them.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { guanjunsai3UI } from "#ui/guanjunsai3UI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";

type Fight = netData.pbClFightSingle;

/** The player's matches in the championship, the latest first. */
export class ChapionReportPanel extends ManagerBase<guanjunsai3UI> {
  protected override readonly keepsOthers = true;

  private _fights: readonly Fight[] = [];

  static readonly getMe = single(() => create(ChapionReportPanel, guanjunsai3UI));

  showPanel(fights: readonly Fight[]): void {
    this._fights = fights;
    this.openMe();
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listRecord, this._ui.imgNext);
  }

  override afterOpen(): void {
    // Rounds are compared only within the same period: period 1, round 0 comes before period 0,
    // round 4. toSorted works on a copy, so the array that was handed over keeps its order.
    this._ui.listRecord.array = this._fights.toSorted(
      (one, other) => other.period - one.period || other.round - one.round,
    );
  }
}
