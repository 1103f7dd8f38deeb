/*
 * Joins the rows of a task table with the progress that the server tells, and shows them through
 * `TaskPage` with the controls for daily and weekly tasks. One message brings the total and the
 * state of the tasks together and replaces both. The answer to taking a reward changes no state
 * here, so the reward counts as taken only after the next such message.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { maoxianrenwuUI } from "#ui/maoxianrenwuUI";
import { hearing } from "../../ManagerBase";
import type { TabPlace } from "../ActivityImpl";
import { HuntTaskComd } from "../cmd/HuntTaskComd";
import { dailyAndWeekly, type TabTask, type TaskControls, TaskPage } from "../TaskPage";

/** Tasks for each day of the festival, and for all of it. */
export class HuntTaskManager extends TaskPage<maoxianrenwuUI> {
  /**
   * The total as the server tells it; unlike the tasks' own states it is not derived from the
   * table.
   */
  private _proVal = 0;
  /** How far the tasks are, by their indices. */
  private _told = new Map<number, netData.stThreeVal>();

  constructor(...place: TabPlace) {
    super(maoxianrenwuUI, "maoxianrenwu", "huodong.json", false, place);
  }

  protected override readonly hears = hearing({
    [HuntTaskComd.MSG_TASK]: ({ doneVal, infos }) => {
      this._proVal = doneVal;
      this._told = new Map(infos.map(task => [task.val1, task]));
      this.refreshTasks();
    },
    [HuntTaskComd.RET_RWD]: ({ errcode }) => {
      if (this.isOpen) SendMsgTools.msgByOper(HuntTaskComd.RET_RWD, errcode);
    },
  });

  protected override get controls(): TaskControls {
    return dailyAndWeekly(this._ui);
  }

  protected override get tasks(): readonly TabTask[] {
    return (QueryTools.getTplList("mydb_maoxianrenwu_tbl") ?? []).map(({ index, type, con, desc, rwd, actionID }) => {
      // With `con` 5, a `val2` of 5 makes `canget` true, and it stays true once `val3` marks the
      // reward as taken. Whoever looks for something to take must therefore check `isget` too.
      const { val2: current = 0, val3 = 0 } = this._told.get(index) ?? {};
      return {
        id: index,
        page: type - 1,
        desc,
        reward: rwd,
        clip: actionID,
        current,
        condition: con,
        canget: current >= con,
        isget: val3 > 0,
      };
    });
  }

  protected override get done(): number {
    return this._proVal;
  }
}
