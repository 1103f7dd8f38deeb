// What heroes have by others: by the crystal, the sacred beast of their camp, their deputies, and elixirs. Values stay
// fractions here; screens round them.
import type { Pair } from "#client/game/resource/format/lists";
import { attributeIds } from "./attributes";
import { sumAttributes } from "./combatPower";
import type { BeastLevel, BeastRank, DeputyPower, DeputyStar } from "./companionTables";

const WHOLE = 10_000;

/** Every value more by so many ten-thousandths. */
export const raised = (attributes: readonly Pair[], rate: number): Pair[] =>
  attributes.map(({ type, value }) => ({ type, value: value + (value * rate) / WHOLE }));

// ---- sacred beasts

/** The rows of a beast's levels and ranks have this number. */
export const beastRow = (camp: number, step: number): number => camp * 1000 + step;

/** What a beast has by its level and the worships in it. */
export const worshipAttributes = (level: BeastLevel, worships: number): Pair[] =>
  sumAttributes(
    level.unitAttr.map(({ type, value }) => ({ type, value: value * worships })),
    level.totalAttr,
  );

/** What all heroes of its camp have by it. */
export function beastAttributes(level: BeastLevel, rank: BeastRank | undefined, worships: number): Pair[] {
  const boostOf = (type: number): number => rank?.perAttr.find(boost => boost.type === type)?.value ?? 0;
  const own = worshipAttributes(level, worships).map(({ type, value }) => ({
    type,
    value: value * (1 + boostOf(type) / WHOLE),
  }));
  return [...own, ...(rank?.fixAttr ?? [])];
}

// ---- deputies

/** Deputies have more stars than this, and fewer than whom they serve. */
export const commonStar = 4;

/** What a deputy is worth to others. */
export interface Deputy {
  power: number;
  /** His place, from 0. */
  place: number;
}

/** The rows for a family: by the deputy's stars, and for each bracket of his combat power. */
export const deputyStarRow = (family: number, star: number): number => family * 100 + star;
export const deputyPowerRows = (family: number): number[] => [0, 1, 2, 3].map(bracket => family * 10 + bracket);

const columns = ["fujiang1", "fujiang2", "fujiang3", "fujiang4"] as const;

/** What a deputy gives by his stars, and by his combat power. Whoever is above all brackets counts in the first. */
export function deputyAttributes(
  { power, place }: Deputy,
  star: DeputyStar | undefined,
  brackets: readonly DeputyPower[],
): { byStar: readonly Pair[]; byPower: readonly Pair[] } {
  const column = columns[place];
  const bracket = brackets.find(({ cp }) => cp >= power) ?? brackets[0];
  return { byStar: star?.[column] ?? [], byPower: bracket?.[column] ?? [] };
}

// ---- elixirs

/** Kinds of elixirs: attack, defence and life. */
export const elixirAttributes: readonly number[] = [attributeIds.ATK, attributeIds.DEF, attributeIds.MAX_HP];

/** The constants that tell what an elixir of each kind gives. */
export const elixirGainRows: readonly number[] = [393, 394, 395];

/** What somebody has by the elixirs that he has eaten. */
export const attributesOfElixirs = (
  eaten: readonly { itemid?: number; itemcount?: number }[],
  gains: readonly number[],
): Pair[] =>
  eaten.flatMap(({ itemid: kind = 0, itemcount = 0 }) =>
    elixirAttributes[kind] ? [{ type: elixirAttributes[kind], value: itemcount * gains[kind] }] : [],
  );
