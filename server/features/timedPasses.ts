import { readPairs } from "#client/game/resource/format/lists";
import { timedPassTask } from "#client/gamePlay/rules/passTasks";
import { stQueryAccomplishmentReward, stZixuanZhanling } from "#messages/codes";
import { bulletin, feature, INGOT, type Player, refuse, refuseBy, WealthType } from "#server/feature";
import { findRuns, type Run } from "./activities/calendar";
import { activityKind } from "./activities/kinds";
import { chooseRows, pass, tellPasses } from "./passes";
import { countIn, countOf, isClaimed, isDone, markClaimed, type Round, roundsOf, triggersOf } from "./passTasks";

/** A pass that runs as an activity. */
interface TimedPass {
  /** Its number in the table of passes. */
  type: number;
  /** The tab that shows it. */
  tab: [family: number, kind: number];
  /** The family of its tasks, and their list in "13.52". */
  tasks: number;
  list: "info" | "info2" | "info4";
  points: number;
  isChosen?: boolean;
}

const CHOICE = 9;

const timedPasses: readonly TimedPass[] = [
  { type: 4, tab: [8, 28], tasks: 10, list: "info", points: WealthType.TIME_ZL_POINT },
  { type: 7, tab: [31, 28], tasks: 50, list: "info2", points: WealthType.TIME_ZL_POINT1 },
  { type: CHOICE, tab: [40, 101], tasks: 82, list: "info4", points: WealthType.OP_REWARD, isChosen: true },
];

const runOf = ({ world }: Player, { tab: [family] }: TimedPass): Run | undefined =>
  findRuns(world).find(({ row }) => row.type === family);

for (const timed of timedPasses) {
  const { type, points, isChosen } = timed;
  // its only line sells points: the first key is their price in ingots
  activityKind({
    tabs: [timed.tab],
    reaches: () => true,
    price: ({ param1 }) => [{ type: INGOT, value: param1 }],
    tell({ player }) {
      player.atEnd(tellPasses);
      player.atEnd(tasks.tellNews);
    },
  });
  pass({
    type,
    points,
    isChosen,
    stage(player) {
      const run = runOf(player, timed);
      return run && { step: Number(!isChosen), begin: run.begin, end: run.begin + run.row.stayTime };
    },
  });
}

/** Tasks that bring the points of a pass. */
interface PassTasks {
  /** Their family, and their list in "13.52". */
  tasks: number;
  list: keyof netData.stAccomplishmentInfo & string;
  /** The day on which the pass that runs for a player began. */
  begin(player: Player): number | undefined;
}

const taskLists: PassTasks[] = timedPasses.map(timed => ({
  tasks: timed.tasks,
  list: timed.list,
  begin: player => runOf(player, timed)?.begin,
}));

/** Gives a pass tasks, also one that is no activity. */
export const passTasks = (list: PassTasks): void => void taskLists.push(list);

function taskRounds(player: Player, { tasks, begin }: PassTasks): Round[] {
  const since = begin(player);
  const book = { table: "mydb_xianshizhanlingrenwu_tbl", columns: timedPassTask, mainid: tasks };
  return since === undefined ? [] : roundsOf(player, book, since);
}

const tasks = bulletin("13.52", player =>
  Object.fromEntries(
    taskLists.map(timed => [
      timed.list,
      taskRounds(player, timed).map(round => ({
        type: round.type,
        round: round.round,
        bitlog: round.done.claimed,
        info: triggersOf(round).map(trigger => ({ trigger, num: countOf(player, round, trigger) })),
      })),
    ]),
  ),
);

/** Passes that run for some days, with tasks that bring their points. In one of them players choose the main reward. */
export const timedPassTasks = feature({
  enter: player => player.atEnd(tasks.tell),
  midnight: player => player.atEnd(tasks.tellNews),

  hears(player, deed) {
    for (const timed of taskLists)
      for (const round of taskRounds(player, timed))
        for (const trigger of countIn(round, deed)) {
          const num = countOf(player, round, trigger);
          player.send("13.53", { trigger, num, type: round.type, fromtype: timed.tasks });
        }
  },

  "13.51"(player, { type, order, fromType }) {
    const { EC_SUCC, EC_NODATA, EC_GET, EC_CONDI, EC_NO } = stQueryAccomplishmentReward;
    const timed = taskLists.find(({ tasks }) => tasks === fromType) ?? refuse(EC_NO);
    const round = taskRounds(player, timed).find(round => round.type === type) ?? refuse(EC_NO);
    const task = round.tasks.find(({ taskID }) => taskID === order) ?? refuse(EC_NODATA);
    if (isClaimed(round, task)) refuse(EC_GET);
    if (!isDone(player, round, task)) refuse(EC_CONDI);
    markClaimed(round, task);
    // no window: the client claims by itself, also during battles
    player.gain(readPairs(task.rwd));
    tasks.tellNews(player);
    return EC_SUCC;
  },

  "13.65"(player, { type }) {
    const { ER_SUCC, ER_LOCK, ER_OPEN, ER_EXIST } = stZixuanZhanling;
    const errcode = { done: ER_SUCC, over: ER_OPEN, chosen: ER_LOCK, missing: ER_EXIST }[
      chooseRows(player, CHOICE, type)
    ];
    if (errcode) refuseBy("13.65", { type, errcode });
    player.send("13.65", { type, errcode });
  },
});
