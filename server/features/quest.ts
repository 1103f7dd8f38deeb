import { readPairs } from "#client/game/resource/format/lists";
import { type QuestTask, questTask } from "#client/gamePlay/rules/taskTables";
import { emQuestFinishRet } from "#messages/codes";
import {
  answeredAs,
  bulletin,
  type Counts,
  countDeed,
  feature,
  type Player,
  progressOf,
  record,
  refuse,
} from "#server/feature";
import "./goals";

const { QFR_SUCC, QFR_NOTASK, QFR_NOTDONE, QFR_BAG } = emQuestFinishRet;

/** The last task that a player has handed in, and what was counted for all, so that whoever is ahead of one finds it done. */
const kept = record("quest", () => ({ done: 0, counts: {} as Counts }));

const allOf = ({ world }: Player): readonly QuestTask[] => world.tables.get("mydb_task_tbl").as(questTask);

/** A chain that grows goes on for those who have come to its end. */
function taskOf(player: Player): QuestTask | undefined {
  const { done } = kept.seenOf(player);
  const tasks = allOf(player);
  const next = tasks.find(({ id }) => id === done)?.nextTask;
  return tasks.find(task => (done ? task.id === next : !task.lastTask));
}

const showTask = (player: Player): netData.Body<netData.stSingleTaskInfo>[] => {
  const task = taskOf(player);
  return task
    ? [{ tasktype: task.type, taskid: task.id, insnum: progressOf(player, task, kept.seenOf(player).counts) }]
    : [];
};

const news = bulletin("9.2", player => ({ infos: showTask(player) }));

const tell = (player: Player): void => player.send("9.1", { infos: showTask(player) });

/** One task after the other, which lead a player through what the game has. */
export const quest = feature({
  enter: tell,
  hears(player, deed) {
    countDeed(() => kept.of(player).counts, allOf(player), deed);
    player.atEnd(news.tellNews);
  },
  // some tasks ask for what heroes have
  heroes: { changed: player => player.atEnd(news.tellNews) },

  "9.3": answeredAs("9.4", (player, { taskid }) => {
    const task = taskOf(player);
    if (task?.id !== taskid) return refuse(QFR_NOTASK);
    if (progressOf(player, task, kept.seenOf(player).counts) < task.condition) refuse(QFR_NOTDONE);
    kept.of(player).done = taskid;
    player.gain(readPairs(task.rwd), QFR_BAG);
    player.atEnd(tell);
    return { code: QFR_SUCC, parm1: taskid };
  }),
});
