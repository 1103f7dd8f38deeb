// How far a hero can grow: which star tasks are done, his highest level by star, rank and tasks, and how many levels one
// press of the button raises him.
import type { HeroLevel, StarTask } from "./heroTables";

/** The most levels that are raised at once. */
const AT_ONCE = 5;
/** From this star on a hero does his star tasks in their order, and only a trial leads him on. */
export const FIRST_REALM = 13;

/** The star tasks of a form, "0" for none: the first has the lowest bit of a hero's record. */
export const starTasksOf = (starUp: { task: string } | undefined): number[] =>
  !starUp || starUp.task === "0" ? [] : starUp.task.split("|").map(Number);

/** The entries of a list whose bits are set. */
export const doneOf = <T>(list: readonly T[], bits: number): T[] =>
  list.filter((_, index) => Math.floor(bits / 2 ** index) % 2 === 1);

/** So many levels the star tasks open that a hero has done. */
export const levelsOfTasks = (done: readonly Pick<StarTask, "levMax">[]): number =>
  done.reduce((levels, { levMax }) => levels + (Number.parseInt(levMax, 10) || 0), 0);

/** The highest level that a rank opens to heroes of a star; 0 when it opens none. What star tasks open is added to it. */
export function levelCap(levels: readonly HeroLevel[], rank: number, star: number): number {
  return levels.reduce((cap, row) => (row.insqua === rank && row.star <= star ? Math.max(cap, row.id) : cap), 0);
}

/**
 * The highest level that a hero can reach as he is, with the levels that his star tasks have opened. Who was turned back to
 * a lower star keeps his rank, although no level of that star asks for it.
 */
export function levelLimit(
  levels: readonly HeroLevel[],
  { rank, star }: { rank: number; star: number },
  done: readonly Pick<StarTask, "levMax">[],
): number {
  const open = levels.filter(row => row.insqua <= rank && row.star <= star);
  return Math.max(0, ...open.map(({ id }) => id)) + levelsOfTasks(done);
}

/** Whether a hero's star and rank are enough for a level. */
export const canReach = (level: HeroLevel, star: number, rank: number): boolean =>
  level.star <= star + level.task && level.insqua <= rank;

/** Levels that are raised together: how many, and what they cost of the two currencies that each level takes. */
export interface Raise {
  time: number;
  sum1: number;
  sum2: number;
}

/**
 * What the level-up button does next: as many levels as the cap allows and the purse holds, at most five; nothing when not
 * even one.
 */
export function nextRaise(
  levels: readonly HeroLevel[],
  lev: number,
  cap: number,
  purse: (currency: number) => number,
): Raise | undefined {
  const raise: Raise = { time: 0, sum1: 0, sum2: 0 };
  const next = levels.filter(({ id }) => id > lev && id <= Math.min(cap, lev + AT_ONCE)).sort((a, b) => a.id - b.id);
  for (const { id, cost2 } of next) {
    const [first, second] = cost2;
    const sum1 = raise.sum1 + first.value;
    const sum2 = raise.sum2 + second.value;
    const isNext = id === lev + raise.time + 1;
    if (!isNext || sum1 > purse(first.type) || sum2 > purse(second.type)) break;
    Object.assign(raise, { time: raise.time + 1, sum1, sum2 });
  }
  return raise.time ? raise : undefined;
}
