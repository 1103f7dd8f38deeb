/** Something to do during an activity, and how far the player has come with it. */
export interface EventTask {
  readonly id: number;
  readonly desc: string;
  /** The rewards, as "701002_100|702020_1". */
  readonly reward: string;
  readonly current: number;
  readonly condition: number;
  /** The action that leads to where it is done. */
  readonly clip: number;
  readonly canget: boolean;
  readonly isget: boolean;
}

export const isWaiting = ({ canget, isget }: EventTask): boolean => canget && !isget;

/** What can be claimed stands first, what was claimed last. */
export const compareTasks = (a: EventTask, b: EventTask): number =>
  Number(a.isget) - Number(b.isget) || Number(isWaiting(b)) - Number(isWaiting(a));

/** How far it is, as tasks write it. */
export const progressText = ({ current, condition }: EventTask): string =>
  `${Math.min(current, condition)}/${condition}`;
