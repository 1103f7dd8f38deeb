/*
 * Runs the festival's daily and lasting tasks on top of `EventTasks`, which gets the table rows in
 * its own shape and supplies the counting and claiming. The activity kind spreads in that
 * behaviour and adds only its own message. Request "28.88" claims through the same object, then
 * pays the reward from the row.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { type AdventureTask, adventureTask } from "#client/gamePlay/rules/festival";
import { stGetMaoxiantaskPrize as codes } from "#messages/codes";
import { feature, refuseBy, type World } from "#server/feature";
import { EventTasks, type TaskLog } from "../eventTasks";
import { activityKind } from "../kinds";
import { tellChange } from "../news";
import { Part } from "../Part";

const DAILY = 1;

const rowsOf = ({ tables }: World): readonly AdventureTask[] => tables.get("mydb_maoxianrenwu_tbl").as(adventureTask);

const tasks = new EventTasks(world =>
  rowsOf(world).map(({ index: id, goal, con, type, rwd: reward }) => ({
    id,
    type: goal,
    count: con,
    isDaily: type === DAILY,
    reward,
  })),
);

/** Tasks for each day and for the whole festival. For many claimed ones there are boxes. */
const adventure = activityKind<TaskLog>({
  tabs: [
    [11, 63],
    [45, 63],
  ],
  ...tasks.kind,
  tell(part) {
    const infos = tasks.states(part).map(({ id, count, isClaimed }) => ({
      val1: id,
      val2: count,
      val3: Number(isClaimed),
    }));
    part.player.send("28.87", { doneVal: part.kept.done, infos });
  },
});

/**
 * The client gets the same code for a task that doesn't exist and for one that isn't finished.
 */
const obstacles = { missing: codes.ER_VAL, claimed: codes.ER_GOT, unfinished: codes.ER_VAL } as const;

export const adventureTasks = feature({
  "28.88"(player, { taskid }) {
    const refuse = (errcode: number): never => refuseBy("28.88", { taskid, errcode });
    const part = Part.in(player, adventure);
    if (!part?.isOpen) return refuse(codes.ER_OPEN);
    const obstacle = tasks.claim(part, taskid);
    if (obstacle) refuse(obstacles[obstacle]);
    // The row is sure to be found: `tasks` is built from these same rows, and an unknown id was
    // refused as missing above.
    player.rewardInPassing(readPairs(rowsOf(player.world).find(({ index }) => index === taskid)!.rwd));
    tellChange(part);
    player.send("28.88", { taskid, errcode: codes.ER_SUCC });
  },
});
