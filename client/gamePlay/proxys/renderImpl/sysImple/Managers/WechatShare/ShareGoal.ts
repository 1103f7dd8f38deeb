import type { ShareRow } from "#client/gamePlay/rules/sharing";

/** A reward and how far the player is with it. */
export interface ShareGoal {
  readonly tpl: ShareRow;
  readonly count: number;
  /** There are enough shares or friends. */
  readonly canGet: boolean;
  readonly canHas: boolean;
}

export const isWaiting = ({ canGet, canHas }: ShareGoal): boolean => canGet && !canHas;

const groupOf = (goal: ShareGoal): number => (goal.canHas ? 2 : isWaiting(goal) ? 0 : 1);

/** What can be claimed stands first, what was claimed last. */
export function listGoals(
  rows: readonly ShareRow[],
  count: number,
  isClaimed: (row: ShareRow) => boolean,
): ShareGoal[] {
  const goals = rows.map(tpl => ({ tpl, count, canGet: count >= tpl.shareNum, canHas: isClaimed(tpl) }));
  return goals.sort((a, b) => groupOf(a) - groupOf(b) || a.tpl.id - b.tpl.id);
}
