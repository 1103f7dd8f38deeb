import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Scene } from "#engine/scene/Scene";
import { ActivityImpl } from "../ActivityImpl";
import { claimsOf, hasBit, timeLeft } from "../details";
import type { RewardLine } from "../GoalCell";

export type RewardScreen = Scene & { readonly listRwd: List; readonly imgNext: Container };

/** The base of tabs that are a list of goals. Each says what it counts, and when a line can be claimed. */
export abstract class RewardTab<UI extends RewardScreen> extends ActivityImpl<UI> {
  private _lines: readonly RewardLine[] = [];

  protected abstract lineOf(tpl: ActivityLine): RewardLine;

  /** Whether its hub counts down with it. */
  protected get timesHub(): boolean {
    return true;
  }

  override initPanel(): void {
    super.initPanel();
    UITools.bindListScrollTip(this._ui.listRwd, this._ui.imgNext);
  }

  protected override renderPanel(): void {
    if (this.timesHub) this.Master.Time = timeLeft(this._info);
    this._lines = this._subTpls.map(tpl => this.lineOf(tpl)).sort((a, b) => this.compare(a, b));
    this._ui.listRwd.array = this._lines;
  }

  /** What is claimed goes to the end. */
  protected compare(a: RewardLine, b: RewardLine): number {
    return Number(a.hasGet) - Number(b.hasGet) || a.tpl.subID - b.tpl.subID;
  }

  override checkTip(): void {
    this.showTip(this._lines.some(({ canGet, hasGet }) => canGet && !hasGet));
  }

  protected isAwarded(tpl: ActivityLine): boolean {
    return hasBit(this._info.awardedBit, tpl);
  }

  /** The same for lines that can be claimed several times: whether that was done as often. */
  protected isUsedUp(tpl: ActivityLine): boolean {
    return tpl.limitCnt === 1 ? this.isAwarded(tpl) : claimsOf(this._info, tpl) >= tpl.limitCnt;
  }
}
