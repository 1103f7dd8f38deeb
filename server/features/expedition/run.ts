import { leadsTo, stageKinds } from "#client/gamePlay/rules/expedition";
import { Dice } from "#server/battle/dice";
import { draw, type Hero, type Player, type Row, record, roll, seconds, startOf, today } from "#server/feature";
import type { Companion } from "../parties";

/** The kind of its battles. */
export const BATTLE = 7;

/** An expedition ends at midnight, when so many days have begun. */
const days = 2;

/** A stage where something is still to be done. */
interface Begun {
  index: number;
  /** The rare items of which the player may take one. */
  offer: number[];
  /** Goods of the shop that he has bought, by their places. */
  bought: number[];
}

/** How far a player has come. */
export interface Run {
  /** 1 to 3; 0 until he chooses one, and with that begins. */
  difficulty: number;
  /** The end of the run, in seconds. */
  ends: number;
  /** All chance on the way comes from it. */
  seed: number;
  /** The combat power of his best heroes when he set out; his foes are as strong as that lets expect. */
  power: number;
  floor: number;
  /** The kinds of the stages on this floor, level by level. */
  levels: number[][];
  /** The stage of each level on which he has been; he stands on the last. */
  way: number[];
  begun?: Begun;
  rareItems: number[];
  /** What is left of his heroes, as parts of their whole lives; the others are as fresh as ever. */
  lives: Record<number, number>;
  hired: Companion[];
}

const nowhere = (): Run => ({
  difficulty: 0,
  ends: 0,
  seed: 0,
  power: 0,
  floor: 1,
  levels: [],
  way: [],
  begun: undefined,
  rareItems: [],
  lives: {},
  hired: [],
});

const kept = record("expedition", () => ({ run: nowhere() }));

/** The player's expedition; one whose time is over has ended. */
export function runOf(player: Player): Run {
  const record = kept.of(player);
  if (record.run.difficulty && record.run.ends <= seconds()) record.run = nowhere();
  return record.run;
}

export function begin(player: Player, difficulty: number, power: number): Run {
  const run = Object.assign(kept.of(player), { run: nowhere() }).run;
  Object.assign(run, { difficulty, power, ends: startOf(today() + days), seed: roll(2 ** 31) });
  enterFloor(player, run, 1);
  return run;
}

/** When the next expedition can begin. */
export const endOf = ({ difficulty, ends }: Run): number => (difficulty ? ends : startOf(today() + days));

// ---- the map

/** The row of a level; nothing behind the last one. */
export const rowOf = ({ world }: Player, { difficulty, floor }: Run, level: number): Row | undefined =>
  world.tables.get("mydb_Expedition_tbl").find(difficulty * 1000 + floor * 100 + level);

const hasNextFloor = (player: Player, run: Run): boolean =>
  rowOf(player, { ...run, floor: run.floor + 1 }, 1) !== undefined;

/** The chance that belongs to a stage: it brings the same however often somebody looks. */
export const diceOf = ({ seed, floor }: Run, level = 0, index = 0): Dice =>
  new Dice(seed + floor * 10_007 + level * 101 + index);

export function enterFloor(player: Player, run: Run, floor: number): void {
  Object.assign(run, { floor, levels: [], way: [0], begun: undefined });
  const rows: Row[] = [];
  for (let row = rowOf(player, run, 1); row; row = rowOf(player, run, rows.length + 1)) rows.push(row);
  run.levels = drawLevels(rows, diceOf(run));
}

/** Levels that stand alone: the start, and at the end whoever guards the way on and what lies behind him. */
const isAlone = (level: number, count: number): boolean => level === 0 || level >= count - 2;

/**
 * Draws a floor. From level to level the number of stages changes by one at most, so that there is a way from each stage to
 * the next level.
 */
function drawLevels(rows: readonly Row[], dice: Dice): number[][] {
  let count = 1;
  return rows.map((row, level) => {
    const isLast = isAlone(level + 1, rows.length);
    count = isAlone(level, rows.length) ? 1 : count === 1 || isLast ? 2 : dice.happens(0.6) ? 3 : 2;
    const kinds = row.pairs("关卡信息");
    return Array.from({ length: count }, () => draw(kinds, ({ value }) => value, dice.source).type);
  });
}

/** The level on which the player stands, from 1. */
export const levelOf = ({ way }: Run): number => way.length;

export const kindAt = (run: Run, level: number, index: number): number | undefined => run.levels[level - 1]?.[index];

export function canMove({ levels, way }: Run, level: number, index: number): boolean {
  if (level !== way.length + 1) return false;
  const from = { index: way[way.length - 1], count: levels[way.length - 1].length };
  return leadsTo(from, { index, count: levels[level - 1].length });
}

/** The stage is done: the player stands there, and the others of its level are out of reach. */
export function finish(player: Player, run: Run, index: number): void {
  run.way.push(index);
  run.begun = undefined;
  player.did("expedition");
}

/** Whether the next foe is the last of all: what he leaves is of no use any more. */
export const isLastFoe = (player: Player, run: Run): boolean =>
  levelOf(run) + 2 === run.levels.length && !hasNextFloor(player, run);

export const isCleared = (run: Run): boolean => levelOf(run) === run.levels.length;
export const isAtPortal = (run: Run): boolean => kindAt(run, levelOf(run) + 1, 0) === stageKinds.PORTAL;

// ---- the heroes

export const lifeOf = ({ lives }: Run, { cardonlyid }: Hero): number => lives[cardonlyid] ?? 1;

/** Changes what is left of everybody who has fought or was hired. */
export function changeLives(run: Run, change: (life: number) => number): void {
  for (const [id, life] of Object.entries(run.lives)) run.lives[Number(id)] = change(life);
  for (const companion of run.hired) companion.life = change(companion.life);
}

/** Whether somebody who is still with the player waits to be revived. */
export const hasFallen = ({ heroes }: Player, run: Run): boolean =>
  heroes.all.some(hero => !lifeOf(run, hero)) || run.hired.some(({ life }) => !life);
