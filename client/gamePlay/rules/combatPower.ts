// From lists of attributes to combat power: how lists are added up, what percentages do to their base, which attributes
// serve a hero of a camp, and what a hero is worth in the end. The same list may name an attribute several times.
import type { Pair } from "#client/game/resource/format/lists";
import { attributesById } from "./attributes";
import { camps } from "./camps";

/** Values by attribute. */
export type AttrValues = Readonly<Record<number, number>>;

const WHOLE = 10_000;
/** The attributes of each place in a line-up have numbers of their own, a thousand apart. */
const PLACE = 1000;

/** Attributes that raise their base by at least 1, whatever they say. */
const alwaysRaise = [4, 5, 6];
/** Their percentages count for combat power only beside the creature's own totals. */
const basePercentages = [4, 5, 6, 7];
/** The first attributes of the elemental blocks that belong to one camp each. */
const campBlocks = [101, 85, 73];
const campsInBlock = 6;
const firstElemental = 73;

const raising = [...attributesById.values()].filter(({ raises }) => raises !== undefined);

/** Adds lists up: one entry an attribute, in the order in which they come. */
export function sumAttributes(...lists: readonly (readonly Pair[])[]): Pair[] {
  const sums = new Map<number, number>();
  for (const list of lists) for (const { type, value } of list) sums.set(type, (sums.get(type) ?? 0) + value);
  return [...sums].map(([type, value]) => ({ type, value }));
}

/** One entry an attribute, in rising order, with the percentages worked into what they raise. */
export function foldAttributes<T extends Pair>(list: readonly T[], keepPercentages = false): T[] {
  const byType = new Map(list.map(attr => [attr.type, { ...attr }]));
  for (const { id, raises } of raising) {
    const bonus = byType.get(id);
    if (!bonus) continue;
    const base = byType.get(raises!);
    if (base?.value) base.value += gain(id, bonus.value, base.value);
    if (!keepPercentages) byType.delete(id);
  }
  return [...byType.values()].filter(({ value }) => value).sort((a, b) => a.type - b.type);
}

/** What a percentage adds to its base: at least 1, and at most 1 for those that can weaken. */
function gain(id: number, percentage: number, base: number): number {
  const amount = (base * percentage) / WHOLE;
  return percentage > 0 || alwaysRaise.includes(id) ? Math.max(1, amount) : Math.min(1, amount);
}

/** The camp whose attacks or resistance an elemental attribute is about; -1 for those that serve all. */
export function campOf(attribute: number): number {
  const block = campBlocks.find(first => attribute >= first && attribute < first + campsInBlock);
  return block === undefined ? -1 : attribute - block;
}

/** Whether an attribute is of use to a hero of the camp. */
export function serves(attribute: number, camp: number): boolean {
  const own = campOf(attribute);
  return attribute < firstElemental || own === -1 || own === camp || camp === camps.CHAOS;
}

/** The combat power of one attribute; `totals` are the creature's own. */
export function powerOf(attribute: number, value: number, totals: AttrValues = {}): number {
  const type = Math.trunc(attribute) % PLACE;
  const { rate = 0, raises = 0 } = attributesById.get(type) ?? {};
  if (!basePercentages.includes(type)) return value * rate;
  // the total holds the whole bonus already
  const bare = (totals[raises] ?? 0) / (1 + (totals[type] ?? 0) / WHOLE);
  return powerOf(raises, (bare * value) / WHOLE);
}

/** The combat power of attributes whose percentages are folded in. */
export const attributePower = (folded: readonly Pair[]): number =>
  Math.round(folded.reduce((total, { type, value }) => total + powerOf(type, value), 0));

/** A skill at a level. */
export interface SkillLevel {
  id: number;
  level: number;
}

/** Skills that add combat power of their own: one that comes from several sides counts once, at its highest level. */
export function strongestSkills(skills: readonly SkillLevel[]): SkillLevel[] {
  const levels = new Map<number, number>();
  for (const { id, level } of skills) if (id) levels.set(id, Math.max(level, levels.get(id) ?? level));
  return [...levels].map(([id, level]) => ({ id, level }));
}

/** What decides a hero's combat power. */
export interface HeroStrength {
  /** Everything that he has, as it is added up: not folded yet. */
  attributes: readonly Pair[];
  camp: number;
  /** What his skills add. */
  skillPower: number;
}

/** The combat power that a hero shows. */
export function heroPower({ attributes, camp, skillPower }: HeroStrength): number {
  const useful = foldAttributes(attributes).filter(({ type }) => serves(type, camp));
  return Math.round(attributePower(useful) + skillPower);
}

/** His combat power in a line-up whose formation array gives his place these attributes; nothing without an array. */
export function powerInLineUp(hero: HeroStrength, placeAttributes?: readonly Pair[]): number {
  if (!placeAttributes) return heroPower(hero);
  return attributePower(foldAttributes(sumAttributes(hero.attributes, placeAttributes))) + hero.skillPower;
}
