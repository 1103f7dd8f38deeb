/*
 * Lists the server-wide rewards with their claim state and keeps the tip lit while one of them
 * waits. Both the list and the tip are derived from the same two bit fields of the activity's
 * info, so they agree with each other.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { fudai3UI } from "#ui/fudai3UI";
import { ActivityImpl, type TabPlace } from "../../activity/ActivityImpl";
import { hasBit } from "../../activity/details";
import { compareGoals, type RewardLine } from "../../activity/GoalCell";

/** Rewards for what all players have gathered together. They open over the bags. */
export class LuckyWelfareBagSvrPoint extends ActivityImpl<fudai3UI> {
  protected override readonly keepsOthers = true;

  constructor(...place: TabPlace) {
    super(fudai3UI, "fudai3", "", false, place);
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.lisgRwd, this._ui.imgArrow);
  }

  /**
   * The count and total stay 0, because the cell takes its progress from the bag manager and the
   * row itself.
   */
  private get lines(): RewardLine[] {
    const { canAwardBit, awardedBit } = this._info;
    return this._subTpls.map(tpl => ({
      tpl,
      count: 0,
      total: 0,
      canGet: hasBit(canAwardBit, tpl),
      hasGet: hasBit(awardedBit, tpl),
    }));
  }

  /** What was claimed stands last. */
  protected override renderPanel(): void {
    // The getter builds a new array, so sorting in place leaves the order of _subTpls alone.
    this._ui.lisgRwd.array = this.lines.sort(compareGoals);
  }

  /**
   * Lit while at least one reward can be claimed and hasn't been.
   */
  override checkTip(): void {
    this.showTip(this.lines.some(({ canGet, hasGet }) => canGet && !hasGet));
  }
}
