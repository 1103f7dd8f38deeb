// The dreamland: its tables, who stands on a floor, and what waits there.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";
import { type Pair, readPairs } from "#client/game/resource/format/lists";

/** So many places lie in the area of each guard. */
export const PLACES_EACH = 5;

export const dreamFloor = {
  id: int("层数"),
  /** The guards: "monster_order|...". */
  subInfo: text("精英配置"),
  bossID: int("boss配置"),
  /** The frames of the guards in their order, and that of the boss. */
  borderRes: text("边框显示"),
};

/** The guards of a floor in their order: the type is the monster. */
export const guardsOf = ({ subInfo }: Pick<RowFrom<typeof dreamFloor>, "subInfo">): Pair[] =>
  readPairs(subInfo).sort((one, other) => one.value - other.value);

/** What can wait at a place. */
export const encounters = {
  NONE: 1,
  PICK: 2,
  SHOP: 3,
  HEAL_POT: 4,
  EXPEL_POT: 5,
  QUESTION: 6,
  MYTH_EVENT: 7,
  BOX: 8,
  GAME: 9,
  KEY: 10,
} as const;

/** What the rows of the choices are for. */
export const choiceKinds = { QUESTION: 1, MYTH_EVENT: 2, BOX: 3, GAME: 4 } as const;

/** An answer, a way to meet somebody, something in a box, or a stake. */
export const dreamChoice = {
  id: int("索引"),
  /** One of `choiceKinds`. */
  type: int("类型"),
  /** The question or encounter to which it belongs. */
  group: int("问题编号"),
  /** By this number the client names it. */
  index: int("选项"),
  port: text("半身像资源"),
  quest: text("题目显示"),
  answer: text("选项显示"),
  /** "currency_amount", "0" for none. */
  cost: text("选项消耗"),
  right: int("是否正确"),
  /** What comes back of a stake after a victory, a defeat and a draw. */
  rate: text("倍率"),
  rwdInfo: text("奖励道具"),
  /** The status that the party gets, 0 for none. */
  getBuff: int("奖励buff"),
  /** The client says it when this is chosen; "0" for nothing. */
  tipMsg: text("事件飘字"),
};

export const killTarget = {
  id: int("序号"),
  reqNum: int("需求数量"),
  desc: text("描述文字"),
  rwdInfo: text("奖励内容"),
};

/** Whether a target is claimed; the first one has the second bit. */
export const isTargetClaimed = (bits: number, place: number): boolean => (bits & (2 << place)) !== 0;

/** The items by which potions and keys are shown; nobody has them in his bag. */
export const dreamItems = { HEAL: 207001, EXPEL: 207002, KEY: 702229 } as const;
