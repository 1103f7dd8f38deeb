import { type PassTask, PassTaskType, type timedPassTask } from "#client/gamePlay/rules/passTasks";
import { type Counts, countDeed, type Deed, type Player, progressOf, record, today } from "#server/feature";
import "./goals";

/** What a player has done in a day or a week of a pass. */
interface Done {
  /** The day on which that began. */
  since: number;
  /** By what is counted. */
  counts: Counts;
  /** The bits of the tasks that he has claimed. */
  claimed: number;
}

const kept = record("passTasks", (): Record<string, Done> => ({}));

/** The tasks that are there together, for a day or for a week. */
export interface Round {
  type: number;
  round: number;
  tasks: readonly PassTask[];
  done: Done;
}

/** Where the tasks of a pass stand. */
export interface TaskBook {
  table: string;
  columns: typeof timedPassTask;
  /** Whose they are. */
  mainid: number;
}

const lengths = { [PassTaskType.DAILY]: 1, [PassTaskType.WEEKLY]: 7 };

/** The tasks that are there today, in a pass that began on some day. */
export function roundsOf(player: Player, { table, columns, mainid }: TaskBook, begin: number): Round[] {
  const all = player.world.tables.get(table).as(columns);
  const own = kept.of(player);
  return Object.entries(lengths).map(([key, days]) => {
    const type = Number(key);
    const tasks = all.filter(task => task.mainid === mainid && task.type === type);
    const past = Math.floor((today() - begin) / days);
    const round = (past % Math.max(1, ...tasks.map(task => task.round))) + 1;
    const since = begin + past * days;
    const name = `${table}.${mainid}.${type}`;
    if (own[name]?.since !== since) own[name] = { since, counts: {}, claimed: 0 };
    return { type, round, tasks: tasks.filter(task => task.round === round), done: own[name] };
  });
}

const asGoal = (type: number) => ({ id: type, type });

/** What a round counts, each once. */
export const triggersOf = ({ tasks }: Round): number[] => [...new Set(tasks.map(({ reqType }) => reqType))];

export const countOf = (player: Player, { done }: Round, trigger: number): number =>
  progressOf(player, asGoal(trigger), done.counts);

/** Counts a deed, and tells what that has changed. */
export function countIn(round: Round, deed: Deed): number[] {
  const { counts } = round.done;
  const before = { ...counts };
  countDeed(() => counts, triggersOf(round).map(asGoal), deed);
  return Object.keys(counts)
    .map(Number)
    .filter(trigger => counts[trigger] !== before[trigger]);
}

export const isDone = (player: Player, round: Round, { reqType, value }: PassTask): boolean =>
  countOf(player, round, reqType) >= value;

export const isClaimed = ({ done }: Round, { taskID }: PassTask): boolean => (done.claimed & (1 << taskID)) !== 0;

export function markClaimed({ done }: Round, { taskID }: PassTask): void {
  done.claimed |= 1 << taskID;
}
