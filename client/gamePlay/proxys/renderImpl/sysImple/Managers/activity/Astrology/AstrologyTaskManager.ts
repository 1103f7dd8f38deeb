/*
 * Joins the table of star tasks with the progress the server has told, and hands the result to the
 * base page to show. Each sync message replaces the progress and has the tasks refreshed.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { zhanxing2UI } from "#ui/zhanxing2UI";
import { hearing } from "../../ManagerBase";
import type { TabPlace } from "../ActivityImpl";
import { dailyAndWeekly, type TabTask, type TaskControls, TaskPage } from "../TaskPage";
import { AstrologyCmd } from "./AstrologyCmd";

/** Tasks that bring what the stars take. It opens over the wheel. */
export class AstrologyTaskManager extends TaskPage<zhanxing2UI> {
  protected override readonly keepsOthers = true;
  private _player?: netData.stZhanXingDestinySync;

  constructor(...place: TabPlace) {
    super(zhanxing2UI, "zhanxing2", "", false, place);
  }

  protected override readonly hears = hearing({
    [AstrologyCmd.MSG_ZHANXING_SYNC]: told => {
      this._player = told;
      this.refreshTasks();
    },
  });

  protected override get controls(): TaskControls {
    return dailyAndWeekly(this._ui);
  }

  protected override get tasks(): readonly TabTask[] {
    const told = new Map(this._player?.task.map(task => [task.val1, task]));
    return (QueryTools.getTplList("mydb_zhanxingrenwu_tbl") ?? []).map(row => {
      // val1 names the task's row, val3 is its progress, and val2 above 0 means claimed. A task
      // the server hasn't mentioned counts as 0 and unclaimed. With 1 of 2, canget is false; at 2
      // it becomes true, and a claim doesn't change that.
      const { val2 = 0, val3: current = 0 } = told.get(row.index) ?? {};
      return {
        id: row.index,
        page: row.taskType - 1,
        desc: row.taskStr,
        reward: row.rwd,
        clip: row.doAction,
        current,
        condition: row.taskCondition,
        canget: current >= row.taskCondition,
        isget: val2 > 0,
      };
    });
  }

  protected override get done(): number {
    return this._player?.tasknum ?? 0;
  }
}
