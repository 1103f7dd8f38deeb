import type { Achievement, Target } from "#client/gamePlay/rules/taskTables";

interface Progress {
  readonly value: number;
  readonly canGet: boolean;
  readonly hasGet: boolean;
}

/** A target of the day or of the week, and how far the player has come with it. */
export interface TargetEntry extends Progress {
  readonly type: 0;
  readonly tpl: Target;
  /** The reward was claimed again for an advert. */
  readonly look: boolean;
}

export interface AchievementEntry extends Progress {
  readonly type: 1;
  readonly tpl: Achievement;
}

export type TaskEntry = TargetEntry | AchievementEntry;

/** Whether something waits to be claimed: a task or a chest. */
export const isClaimable = ({ canGet, hasGet }: Pick<Progress, "canGet" | "hasGet">): boolean => canGet && !hasGet;

/** What can be claimed comes first, what was claimed last. */
export function compareTasks(one: TaskEntry, other: TaskEntry): number {
  const rank = (task: TaskEntry): number => (isClaimable(task) ? 0 : task.hasGet ? 2 : 1);
  return rank(one) - rank(other) || one.tpl.index - other.tpl.index;
}
