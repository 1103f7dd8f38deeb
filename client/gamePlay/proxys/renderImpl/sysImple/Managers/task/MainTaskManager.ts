/*
 * Keeps the player's one main task and shows it in a tracker that leads to it or hands it in. A
 * message with the tasks sets the current one and opens or closes the tracker; a message of
 * progress only draws it anew. A tap sends the hand-in if the count has reached the condition, and
 * otherwise starts the action of the task's row. The answer to the hand-in sets off the sound and
 * the flying rewards, while the next task comes by message. _lastFinish links the drawings, so
 * that the closing guide starts only when a task turns from open to done.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { placeOf } from "#client/game/acg/render/sysTools/utils/flight";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { QuestTask } from "#client/gamePlay/rules/taskTables";
import { PfApi } from "#client/pf/PfApi";
import { create } from "#engine/create";
import { page } from "#engine/host/page";
import { provideManager, SysRef } from "#sys/SysRef";
import { taskUI } from "#ui/taskUI";
import { IconGrid } from "../grid/IconGrid";
import { ItemTool, type KnownItem } from "../item/ItemTool";
import { QualityType } from "../item/QualityType";
import { hearing, ManagerBase } from "../ManagerBase";
import { GameAction } from "../Others/GameAction";
import { EventSoundRes } from "../sound/EventSoundRes";
import { MainTaskTpl } from "./MainTaskTpl";
import { flyRewards } from "./rewardFlight";
import { TaskCmd } from "./TaskCmd";

const SUCCESS = 0;
/** Whoever has done this task may want the game on his desktop. */
const SETTLED = 1020;
const ICON = 90;
/**
 * Colours of the progress text.
 */
const [DONE, OPEN] = ["#50bc83", "#fa5050"];

const rowOf = (id: number): QuestTask | undefined => QueryTools.findTpl(id, "mydb_task_tbl");

/** The main quest: a small tracker on the home screen with the one task that the player has. */
export class MainTaskManager extends ManagerBase<taskUI> {
  private _curTaskInfo?: netData.stSingleTaskInfo;
  private _taskOver = false;
  /** Whether the task was done when it was last shown. */
  private _lastFinish = true;

  constructor() {
    super(taskUI);
  }

  protected override readonly hears = hearing({
    [TaskCmd.MSG_TASK_INFO]: tasks => this.begin(tasks?.infos ?? []),
    [TaskCmd.MSG_INFO_CHANGE]: tasks => {
      this._curTaskInfo = tasks?.infos[0];
      this.render();
    },
  });

  override initManager(): void {
    this.registerTplParser("mydb_task_tbl", MainTaskTpl);
    // The answer to a hand-in comes as an operation result, so it is registered here and not among
    // the messages in hears.
    SendMsgTools.addOperMsgHandler(TaskCmd.RET_CPL_TASK, (_id, code, result) => this.handedIn(code, result));
  }

  /** True once there are no more tasks. */
  get taskOver(): boolean {
    return this._taskOver;
  }

  /** Whether the reward of his task waits for him. */
  get isFinished(): boolean {
    const row = this._curTaskInfo && rowOf(this._curTaskInfo.taskid);
    return row !== undefined && this.isDone(row);
  }

  get CurrTask(): netData.stSingleTaskInfo | undefined {
    return this._curTaskInfo;
  }

  /** The player has got a task, or there are no more. */
  private begin(infos: readonly netData.stSingleTaskInfo[]): void {
    // Of several tasks the one with the lowest id counts. Sorting a copy leaves the message as it
    // came.
    this._curTaskInfo = infos.toSorted((one, other) => one.taskid - other.taskid)[0];
    this._taskOver = !this._curTaskInfo;
    const row = this._curTaskInfo && rowOf(this._curTaskInfo.taskid);
    if (row) {
      // Has to be set before the tracker is drawn. Otherwise render could take a task that arrives
      // finished for one just finished and push its closing guide again.
      this._lastFinish = this.isDone(row);
      guide(this._lastFinish ? row.guildEnd : row.guildStart);
    }
    // The tracker stands in a box of the entrance view, and initPanel relies on that view being
    // there.
    if (!SysRef.actEntranceManager.view) return;
    if (this._taskOver) this.closeMe();
    else this.openMe();
  }

