/*
 * Lists the tasks with their progress, sorted so that what can be claimed comes first. The counts
 * come with a notice and are kept by kind of task, while the details say what can be claimed or
 * was claimed. When counts arrive in an open tab it asks for the details again, so that both are
 * up to date.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { hefuzi6UI } from "#ui/hefuzi6UI";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { hasBit } from "../details";
import { compareGoals, type RewardLine } from "../GoalCell";
import { HefuCmd } from "./HefuCmd";

/** Tasks for the days of the celebration. */
export class HefuTaskManager extends ActivityImpl<hefuzi6UI> {
  /** What was counted, by the kind of task. */
  private _counts = new Map<number, number>();

  constructor(...place: TabPlace) {
    super(hefuzi6UI, "hefuzi6", "", true, place);
  }

  protected override get tellsEnd(): boolean {
    return true;
  }

  override getNoticeList(): string[] {
    return [...super.getNoticeList(), HefuCmd.MSG_HEFU_TASK];
  }

  protected override executeNotice(notice: TotemNotice): void {
    if (notice.getName() === HefuCmd.MSG_HEFU_TASK) this.updateCounts(notice.getBody());
  }

  private updateCounts({ infos }: netData.stHeFuTaskSync): void {
    // A notice with entries replaces all counts; an empty one leaves them as they are.
    if (infos.length) this._counts = new Map(infos.map(({ type, value }) => [type, value]));
    if (this.isOpen) this.askDetails();
  }

  override initPanel(): void {
    super.initPanel();
    UITools.bindListScrollTip(this._ui.listRwd, this._ui.img_tips);
  }

  protected override renderPanel(): void {
    // The sort works in place on the new array that map returns, so `_subTpls` keeps its order.
    this._ui.listRwd.array = this._subTpls.map(tpl => this.taskOf(tpl)).sort(compareGoals);
  }

  private taskOf(tpl: ActivityLine): RewardLine {
    // A task that can be claimed is shown as full whatever was counted: after 16 hunts a task for
    // 5 reads "5/5". Otherwise a kind without a count stands at 0.
    const canGet = hasBit(this._info.canAwardBit, tpl);
    return {
      tpl,
      count: canGet ? tpl.param2 : (this._counts.get(tpl.param1) ?? 0),
      total: tpl.param2,
      canGet,
      hasGet: hasBit(this._info.awardedBit, tpl),
    };
  }

  override checkTip(): void {
    this.showTip(this._info.canAwardBit > 0);
  }
}
