// Gems in equipment: their kinds, which of them go together, and what comes of a whole bag that is merged at once.
import { int, ints, pairs, type RowFrom, text, texts } from "#client/game/resource/format/columns";

/** A gem of a line at a level. Its id is also that of its item, and those of a line follow each other by level. */
export const gemKind = {
  id: int("宝石ID"),
  name: text("宝石名称"),
  icon: text("宝石图标"),
  eff: text("宝石特效"),
  typeName: text("宝石类型"),
  lev: int("宝石等级"),
  /** The slot whose piece can hold it. */
  pos: int("装备部位"),
  /** The gem after the next breakthrough. */
  upId: int("升级后宝石ID"),
  /** The refined gem that it can become; 0 for none. */
  refineId: int("神炼后宝石ID"),
  isRefine: int("是否神炼宝石"),
  attr: pairs("属性"),
  score: int("评分"),
  /** A currency and an amount: what merging or breaking it through costs. */
  upSrcCost: ints("升级消耗资源"),
  /** The gems that can be merged with it, or used up for its breakthrough. */
  upItemCost: texts("升级消耗宝石", "|"),
  /** An item and a count. */
  refineCost: ints("神炼消耗道具"),
  meltItem: pairs("分解返还道具"),
  recastGem: pairs("重铸返还宝石"),
  recastItem: pairs("重铸返还道具"),
  dwBaseId: int("道具ID"),
  isMax: int("是否满级"),
  canBreak: int("是否可突破"),
  canCom: int("是否可一键合成"),
  /** Gems of one such kind are merged with each other when the whole bag is; 0 for those that stay. */
  comType: int("一键合成宝石类型"),
  /** What three of them are merged into; 0 when they break through instead. */
  showID: int("升级预览宝石ID"),
  specialAttr: pairs("特殊属性"),
  skill: pairs("技能"),
};
export type GemKind = RowFrom<typeof gemKind>;

/** So many gems become one of the next level. */
export const merged = 3;

/** What one level brings when a whole bag is merged. */
export interface MergeStep {
  /** The level of the new gems. */
  lev: number;
  /** How many gems of this step stay; the others are merged on. */
  count: number;
  gold: number;
}

export interface MergePlan {
  steps: MergeStep[];
  /** How many gems of the bag are used up, by level. */
  used: ReadonlyMap<number, number>;
}

/** Merges all gems of a kind up to the last level. New gems are merged on before those that were there. */
export function planMerges(
  owned: ReadonlyMap<number, number>,
  top: number,
  priceOf: (level: number) => number,
): MergePlan {
  const steps: MergeStep[] = [];
  const used = new Map<number, number>();
  let made = 0;
  for (let level = 0; level <= top; level++) {
    const old = owned.get(level) ?? 0;
    const all = old + made;
    const next = level < top ? Math.floor(all / merged) : 0;
    const left = all - merged * next;
    const last = steps.at(-1);
    const kept = level === top ? old : Math.min(left, old);
    if (made && last) last.count = left - kept;
    if (old > kept) used.set(level, old - kept);
    if (next) steps.push({ lev: level + 1, count: 0, gold: next * priceOf(level) });
    made = next;
  }
  return { steps, used };
}

/** All lines end at the same level. */
export const topLevel = (rows: readonly Pick<GemKind, "pos" | "isMax" | "lev">[]): number =>
  rows.find(({ pos, isMax }) => pos === 1 && isMax)?.lev ?? 0;