  private isDone({ condition }: QuestTask): boolean {
    return this._curTaskInfo!.insnum >= condition;
  }

  // ---- the tracker

  override initPanel(): void {
    UIStage.getInstance().setStagePosConfig(this._ui, {
      uiStage: SysRef.actEntranceManager.view!.boxTask,
      fixUI: true,
    });
    this._ui.takesMouse = true;
  }

  override afterOpen(): void {
    this.render();
  }

  private render(): void {
    // Progress can arrive before the tracker has been built; afterOpen draws it later.
    if (!this._ui) return;
    const { _curTaskInfo: task } = this;
    if (!task) return this.closeMe();
    const row = rowOf(task.taskid);
    if (!row) return;
    this._ui.meaning = task.taskid;
    const isDone = this.isDone(row);
    // With a condition of 6, going from 1 to 7 pushes the guide, and going from 7 to 8 doesn't.
    if (isDone && !this._lastFinish) guide(row.guildEnd);
    this._lastFinish = isDone;
    const { labDesc, labProTask, proTask } = this._ui;
    // Held at the condition, so 7 of 6 reads 6/6 and the bar ends at 1.
    const count = Math.min(task.insnum, row.condition);
    labDesc.text = row.name;
    labProTask.text = `${count}/${row.condition}`;
    labProTask.color = isDone ? DONE : OPEN;
    proTask.value = count / row.condition;
    this.renderReward(ItemTool.splitAsItems(row.rwd)[0], isDone);
  }

  private renderReward(reward: KnownItem | undefined, isDone: boolean): void {
    const { imgIcon, labCnt } = this._ui;
    labCnt.text = reward ? StrTools.getCurrencyStr(reward.dwCount ?? 1) : "";
    if (!reward) return;
    imgIcon.skin = getFullResUrl("uiACBase", QualityType.getRingQBg(reward.baseInfo.quality));
    const look = { blockQBg: true, blockQEff: true };
    // Each drawing makes a new icon, so the last one is destroyed first; they would pile up
    // otherwise.
    UITools.removeIcon(imgIcon)?.destroy();
    // The count is set to 1 because labCnt already shows the real amount.
    const icon = imgIcon.addChild(create(IconGrid, { ...reward, dwCount: 1 }, ICON, ICON, look));
    // once it is earned, a press takes it and doesn't ask what it is
    icon.mouseEnabled = !isDone;
    ResGetTools.showTipOperEff(imgIcon, isDone);
  }

  /** Goes where the task is done, or hands it in. */
  override mouse_click(): void {
    const { tasktype, taskid } = this._curTaskInfo!;
    // The condition is checked here only to choose the way; the server still answers whether the
    // task counts as done.
    const row = rowOf(taskid);
    if (!row) page.alert(`任务id->${taskid}`);
    else if (this.isDone(row)) this.sendRpcNotice(TaskCmd.REQ_CPL_TASK, { tasktype, taskid });
    else GameAction.doAction(row.gameactionID);
  }

  private handedIn(code: number, { nParam1: task = 0 }: OperResult = {}): void {
    if (code !== SUCCESS) return;
    if (task === SETTLED) PfApi.getMe().addColorSign();
    // Uses the id from the answer, because the tracker may already hold the next task by now.
    const row = rowOf(task);
    if (row) this.celebrate(row);
  }

  /** Lets the rewards fly into the bag, when both are to be seen. */
  private celebrate({ rwd }: QuestTask): void {
    SysRef.soundCtrl?.playEffectSound(EventSoundRes.TASK_FINISH);
    const bag = SysRef.funEntranceManager.view?.btnBag;
    // The sound has played by now; only the flight needs both ends on the stage.
    if (!bag?.onStage || !this._ui?.onStage) return;
    // The goal is the middle of the bag button's left side, in stage coordinates.
    const goal = bag.localToGlobal({ x: 0, y: bag.height / 2 });
    flyRewards(ItemTool.splitAsItems(rwd), placeOf(this._ui.imgIcon), goal);
  }
}

/**
 * A group of 0 means that the row has no guide at this point.
 */
function guide(group: number): void {
  if (group) SysRef.guideManager?.pushGuide(group);
}

provideManager("mainTaskManager", MainTaskManager);
