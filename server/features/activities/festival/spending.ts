import { readPairs } from "#client/game/resource/format/lists";
import { type SpendingTask, spendingTask } from "#client/gamePlay/rules/festival";
import { stQueryGetConsumeTaskPrize as codes } from "#messages/codes";
import { feature, refuseBy, type World } from "#server/feature";
import { activityKind } from "../kinds";
import { tellChange } from "../news";
import { Part } from "../Part";

interface Spending {
  /** How much was spent of each thing that some task names. */
  spent: Record<number, number>;
  /** The tasks whose reward was claimed. */
  claimed: number[];
}

const tasksOf = ({ tables }: World): readonly SpendingTask[] => tables.get("mydb_xiaofeizhuli_tbl").as(spendingTask);

/** Currencies are spent by their numbers in the wallet. */
const thingOf = (world: World, { cost }: SpendingTask): number => world.wealthOf(cost) ?? cost;

const spentFor = ({ player: { world }, kept }: Part<Spending>, task: SpendingTask): number =>
  kept.spent[thingOf(world, task)] ?? 0;

/** The tasks that he has done and whose reward waits for him. */
const waiting = (part: Part<Spending>): SpendingTask[] =>
  tasksOf(part.player.world).filter(
    task => !part.kept.claimed.includes(task.id) && spentFor(part, task) >= task.condition,
  );

/** Tasks that count what is spent. For many claimed ones there are boxes. */
const spending = activityKind<Spending>({
  tabs: [
    [11, 57],
    [45, 57],
  ],
  start: () => ({ spent: {}, claimed: [] }),
  counts({ player: { world }, kept }, deed) {
    if (deed.name !== "spent" || !tasksOf(world).some(task => thingOf(world, task) === deed.thing)) return false;
    kept.spent[deed.thing] = (kept.spent[deed.thing] ?? 0) + deed.count;
    return true;
  },
  progress: ({ kept }) => kept.claimed.length,
  takeRest(part) {
    const left = waiting(part);
    part.kept.claimed.push(...left.map(({ id }) => id));
    return left.flatMap(({ rwd }) => readPairs(rwd));
  },
  dot: part => waiting(part).length > 0,
  tell(part) {
    const tasks = tasksOf(part.player.world).map(task => ({
      val1: task.id,
      val2: spentFor(part, task),
      val3: Number(part.kept.claimed.includes(task.id)),
    }));
    part.player.send("28.79", { tasks });
  },
});

export const spendingTasks = feature({
  "28.80"(player, { nindex }) {
    const refuse = (nRet: number): never => refuseBy("28.80", { nindex, nRet });
    const part = Part.in(player, spending);
    if (!part?.isOpen) return refuse(codes.ER_OPEN);
    const task = tasksOf(player.world).find(({ id }) => id === nindex) ?? refuse(codes.ER_TASK);
    if (part.kept.claimed.includes(nindex)) refuse(codes.ER_GOT);
    if (spentFor(part, task) < task.condition) refuse(codes.ER_NUM);
    part.kept.claimed.push(nindex);
    player.rewardInPassing(readPairs(task.rwd));
    // the answer makes the client draw the score, so it has to know it by then
    tellChange(part);
    player.send("28.80", { nindex, nRet: codes.ER_SUCC });
  },
});
