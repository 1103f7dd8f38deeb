/*
 * Runs three activities that work together: daily tasks, rewards for the points these bring, and
 * rewards for recharging. Deeds are counted in the record of the day, from which `progress` makes
 * one message about all three. Claiming a task by "28.76" pays its reward and adds points to the
 * score activity, if that is running. Whatever reads or writes the daily record goes through
 * `todayOf`, since that is what clears it on a new day.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { type ImmortalTask, immortalTask } from "#client/gamePlay/rules/immortals";
import { stQueryXxtaskPrize as codes } from "#messages/codes";
import { bulletin, type Counts, countDeed, feature, type Player, progressOf, refuse } from "#server/feature";
import "../goals";
import { type Count, counting } from "./counting";
import { activityKind } from "./kinds";
import { tellChange, tellDots } from "./news";
import { Part } from "./Part";

const FAMILY = 24;
/** What a claimed task is worth. */
const POINTS = 10;

/** Rewards for the points of tasks. */
const scores = activityKind<{ score: number }>({
  tabs: [[FAMILY, 52]],
  start: () => ({ score: 0 }),
  progress: ({ kept }) => kept.score,
  details: ({ kept }) => ({ dbindexvalue: kept.score }),
});

/** Rewards for what is paid while it runs. */
const recharges = activityKind<Count>({
  tabs: [[FAMILY, 53]],
  ...counting("recharge"),
  details: ({ kept }) => ({ dbindexvalue: kept.times }),
});

interface Today {
  day: number;
  counts: Counts;
  claimed: number[];
}

/** The tasks of each day, which count from midnight on. */
const tasks = activityKind<Today>({
  tabs: [[FAMILY, 54]],
  start: () => ({ day: 0, counts: {}, claimed: [] }),
  counts(part, deed) {
    countDeed(() => todayOf(part).counts, tasksOf(part), deed);
    // The news waits for the end of the change, and so `counts` itself reports none, even if a
    // task moved on.
    part.player.atEnd(tellNews);
    return false;
  },
  reaches: () => false,
  dot: part => tasksOf(part).some(task => isDone(part, task) && !todayOf(part).claimed.includes(task.id)),
  tell: ({ player }) => progress.tell(player),
});

function todayOf({ kept, day }: Part<Today>): Today {
  // The reset happens at the first access on another day, not at midnight itself. It replaces the
  // fields but keeps the object, so what is written to the result is kept with the activity.
  if (kept.day !== day) Object.assign(kept, { day, counts: {}, claimed: [] });
  return kept;
}

/**
 * Only the rows of the current day of the activity. The `enum` is repeated as `type`, the name
 * under which the counting looks for it.
 */
const tasksOf = ({ player: { world }, day }: Part<Today>) =>
  world.tables
    .get("mydb_xunxianzhilu_tbl")
    .as(immortalTask)
    .filter(({ days }) => days === day)
    .map(task => ({ ...task, type: task.enum }));

const valueIn = (part: Part<Today>, { id, enum: type }: ImmortalTask): number =>
  progressOf(part.player, { id, type }, todayOf(part).counts);

const isDone = (part: Part<Today>, task: ImmortalTask): boolean => valueIn(part, task) >= task.key;

const progress = bulletin("28.75", player => {
  const part = Part.in(player, tasks);
  if (!part) return {};
  // The score and the recharge sum stay undefined when their activity isn't there for the player;
  // the tasks are told all the same.
  return {
    resVal: Part.in(player, scores)?.kept.score,
    rmbVal: Part.in(player, recharges)?.kept.times,
    dayVal: part.day,
    tasks: tasksOf(part).map(task => ({
      val1: task.id,
      val2: Math.min(valueIn(part, task), task.key),
      val3: Number(todayOf(part).claimed.includes(task.id)),
    })),
  };
});

/** A task that is done now calls him. */
function tellNews(player: Player): void {
  progress.tellNews(player);
  tellDots(player);
}

/** The path of immortals: tasks for each day, and rewards for who has done many of them. */
export const immortals = feature({
  "28.76"(player, { nIndex }) {
    const part = Part.in(player, tasks);
    if (!part?.isOpen) refuse(codes.ER_OPEN);
    const task = tasksOf(part).find(({ id }) => id === nIndex) ?? refuse(codes.ER_VAL);
    // This is the kept array itself, so the push below is what stops a second claim.
    const { claimed } = todayOf(part);
    if (claimed.includes(nIndex)) refuse(codes.ER_DONE);
    if (!isDone(part, task)) refuse(codes.ER_VAL);
    player.rewardInPassing(readPairs(task.rwd));
    claimed.push(nIndex);
    // Without the score activity the task still pays its reward, only the points are left out.
    // With it, three claimed tasks make 30.
    const score = Part.in(player, scores);
    if (score) {
      score.kept.score += POINTS;
      tellChange(score);
    }
    tellChange(part);
    return codes.ER_SUCC;
  },
});
