import { readPairs } from "#client/game/resource/format/lists";
import { type Counts, countDeed, progressOf, today, type World } from "#server/feature";
import "../goals";
import type { Kind } from "./kinds";
import type { Part } from "./Part";

/** Something to do during an event. */
export interface EventTask {
  id: number;
  /** What is counted, and how much of it is wanted. */
  type: number;
  count: number;
  /** The task begins anew each day. */
  isDaily: boolean;
  reward: string;
}

/** How far a player is with all of them. */
export interface TaskLog {
  counts: Counts;
  /** The tasks whose reward was claimed. */
  claimed: number[];
  /** How many were claimed altogether. */
  done: number;
  /** The last day on which the player was there. */
  day: number;
}

/** The tasks of an event, some for each day and some for its whole course. */
export class EventTasks {
  constructor(private readonly _list: (world: World) => readonly EventTask[]) {}

  /** What the kind of activity has that consists of these tasks. The first key of a line asks for so many claimed ones. */
  readonly kind: Partial<Kind<TaskLog>> = {
    start: () => ({ counts: {}, claimed: [], done: 0, day: 0 }),
    counts: (part, deed) => {
      const isNew = this.beginDay(part);
      if (deed.name === "dayPlayed") return isNew;
      const { counts } = part.kept;
      const done: Counts = {};
      countDeed(() => done, this._list(part.player.world), deed);
      for (const [task, count] of Object.entries(done)) counts[Number(task)] = (counts[Number(task)] ?? 0) + count;
      return isNew || Object.keys(done).length > 0;
    },
    progress: ({ kept }) => kept.done,
    // a day's tasks are over with the day
    takeRest: part => {
      const left = this.waiting(part).filter(({ isDaily }) => !isDaily);
      part.kept.done += left.length;
      return left.flatMap(({ reward }) => readPairs(reward));
    },
    dot: part => {
      this.beginDay(part);
      return this.waiting(part).length > 0;
    },
  };

  /** Begins a new day: its tasks are to be done again, and the player is there. False when it has begun before. */
  private beginDay({ player: { world }, kept }: Part<TaskLog>): boolean {
    if (kept.day === today()) return false;
    kept.day = today();
    const tasks = this._list(world);
    const daily = tasks.filter(({ isDaily }) => isDaily).map(({ id }) => id);
    for (const task of daily) delete kept.counts[task];
    kept.claimed = kept.claimed.filter(task => !daily.includes(task));
    countDeed(() => kept.counts, tasks, { name: "dayPlayed", count: 1 });
    return true;
  }

  /** Tasks that are done and not claimed. */
  private waiting(part: Part<TaskLog>): EventTask[] {
    const tasks = this._list(part.player.world);
    return tasks.filter(task => !part.kept.claimed.includes(task.id) && this.isReached(part, task));
  }

  private isReached({ player, kept }: Part<TaskLog>, task: EventTask): boolean {
    return progressOf(player, task, kept.counts) >= task.count;
  }

  /** How far the player is with each. */
  states(part: Part<TaskLog>): { id: number; count: number; isClaimed: boolean }[] {
    this.beginDay(part);
    const { player, kept } = part;
    return this._list(player.world).map(task => ({
      id: task.id,
      count: progressOf(player, task, kept.counts),
      isClaimed: kept.claimed.includes(task.id),
    }));
  }

  /** Marks a task as claimed; says why, where that can't be. */
  claim(part: Part<TaskLog>, id: number): "missing" | "claimed" | "unfinished" | undefined {
    this.beginDay(part);
    const task = this._list(part.player.world).find(task => task.id === id);
    if (!task) return "missing";
    if (part.kept.claimed.includes(id)) return "claimed";
    if (!this.isReached(part, task)) return "unfinished";
    part.kept.claimed.push(id);
    part.kept.done++;
    return undefined;
  }
}
