/*
 * Lists the daily tasks whenever the screen opens or renderTaskList is called from elsewhere.
 * Progress and claimed bits are read from the player data of the contest manager, and nothing is
 * stored here.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhengba6UI } from "#ui/zhengba6UI";
import { by } from "../../../bags/itemOrders";
import { ManagerBase } from "../../../ManagerBase";
import { claimState } from "../../../Others/showClaim";
import { countOf, hasBit } from "../claims";
import type { ContestGoal } from "./ZhuwangTaskBox";

/**
 * The position in this list is the sort key, so ready tasks come first and claimed ones last.
 */
const order = ["ready", "open", "claimed"];

/** What the player can do in the contest of kings each day. */
export class ZhuwangTaskManager extends ManagerBase<zhengba6UI> {
  protected override readonly keepsOthers = true;

  constructor() {
    super(zhengba6UI, "zhengba6", "zhengba.json");
  }

  override afterOpen(): void {
    this.renderTaskList();
  }

  renderTaskList(): void {
    const { Player } = SysRef.zhuwang;
    if (!Player.rankId) return;
    const goals = (QueryTools.getTplList("mydb_zhuwangrenwu_tbl") ?? []).map((task): ContestGoal => {
      const count = countOf(task, Player);
      const state = claimState(count >= task.taskCondition, hasBit(Player.dailyLog, task.index));
      return { task, count, state };
    });
    // The state weighs more than the index: a ready task 5 stands before an open task 2.
    this._ui.listTask.array = goals.sort(by(({ state, task }) => [order.indexOf(state), task.index]));
  }
}

provideManager("zhuwangTask", ZhuwangTaskManager);
