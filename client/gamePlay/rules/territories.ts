// What territories earn: the client shows it, the server pays it.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";
import { type Pair, readPairs } from "#client/game/resource/format/lists";

/** The area of the player's own territory. All others are maps with cells that players take from each other. */
export const OWN = 1;
/** The line-up that takes cells. */
export const RAID = 3;

/** A level of the player's own territory. */
export const ownColumns = {
  level: int("领地等级"),
  /** Currencies a minute. */
  src: text("挂机资源结算"),
  /** What may be found there. */
  item: text("前端道具奖励"),
  /** The cell earns for so many seconds at most. */
  max: int("挂机时间上限"),
  /** What it takes to reach this level. */
  cost: text("升级消耗资源"),
  /** Items, each with two factors: their product is how many ten thousandths of it come in a minute. */
  item1: text("期望挂机道具奖励"),
};

/** A cell of an area. */
export const cellColumns = {
  index: int("领地编号"),
  type: int("领域编号"),
  pos: int("领地位置"),
  insid: int("副本编号"),
  name: text("领地名称"),
  icon: text("怪物形象"),
  monName: text("怪物名称"),
  cp: int("怪物战力"),
  src: text("前端资源结算"),
  item: text("前端道具奖励"),
  max: int("挂机时间上限"),
  item1: text("期望挂机道具奖励"),
};
export type CellRow = RowFrom<typeof cellColumns>;

/** What says how much a territory earns. */
export type Earner = Pick<CellRow, "src" | "item1" | "max">;

const inMinute = 60;
const whole = 10_000;

const cut = (things: readonly Pair[], times: number): Pair[] =>
  things.map(({ type, value }) => ({ type, value: Math.floor(value * times) })).filter(({ value }) => value > 0);

/** For how many minutes a territory has earned that is held for so many seconds. */
export const minutesOf = ({ max }: Pick<Earner, "max">, seconds: number): number =>
  Math.max(0, Math.floor(Math.min(seconds, max) / inMinute));

/** The currencies of so many minutes; of a part of a minute when they are shared. */
export const settled = ({ src }: Pick<Earner, "src">, minutes = 1): Pair[] => cut(readPairs(src), minutes);

/** The items that have come in so many seconds. */
export function expected({ item1, max }: Earner, seconds: number): Pair[] {
  const minutes = minutesOf({ max }, seconds);
  const parts = item1.split("|").map(part => part.split("_").map(Number));
  return parts
    .map(([type, one, other]) => ({ type, value: Math.floor((minutes * one * other) / whole) }))
    .filter(({ value }) => value > 0);
}

/** What somebody has found is his whole; a robber takes a part of each kind. */
export interface Harvest {
  /** Since how many seconds it grows. */
  seconds: number;
  /** For how many minutes it was settled. */
  minutes: number;
  finds: readonly Pair[];
}

/** All that lies in a territory. */
export const harvestOf = (row: Earner, { seconds, minutes, finds }: Harvest): Pair[] => [
  ...settled(row, minutes),
  ...expected(row, seconds),
  ...finds,
];

/** What a robber takes of it, when his part is that many ten thousandths. */
export function lootOf(row: Earner, { seconds, minutes, finds }: Harvest, part: number): Pair[] {
  const share = part / whole;
  return [...cut(finds, share), ...cut(expected(row, seconds), share), ...settled(row, minutes * share)];
}
