// Inscriptions: the places of a page, and what a page gives to its heroes.
import { int, pairs, type RowFrom, text } from "#client/game/resource/format/columns";
import type { Pair } from "#client/game/resource/format/lists";
import { type SkillLevel, sumAttributes } from "./combatPower";

/** An inscription at one of its levels. */
export const inscription = {
  id: int("索引"),
  gid: int("铭文id"),
  /** The row of the next level, 0 for the last. */
  gid2: int("下级id"),
  name: text("名称"),
  lev: int("等级"),
  /** Which places it fits. */
  type: int("类型"),
  /** Its kind within its type. */
  subType: int("子类型"),
  attr: pairs("属性"),
  /** Only the great works have some. */
  skill: pairs("技能"),
  costItem: pairs("升级消耗道具"),
  costCoin: pairs("升级消耗资源"),
  resolve: pairs("分解获得"),
  /** How many of its kind a page takes. */
  takeNum: int("穿戴数量"),
  rank: int("评分"),
  icon: text("图标"),
};
export type Inscription = RowFrom<typeof inscription>;

/** The place of the great work, and the first of those that are opened page by page. */
export const corePlace = 12;
export const firstExtraPlace = 16;
export const placesOnPage = 19;

/** The type of inscriptions that a place takes. */
export const typeOfPlace = (place: number): number =>
  place <= corePlace ? Math.floor(place / 4) + 1 : place >= firstExtraPlace ? place - 15 : 5;

/** Whether a page takes an inscription besides the others on it: of a kind it has only so many. */
export const hasRoomFor = ({ type, subType, takeNum }: Inscription, others: readonly Inscription[]): boolean =>
  others.filter(other => other.type === type && other.subType === subType).length < takeNum;

/** What the inscriptions of a page give together. */
export const pageAttributes = (page: readonly Inscription[]): Pair[] => sumAttributes(...page.map(({ attr }) => attr));

/** The skills that a page gives: those of a great work wait until what stands before it has so many levels together. */
export function pageSkills(page: readonly Inscription[], levelsNeeded: number): SkillLevel[] {
  const skills: SkillLevel[] = [];
  let levels = 0;
  for (const { skill, lev } of page) {
    if (!skill.length) levels += lev;
    else if (levels >= levelsNeeded) skills.push(...skill.map(({ type: id, value: level }) => ({ id, level })));
  }
  return skills;
}
