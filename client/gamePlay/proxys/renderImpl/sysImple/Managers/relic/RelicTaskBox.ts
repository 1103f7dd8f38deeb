import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Achievement } from "#client/gamePlay/rules/taskTables";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { GameAction } from "../Others/GameAction";
import { ListCell } from "../Others/ListCell";
import type { AchievementRecord } from "../task/Achievements";
import { RelicCmd } from "./RelicCmd";
import type { RelicRecord } from "./Relics";
import { findRelic } from "./relicRows";

/** An achievement that unlocks a relic or one of its skins. */
export interface RelicTask {
  tpl?: Achievement;
  data: AchievementRecord;
  /** Its place among the tasks of a relic. */
  order?: number;
  /** Its skin, and its place there. */
  fashionID?: number;
  taskIndex?: number;
}

interface Parts {
  name: Label;
  /** Holds the reward. */
  ctn: Container;
  done: Button;
  action: Button;
  /** The mark of a claimed one. Without it the button says so. */
  acted?: Container;
}

export const isReady = ({ tpl, data }: RelicTask): boolean =>
  tpl !== undefined && !data.nLog && tpl.cnt4Cpl <= data.nVal;

/** A list of tasks of which those are claimed whose bits are set, whatever the achievements say. */
export const claimedBy = (bits: number, achievements: readonly number[]): RelicTask[] =>
  achievements.map((id, place) => {
    const task = RelicTaskBox.genCellData(id);
    return bits & (1 << place) ? { ...task, data: { ...task.data, nLog: 1 } } : task;
  });

/** The tasks that unlock a relic. */
export const tasksOf = ({ index, task }: RelicRecord): RelicTask[] =>
  claimedBy(task, (findRelic(index)?.tasks ?? "").split("|").map(Number)).map((one, order) => ({ ...one, order }));

/** A task that unlocks a relic: its reward, and the way to it. */
export class RelicTaskBox extends ListCell<RelicTask, Parts> {
  /** The task of an achievement. */
  static genCellData(achievement: number): RelicTask {
    return {
      tpl: QueryTools.findTpl(achievement, "mydb_chengjiu_tbl"),
      data: SysRef.dailyTaskManager?.getAchInfo(achievement) ?? { nIndex: achievement, nVal: 0, nLog: 0 },
    };
  }

  protected override prepare(): void {
    this.parts.done.on("click", this, () => this.dataSource && this.doneClick(this.dataSource));
    this.parts.action.on("click", this, () => GameAction.doAction(this.dataSource?.tpl?.gameactionID ?? 0));
  }

  protected override render(task: RelicTask): void {
    const { name, ctn, done, action, acted } = this.parts;
    const { tpl, data } = task;
    const [reward] = ItemTool.splitAsItems(tpl?.rwd);
    if (reward) UITools.showItem(ctn, reward);
    const claimed = data.nLog !== 0;
    const ready = isReady(task);
    done.visible = ready || (claimed && !acted);
    done.disabled = !ready;
    done.label = ready ? "领取" : "已领取";
    const dot = done.getChildByName("tip");
    if (dot) dot.visible = ready;
    if (acted) acted.visible = claimed;
    action.visible = !ready && !claimed;
    const goal = tpl?.cnt4Cpl ?? 0;
    name.text = `${tpl?.name} ${Math.min(data.nVal, goal)}/${goal}`;
  }

  protected doneClick({ order = 0 }: RelicTask): void {
    const index = SysRef.relicManager.Acting?.index;
    if (index) SysRef.sendRpcNotice(RelicCmd.REQ_ACT_TASK, { index, taskindex: order });
  }
}
