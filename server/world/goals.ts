import type { Deed } from "./deeds";
import type { Player } from "./Player";

/** What a task of a table asks of players: a kind of goal, and what the row says besides. */
export interface Goal {
  /** The number in the column 目标类型 or 任务类型. */
  type: number;
  parm1?: number;
  parm2?: number;
}

type DeedNamed<Name extends keyof Deeds> = Deed & { name: Name } & Deeds[Name];

interface Kind {
  /** How much a deed brings the player on. */
  add?(deed: Deed, goal: Goal): number;
  /** How far he is by himself. */
  read?(player: Player, goal: Goal): number;
}

const kinds = new Map<number, Kind>();

function declare(type: number, kind: Kind): void {
  if (kinds.has(type)) throw new Error(`two kinds of goals are number ${type}`);
  kinds.set(type, kind);
}

/**
 * Declares a goal that counts deeds, from when a task begins:
 *
 * ```ts
 * deedGoal(104, "starUp");
 * deedGoal(105, "starUp", ({ star }, { parm1 = 0 }) => star >= parm1);
 * ```
 */
export function deedGoal<Name extends keyof Deeds>(
  type: number,
  name: Name,
  fits: (deed: DeedNamed<Name>, goal: Goal) => boolean = () => true,
): void {
  const add: Kind["add"] = (deed, goal) => (deed.name === name && fits(deed as DeedNamed<Name>, goal) ? deed.count : 0);
  declare(type, { add });
}

/** Declares a goal that is read from the player, so that whoever is far enough has it at once: `stateGoal(1, player => player.level)`. */
export function stateGoal(type: number, read: (player: Player, goal: Goal) => number): void {
  declare(type, { read });
}

/** What was counted for tasks, by their ids; features keep it in a record. */
export type Counts = Record<number, number>;

/** Counts a deed for the tasks to which it belongs; the counts are asked for only when there are any. */
export function countDeed<Task extends Goal & { id: number }>(
  countsOf: () => Counts,
  tasks: Iterable<Task>,
  deed: Deed,
): void {
  for (const task of tasks) {
    const more = kinds.get(task.type)?.add?.(deed, task) ?? 0;
    if (!more) continue;
    const counts = countsOf();
    counts[task.id] = (counts[task.id] ?? 0) + more;
  }
}

/** How far a player is with a task. What nobody has declared yet can't be reached. */
export const progressOf = (player: Player, task: Goal & { id: number }, counts: Counts): number =>
  kinds.get(task.type)?.read?.(player, task) ?? counts[task.id] ?? 0;
