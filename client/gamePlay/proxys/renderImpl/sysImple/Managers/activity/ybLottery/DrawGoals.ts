import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { Container } from "#engine/Container";
import type { Scene } from "#engine/scene/Scene";
import type { Label } from "#engine/text/Label";
import { ActivityImpl } from "../ActivityImpl";
import { CardTableRwd } from "../cardTable/CardTableRwd";
import { type GoalPrize, prizeOf } from "../cardTable/CardTableRwdBox";
import { hasBit } from "../details";

/** Where a page shows the next prize for having drawn often. */
export interface GoalControls {
  goal: Container;
  progress: Label;
  goalDot: Container;
}

/** The base of pages where draws bring prizes besides, mostly in rounds. */
export abstract class DrawGoals<UI extends Scene> extends ActivityImpl<UI> {
  /** Pages whose draws bring nothing besides lack those of the prizes. */
  protected abstract get controls(): Partial<GoalControls>;
  /** All draws during the activity. */
  protected abstract get drawn(): number;

  protected override get isWatchful(): boolean {
    return true;
  }

  /** How far the player is in this round. */
  private get progress(): number {
    return this.drawn - (this._info.loopVal ?? 0) * (this._subTpls.at(-1)?.param1 ?? 0);
  }

  private isReached = (goal: ActivityLine): boolean => this.progress >= goal.param1;
  private isClaimed = (goal: ActivityLine): boolean => hasBit(this._info.awardedBit, goal);

  protected get hasPrize(): boolean {
    return this._subTpls.some(goal => this.isReached(goal) && !this.isClaimed(goal));
  }

  /** What stands in the picture of the next prize. */
  protected shownPrize(goal: ActivityLine): GoalPrize {
    return prizeOf(goal, false, false);
  }

  protected showGoal(): void {
    const next = this._subTpls.find(goal => !this.isClaimed(goal)) ?? this._subTpls.at(-1);
    if (!next || !this._ui) return;
    const { goal, progress, goalDot } = this.controls as GoalControls;
    UITools.showItem(goal, this.shownPrize(next)).mouseEnabled = false;
    progress.text = `${this.progress}/${next.param1}`;
    goalDot.visible = !this.isClaimed(next) && this.isReached(next);
    // it may be open for another lottery
    if (this.isOpen && CardTableRwd.getMe().isOpen) this.openGoals();
  }

  /** Stands before the count in the window of all prizes. */
  protected get goalHeading(): string {
    return `第${(this._info.loopVal ?? 0) + 1}轮抽奖次数`;
  }

  /** Stands below them. */
  protected readonly goalWords: string = "活动期间抽奖到指定次数，可获得对应奖励";

  protected openGoals(): void {
    CardTableRwd.getMe().showPanel(
      this._subTpls.map(goal => prizeOf(goal, this.isReached(goal), this.isClaimed(goal))),
      this.progress,
      this.goalHeading,
      this.goalWords,
    );
  }
}
