// The map of the hero expedition: what its stages are, which ones are linked, and who may choose which difficulty.

/** Kinds of stages. */
export const stageKinds = {
  /** The player has passed its level by another stage. */
  ABANDONED: -1,
  START: 0,
  MOB: 1,
  ELITE: 2,
  SHOP: 3,
  FUNTAIN: 4,
  REVIVE: 5,
  TAVERN: 6,
  BOSS: 7,
  TREASURE: 8,
  PORTAL: 9,
} as const;

const foes: readonly number[] = [stageKinds.MOB, stageKinds.ELITE, stageKinds.BOSS];
export const isFoe = (kind: number): boolean => foes.includes(kind);

/** A stage is untouched, begun or finished. */
export const stageStates = { UNTOUCHED: 0, BEGUN: 1, FINISHED: 2 } as const;

/** So many levels ahead the player sees who waits there. */
export const SIGHT = 2;

/** A place in a level of `count` stages, from 0. */
export interface LevelPlace {
  index: number;
  count: number;
}

/** All levels have their middles in one line, so stages stand half a step apart where their numbers differ by one. */
const offsetOf = ({ index, count }: LevelPlace): number => index - (count - 1) / 2;

/** Whether a way leads from a stage to one of the next level: only to the nearest. */
export const leadsTo = (from: LevelPlace, to: LevelPlace): boolean => Math.abs(offsetOf(from) - offsetOf(to)) <= 0.5;

/** The player's level from which on each difficulty can be chosen. */
export const difficultyLevels: readonly number[] = [0, 80, 100];
