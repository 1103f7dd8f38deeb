import { readPairs } from "#client/game/resource/format/lists";
import { type AdventureTask, adventureTask } from "#client/gamePlay/rules/festival";
import { stGetMaoxiantaskPrize as codes } from "#messages/codes";
import { type Counts, countDeed, feature, progressOf, refuseBy, today, type World } from "#server/feature";
import "../../goals";
import { activityKind } from "../kinds";
import { tellChange } from "../news";
import { Part } from "../Part";

const DAILY = 1;

interface Tasks {
  counts: Counts;
  /** The tasks whose reward was claimed; those of the day come back the next day. */
  claimed: number[];
  /** How many were claimed altogether. */
  done: number;
  /** The last day on which the player was there. */
  day: number;
}

const tasksOf = ({ tables }: World): readonly AdventureTask[] => tables.get("mydb_maoxianrenwu_tbl").as(adventureTask);

const goalOf = ({ index: id, goal: type }: AdventureTask) => ({ id, type });

/** Begins a new day: its tasks are to be done again, and the player is there. False when it has begun before. */
function beginDay({ player: { world }, kept }: Part<Tasks>): boolean {
  if (kept.day === today()) return false;
  kept.day = today();
  const tasks = tasksOf(world);
  const daily = tasks.filter(({ type }) => type === DAILY).map(({ index }) => index);
  for (const task of daily) delete kept.counts[task];
  kept.claimed = kept.claimed.filter(task => !daily.includes(task));
  countDeed(kept.counts, tasks.map(goalOf), { name: "dayPlayed", count: 1 });
  return true;
}

function isReached({ player, kept }: Part<Tasks>, task: AdventureTask): boolean {
  return progressOf(player, goalOf(task), kept.counts) >= task.con;
}

/** Tasks for each day and for the whole festival. For many claimed ones there are boxes. */
const adventure = activityKind<Tasks>({
  tabs: [
    [11, 63],
    [45, 63],
  ],
  start: () => ({ counts: {}, claimed: [], done: 0, day: 0 }),
  counts(part, deed) {
    const isNew = beginDay(part);
    if (deed.name === "dayPlayed") return isNew;
    const { counts } = part.kept;
    const done: Counts = {};
    countDeed(done, tasksOf(part.player.world).map(goalOf), deed);
    for (const [task, count] of Object.entries(done)) counts[Number(task)] = (counts[Number(task)] ?? 0) + count;
    return isNew || Object.keys(done).length > 0;
  },
  progress: ({ kept }) => kept.done,
  dot(part) {
    beginDay(part);
    return tasksOf(part.player.world).some(task => !part.kept.claimed.includes(task.index) && isReached(part, task));
  },
  tell(part) {
    beginDay(part);
    const { player, kept } = part;
    const infos = tasksOf(player.world).map(task => ({
      val1: task.index,
      val2: progressOf(player, goalOf(task), kept.counts),
      val3: Number(kept.claimed.includes(task.index)),
    }));
    player.send("28.87", { doneVal: kept.done, infos });
  },
});

export const adventureTasks = feature({
  "28.88"(player, { taskid }) {
    const refuse = (errcode: number): never => refuseBy("28.88", { taskid, errcode });
    const part = Part.in(player, adventure);
    if (!part?.isOpen) return refuse(codes.ER_OPEN);
    beginDay(part);
    const task = tasksOf(player.world).find(({ index }) => index === taskid) ?? refuse(codes.ER_VAL);
    if (part.kept.claimed.includes(taskid)) refuse(codes.ER_GOT);
    if (!isReached(part, task)) refuse(codes.ER_VAL);
    part.kept.claimed.push(taskid);
    part.kept.done++;
    player.reward(readPairs(task.rwd));
    tellChange(part);
    player.send("28.88", { taskid, errcode: codes.ER_SUCC });
  },
});
