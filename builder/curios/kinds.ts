import { attributeIds } from "#client/gamePlay/rules/attributes";
import { noJob, RED } from "#client/gamePlay/rules/curios";
import { jobs } from "../heroes/words";
import { suits, type Thing } from "./things";

/** One kind of curio. */
export interface Kind extends Thing {
  /** The item that it comes as. */
  item: number;
  /** -1 for one of no camp. */
  camp: number;
  /** The attribute that it gives to its camp; 0 for none. */
  campAttribute: number;
  /** The attribute that it gives to its job; 0 for none. */
  jobAttribute: number;
}

const firstItem = 730_000;
const firstRed = 731_000;
const { ATK, MAX_HP, DEF, BLOCK, BHIT, BHIT_UP, HEAL_UP } = attributeIds;

/** The first letters of what belongs to a camp. */
const campLetters = ["炎", "沧", "岚", "霆", "幽", "曜", "墟"];
const ofSuit: Readonly<Record<number, number>> = { [suits.逐鹿]: ATK, [suits.延年]: MAX_HP, [suits.镇岳]: DEF };
const ofJob: Readonly<Record<number, number>> = {
  [jobs.坦克]: BLOCK,
  [jobs.战士]: BHIT,
  [jobs.法师]: BHIT_UP,
  [jobs.辅助]: HEAL_UP,
};
const commonOfJob: Readonly<Record<number, number>> = {
  [jobs.坦克]: DEF,
  [jobs.战士]: ATK,
  [jobs.法师]: ATK,
  [jobs.辅助]: MAX_HP,
};

/** What each cell of a red curio gives at its last level. */
const inCell: Readonly<Record<number, number>> = { [ATK]: 35, [MAX_HP]: 420, [DEF]: 17 };
/** What two cells of it gain of a percentage with each level. Players see tenths of a percent, which is 10. */
const TENTH = 10;
/** The same of others, as a share of it. */
const shares = [0.25, 0.35, 0.5, 0.7, 1];
/** Better ones can grow further. */
const lastLevels = [3, 4, 5, 6, 10];

export const levelsOf = ({ quality }: Thing): number[] =>
  Array.from({ length: lastLevels[quality] + 1 }, (_, level) => level);

export const cellsOf = ({ size: [width, height] }: Thing): number => width * height;

/** What a curio gives of an attribute. It begins with three tenths of its best, and each level is seen. */
export function valueAt(kind: Kind, attribute: number, level: number): number {
  if (!(attribute in inCell)) return (cellsOf(kind) / 2) * TENTH * (level + 1);
  const best = inCell[attribute] * cellsOf(kind) * shares[kind.quality];
  return Math.max(1, Math.round(0.3 * best)) + Math.max(level, Math.round(0.07 * best * level));
}

export const scoreAt = (kind: Kind, level: number): number =>
  Math.round(cellsOf(kind) * shares[kind.quality] * (60 + 14 * level));

/** Curios of one type serve for the same others. */
export const typeOf = (quality: number, shape: number): number => 10 * (quality + 1) + shape;

export const iconOf = ({ picture, quality }: Thing): string => `curio_${picture}_${quality}`;

const common = (thing: Thing): Kind => ({
  ...thing,
  item: firstItem + thing.id,
  camp: -1,
  campAttribute: 0,
  jobAttribute: commonOfJob[thing.job],
});

/** Each camp has one for each job; the smallest are for all jobs. */
const reds = (thing: Thing): Kind[] =>
  campLetters.flatMap((letter, camp) =>
    (thing.shape ? Object.values(jobs) : [noJob]).map(job => ({
      ...thing,
      name: `${letter}·${thing.name}`,
      item: firstRed + 100 * thing.id + 10 * camp + job,
      camp,
      job,
      campAttribute: ofSuit[thing.suit],
      jobAttribute: job === noJob ? 0 : ofJob[job],
    })),
  );

export const kindsOf = (things: readonly Thing[]): Kind[] =>
  things.flatMap(thing => (thing.quality === RED ? reds(thing) : [common(thing)]));
