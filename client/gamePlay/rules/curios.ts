// Curios: what their tables say, how they lie on a hero's grid, and what he gains by them.
import { column, int, ints, pairs, type RowFrom, text } from "#client/game/resource/format/columns";
import type { Pair } from "#client/game/resource/format/lists";
import { type SkillLevel, sumAttributes } from "./combatPower";

/** An attribute for heroes of a camp or of a job; -1 stands for all of them. */
export interface Gain extends Pair {
  for: number;
}

const gains = (heading: string) =>
  column(heading, (cell): Gain[] =>
    !cell || cell === "0"
      ? []
      : cell.split("|").map(entry => {
          const [whom, type, value] = entry.split("_").map(Number);
          return { for: whom, type, value };
        }),
  );
/** Whom the first of them is for; -1 where there is none. */
const first = (heading: string) => column(heading, cell => (!cell || cell === "0" ? -1 : Number.parseInt(cell, 10)));
const sizeAt = (place: number) => column("古董宽高", cell => Number(cell?.split("_")[place]));

export const curioKind = {
  id: int("古董ID"),
  name: text("古董名称"),
  quality: int("品质"),
  size: ints("古董宽高"),
  suitID: int("套装ID"),
  suitName: text("套装名称"),
  resID: text("古董大图标"),
  gridType: int("占用格子类型"),
  /** So many of a kind one hero carries at most. */
  equipMax: int("装备上限"),
  /** Its width in cells. */
  row: sizeAt(0),
  /** Its height in cells. */
  col: sizeAt(1),
};
export type CurioKind = RowFrom<typeof curioKind>;

/** A curio at one of its levels. What a level costs stands in its own row. */
export const curioLevel = {
  cid: int("古董ID"),
  id: int("索引"),
  lev: int("强化等级"),
  /** Curios of one type serve as material for the same others. */
  type: int("类型"),
  costItem: text("消耗道具"),
  costCoin: text("消耗资源"),
  backItem: text("重置返还"),
  attrCamp: text("阵营属性"),
  attrJob: text("职业属性"),
  itemBack: text("分解返还物品"),
  rank: int("评分"),
  rollCost1: text("洗炼消耗道具"),
  rollCost2: text("洗炼消耗资源"),
  lockCost1: text("锁定增加道具消耗"),
  lockCost2: text("锁定增加资源消耗"),
  lockCost11: text("锁定增加道具消耗1"),
  lockCost21: text("锁定增加资源消耗1"),
  /** The type and number of the curios that it takes; "0" for none. */
  chipCost: text("消耗古董"),
  /** The item that stands for any of them. */
  commonChip: int("消耗古董2"),
  camp: first("阵营属性"),
  job: first("职业属性"),
  campGains: gains("阵营属性"),
  jobGains: gains("职业属性"),
};
export type CurioLevel = RowFrom<typeof curioLevel>;

/** What so many curios of a suit bring. */
export const curioSuit = {
  id: int("索引"),
  suitID: int("套装ID"),
  needNum: int("需要古董数量"),
  skill: text("套装技能"),
};
export type CurioSuit = RowFrom<typeof curioSuit>;

/** A place in the cabinet. */
export const curioSlot = {
  id: int("索引"),
  collectID: int("收藏槽ID"),
  attr: text("属性加成"),
  desc: text("开启描述"),
  param1: int("参数1"),
  param2: int("参数2"),
  gains: pairs("属性加成"),
};
export type CurioSlot = RowFrom<typeof curioSlot>;

/** What a re-roll can bring, by its type. */
export const curioRoll = {
  id: int("索引"),
  type: int("类型"),
  camp: int("阵营"),
  job: int("职业"),
  chipID: int("古董id"),
  campAttr: int("阵营属性"),
  jobAttr: int("职业属性"),
};
export type CurioRoll = RowFrom<typeof curioRoll>;

/** The quality from which on curios stand in the cabinet. */
export const RED = 4;
/** The job of curios that are for all jobs. */
export const noJob = 4;
/** The most curios that are placed at once. */
export const mostAtOnce = 20;

// ---- the grid

export const grid = { columns: 7, rows: 5 } as const;

/** A rectangle of cells. */
export interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** The taken cells: a number for each row, with a bit for each column. */
export type Masks = number[];

const bitsOf = ({ x, width }: Area): number => ((1 << width) - 1) << x;
const isInGrid = ({ x, y, width, height }: Area): boolean =>
  x >= 0 && y >= 0 && x + width <= grid.columns && y + height <= grid.rows;

/** Whether an area lies within the grid and is free. */
export const hasRoom = (masks: Masks, area: Area): boolean =>
  isInGrid(area) && masks.slice(area.y, area.y + area.height).every(row => !(row & bitsOf(area)));

export function occupy(masks: Masks, area: Area): void {
  for (let y = area.y; y < area.y + area.height; y++) masks[y] |= bitsOf(area);
}

export function masksOf(areas: readonly Area[]): Masks {
  const masks: Masks = new Array(grid.rows).fill(0);
  for (const area of areas) if (isInGrid(area)) occupy(masks, area);
  return masks;
}

// ---- what heroes gain

const worksFor = (list: readonly Gain[], one: number): readonly Gain[] =>
  list.filter(gain => gain.for === -1 || gain.for === one);

/** What the curios on his grid give to a hero of a camp and job. */
export const curioAttributes = (levels: readonly CurioLevel[], { camp, job }: { camp: number; job: number }): Pair[] =>
  sumAttributes(...levels.flatMap(({ campGains, jobGains }) => [worksFor(campGains, camp), worksFor(jobGains, job)]));

/** How many curios there are of each suit. */
export function countSuits(kinds: readonly CurioKind[]): Map<number, number> {
  const counts = new Map<number, number>();
  for (const { suitID } of kinds) if (suitID) counts.set(suitID, (counts.get(suitID) ?? 0) + 1);
  return counts;
}

/** The skill of the highest tier that each suit has reached. */
export const suitSkills = (kinds: readonly CurioKind[], suits: readonly CurioSuit[]): SkillLevel[] =>
  [...countSuits(kinds)].flatMap(([suit, count]) => {
    const tier = suits.findLast(({ suitID, needNum }) => suitID === suit && needNum <= count);
    return tier ? [skillOf(tier)] : [];
  });

export function skillOf({ skill }: CurioSuit): SkillLevel {
  const [id, level] = skill.split("_").map(Number);
  return { id, level };
}

/** What counts toward the places of a cabinet: a curio on the grid of the same hero. */
export interface CarriedCurio {
  level: number;
  type: number;
  quality: number;
}

/** Whether a hero has opened a place of his cabinet with what he carries. */
export function isSlotOpen({ param1, param2 }: CurioSlot, carried: readonly CarriedCurio[]): boolean {
  if (param1 === -1) return carried.reduce((sum, { level }) => sum + level, 0) >= param2;
  const sums = new Map<number, number>();
  for (const { type, level, quality } of carried) if (quality >= RED) sums.set(type, (sums.get(type) ?? 0) + level);
  const best = [...sums.values()].sort((a, b) => b - a);
  return Array.from({ length: param1 }, (_, place) => best[place] ?? -1).every(sum => sum >= param2);
}
