// What a hero has by himself: by his form, his level, his rank and the star tasks that are done. What he wears, and all
// that other features give him, is added to this list.
import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { attributeIds } from "./attributes";
import { type AttrValues, sumAttributes } from "./combatPower";
import type { HeroFamily, HeroForm, StarTask } from "./heroTables";

const { MAX_HP, ATK, DEF, SPEED, XS_ATK, XS_DEF, XS_POW } = attributeIds;

/** Higher levels don't make a hero any faster. */
const FASTEST_LEVEL = 450;
/** Factors of forms are hundred-thousandths, and so are the constants of growth. */
const UNIT = 100_000;

/** Attributes of the immortal arts grow only in forms that have a factor for them. */
const needFactor: readonly number[] = [XS_ATK, XS_DEF, XS_POW];

/** What every rank and every star-up gives to all heroes. */
export interface GrowthConstants {
  /** By this the growth is multiplied with each rank. */
  quaScale: AttrValues;
  quaFixed: AttrValues;
  starFixed: AttrValues;
}

/** Reads them; `constantOf` gives the value of a row of the table of constants. */
export function readGrowthConstants(constantOf: (row: number) => number): GrowthConstants {
  const read = (rows: AttrValues): AttrValues =>
    Object.fromEntries(Object.entries(rows).map(([type, row]) => [type, constantOf(row) / UNIT]));
  return {
    quaScale: read({ [ATK]: 120, [DEF]: 121, [MAX_HP]: 122, [SPEED]: 123, [XS_ATK]: 423, [XS_DEF]: 424 }),
    quaFixed: read({ [ATK]: 124, [DEF]: 125, [MAX_HP]: 126, [SPEED]: 127, [XS_ATK]: 425, [XS_DEF]: 426 }),
    starFixed: read({ [ATK]: 128, [DEF]: 129, [MAX_HP]: 130, [SPEED]: 131, [XS_ATK]: 427, [XS_DEF]: 428 }),
  };
}

/** What star tasks add: to the factors of the form, and to the hero as it is. */
export interface TaskAttributes {
  factors: readonly Pair[];
  fixed: readonly Pair[];
}

/** The sums over the tasks that a hero has done. */
export const taskAttributes = (done: readonly Pick<StarTask, "attr" | "fixAttr">[]): TaskAttributes => ({
  factors: sumAttributes(...done.map(({ attr }) => readPairs(attr))),
  fixed: sumAttributes(...done.map(({ fixAttr }) => readPairs(fixAttr))),
});

/** A hero as his record tells. */
export interface HeroGrade {
  lev: number;
  /** His rank. */
  insqua: number;
}

/** All attributes that a hero has by himself. */
export function baseAttributes(
  { lev, insqua }: HeroGrade,
  form: Pick<HeroForm, "attrs2" | "starFactors" | "starUp">,
  family: Pick<HeroFamily, "growth"> | undefined,
  tasks: TaskAttributes,
  { quaScale, quaFixed, starFixed }: GrowthConstants,
): Pair[] {
  const factors = new Map(
    sumAttributes(form.starFactors, tasks.factors).map(({ type, value }) => [type, value / UNIT]),
  );
  const growth = (family?.growth ?? []).map(({ type, value }) => {
    const levels = type === SPEED ? Math.min(lev, FASTEST_LEVEL) : lev;
    const factor = factors.get(type) ?? (needFactor.includes(type) ? 0 : 1);
    return { type, value: value * levels * (quaScale[type] ?? 1) ** insqua * factor };
  });
  const flat = Object.keys(quaFixed).map(Number);
  const flats = flat.map(type => ({ type, value: quaFixed[type] * insqua + starFixed[type] * form.starUp }));
  return sumAttributes(form.attrs2, tasks.fixed, growth, flats).filter(({ value }) => value !== 0);
}
