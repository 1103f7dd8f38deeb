import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ContestTask } from "#client/gamePlay/rules/kingsContest";

type Message = netData.pbReturnZhuwangzhengbaMainUIData;

/** How the player stands in the contest of kings: the server's record with the tier of his points, 0 before there is one. */
export interface ContestRecord extends Message {
  rankId: number;
}

export const hasBit = (bits: number, index: number): boolean => (bits & (1 << index)) !== 0;

/** How far a task of the day has come. */
export const countOf = ({ taskType }: ContestTask, { dailyWin, playtimes }: Message): number =>
  taskType ? dailyWin : playtimes;

/** Whether a task of the day waits to be claimed. */
export const hasTask = (record: Message): boolean =>
  (QueryTools.getTplList("mydb_zhuwangrenwu_tbl") ?? []).some(
    task => countOf(task, record) >= task.taskCondition && !hasBit(record.dailyLog, task.index),
  );

/** Whether what a tier brings at first waits to be claimed. */
export const canClaimFirst = ({ indexLog, topIndex }: Message, tier: number): boolean =>
  tier > 0 && topIndex >= tier && !hasBit(indexLog, tier);
