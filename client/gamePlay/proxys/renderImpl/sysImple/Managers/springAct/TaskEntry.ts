/** A task, and where the player stands: `val2` tells whether he has claimed its cash, `val3` how far he is. */
export interface TaskEntry {
  readonly tpl: TplRows["mydb_shouqhongbao_tbl"];
  ins: netData.stThreeVal;
}

export const isClaimed = ({ ins }: TaskEntry): boolean => ins.val2 !== 0;

/** Whether its cash waits to be claimed. */
export const isWaiting = (task: TaskEntry): boolean => !isClaimed(task) && task.ins.val3 >= task.tpl.reqNum;

/** What can be claimed comes first, what was claimed last. */
const placeOf = (task: TaskEntry): number => (isClaimed(task) ? 2 : isWaiting(task) ? 0 : 1);
export const compareTasks = (one: TaskEntry, other: TaskEntry): number =>
  placeOf(one) - placeOf(other) || one.tpl.id - other.tpl.id;
