// Fates: what a hero gains by those that he wears, which cells they fit, and how they grow.
import { column, int, pairs, type RowFrom, text } from "#client/game/resource/format/columns";
import { addUp, type Pair, readPairs } from "#client/game/resource/format/lists";
import { attributeIds } from "./attributes";
import { sumAttributes } from "./combatPower";

/** A fate at one of its levels. */
export const fateLevel = {
  fateID: int("运势id"),
  id: int("索引"),
  name: text("运势名称"),
  level: int("等级"),
  /** The effect that stands for the icon; empty for none. */
  eff: column("运势特效", cell => (cell === "0" ? "" : cell)),
  /** A hero wears one of each type. */
  type: int("运势类型"),
  /** The experience that this level takes. */
  upExp: int("升级经验"),
  /** All that its wearer gets. */
  attr: column("属性", cell => addUp(readPairs(cell))),
  /** The attributes that the fate has from the start, and those that have awoken. */
  attr3: pairs("基础属性"),
  attr4: pairs("激活属性"),
  /** The fate's worth as fodder, beside its own experience. */
  exp: int("基础经验"),
  desc: text("运势特效描述"),
  desc2: text("运势吞噬描述"),
  /** Fodder, which nobody wears. */
  isExpProp: int("是否经验道具"),
  /** Combat power that its attributes don't show. */
  exCP: int("额外战力"),
  /** The fate belongs to the immortal arts. */
  isFairy: int("是否为仙术运势"),
  /** The fate comes by fusion. */
  isRonghe: int("是否为双属性运势"),
};
export type FateLevel = RowFrom<typeof fateLevel>;

/** All levels of a fate, by level. */
export type FateLevels = { readonly [level: number]: FateLevel | undefined };

/** The cells from this one on come with the ascension; fairy fates act only there. */
export const firstFairyCell = 4;
export const lastFateLevel = 10;

/** Whether a fate acts in the cell where it is worn. */
export const actsIn = (cell: number, { isFairy }: FateLevel): boolean => cell >= firstFairyCell || !isFairy;

/** Whether a fate can be put into a cell. */
export const fitsCell = (cell: number, { isFairy, isExpProp }: FateLevel): boolean =>
  !isExpProp && cell >= firstFairyCell === Boolean(isFairy);

/** What these fates give to a hero, with the power that their attributes don't show. */
export function fateAttributes(acting: readonly FateLevel[]): Pair[] {
  const power = acting.reduce((sum, { exCP }) => sum + exCP, 0);
  const extra = power ? [{ type: attributeIds.BOUNS, value: power }] : [];
  return sumAttributes(...acting.map(({ attr }) => attr), extra);
}

/** The level that a fate has with so much experience, if it was at `level` before. */
export function levelWith(levels: FateLevels, level: number, experience: number): number {
  let reached = level;
  for (let next = levels[level + 1]; next && experience > next.upExp; next = levels[reached + 1]) reached++;
  return reached;
}

/** The level that a fused fate begins with; 0 when its parts have no experience. */
export const levelOfFused = (levels: FateLevels, experience: number): number =>
  experience
    ? Object.values(levels as Record<string, FateLevel>).reduce(
        (level, row) => (row.upExp <= experience ? row.level : level),
        0,
      )
    : 0;
