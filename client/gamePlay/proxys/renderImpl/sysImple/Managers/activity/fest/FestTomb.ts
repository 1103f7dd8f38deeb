/*
 * Joins the rows of a task table with the progress that the server tells, and hands the result to
 * `TaskPage`. The progress is replaced as a whole by one message and changed for a single task by
 * the other, and both then refresh the page. `tasks` is computed anew at each reading, so it
 * follows the map without a copy to keep in step.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { stQueryGetConsumeTaskPrize as codes } from "#messages/codes";
import { panshengjihua2UI } from "#ui/panshengjihua2UI";
import { hearing } from "../../ManagerBase";
import type { TabPlace } from "../ActivityImpl";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { type TabTask, type TaskControls, TaskPage } from "../TaskPage";

/** Tasks that count what is spent during the festival. */
export class FestTomb extends TaskPage<panshengjihua2UI> {
  /** How far the tasks are, by their ids. */
  private _told = new Map<number, netData.stThreeVal>();

  constructor(...place: TabPlace) {
    super(panshengjihua2UI, "qirimubiao", "qirimubiao.json", false, place);
  }

  protected override readonly hears = hearing({
    [ActivityCmd.RET_TOMB]: ({ tasks }) => {
      this._told = new Map(tasks.map(task => [task.val1, task]));
      this.refreshTasks();
    },
    [ActivityCmd.RET_TOMB_GET]: ({ nindex, nRet }) => {
      if (nRet !== codes.ER_SUCC) return;
      // The order matters: the values before the spread are defaults for a task not told yet, the
      // one after it overrides. So 30 spent and not taken becomes 30 and taken, while an unknown
      // task becomes 0 and taken.
      this._told.set(nindex, { val1: nindex, val2: 0, ...this._told.get(nindex), val3: 1 });
      this.refreshTasks();
    },
  });

  protected override get controls(): TaskControls {
    const { _ui: ui } = this;
    return {
      tabs: ui.tabType,
      dots: [ui.imgTipTab0, ui.imgTipTab1, ui.imgTipTab2, ui.imgTipTab3],
      tasks: ui.listTask,
      more: ui.imgTipDown,
      done: ui.labProRwd,
      bar: ui.proRwd,
      chests: ui.listRwd,
      preview: ui.imgPreview,
      things: ui.listPreRwd,
    };
  }

  protected override get tasks(): readonly TabTask[] {
    return (QueryTools.getTplList("mydb_xiaofeizhuli_tbl") ?? []).map(({ id, desc, rwd, clip, condition, page }) => {
      // A task that the server has not mentioned counts as not begun and not taken.
      const { val2: current = 0, val3 = 0 } = this._told.get(id) ?? {};
      const isget = val3 > 0;
      return { id, page: page - 1, desc, reward: rwd, clip, current, condition, canget: current >= condition, isget };
    });
  }

  /**
   * Counts the tasks whose reward is taken, not those merely fulfilled.
   */
  protected override get done(): number {
    return this.tasks.filter(({ isget }) => isget).length;
  }
}
