import { CardCamp } from "../card/type/CardCamp";

/** What a stage of the gem dungeon asks of a line-up for its first star. */
export interface StageCondition {
  /** The condition as players read it; `con1Parm` stands in it. */
  showCon1: string;
  con1: number;
  con1Parm: number;
  con1Type: number;
  /** The star or level from which heroes count, where the condition is about these. */
  con1Least?: number;
}

interface Fighter {
  Camp: number;
  job: number;
  Star: number;
  Level: number;
}

const FIRST_JOB = 6;
const STAR = 13;
const LEVEL = 14;
/** Camps by the kind of condition; these have an order of their own. */
const camps = [CardCamp.WATER, CardCamp.FIRE, 2, 3, 4, 5];
const judges: readonly ((count: number, wanted: number) => boolean)[] = [
  (count, wanted) => count === wanted,
  (count, wanted) => count <= wanted,
  (count, wanted) => count >= wanted,
];

function counts({ Camp, job, Star }: Fighter, kind: number, least: number): boolean {
  if (kind < camps.length) return Camp === camps[kind];
  if (kind < FIRST_JOB + 4) return job === kind - FIRST_JOB;
  return kind === STAR && Star >= least;
}

/** Whether a line-up would earn the star. */
export function isMet(
  { con1, con1Parm, con1Type, con1Least = 0 }: StageCondition,
  heroes: readonly Fighter[],
): boolean {
  if (con1 === LEVEL) return heroes.every(({ Level }) => Level >= con1Least);
  return judges[con1Type]?.(heroes.filter(hero => counts(hero, con1, con1Least)).length, con1Parm) === true;
}
