// The board on which players walk by the dice: its columns, which the client's row classes are made of and the server reads
// them by, and what both know of it.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";

/** What happens on a cell. */
export const AdventureEvents = { NONE: 0, SHOP: 1, FIGHT: 2, REDPACK: 3, BOX: 4, DICE: 5 } as const;

export const CELLS = 26;
/** The item that is thrown. */
export const DICE = 400_072;

export const boardCell = {
  id: int("格子序号"),
  /** What can happen there. */
  event: int("事件"),
  /** "0" where nothing ever does. */
  img: text("事件图标"),
  desc: text("说明"),
  /** What it brings. */
  preview: text("奖励预览"),
};
export type BoardCell = RowFrom<typeof boardCell>;

export const lapReward = {
  /** So many laps earn it. */
  id: int("圈数"),
  reward: text("奖励"),
};
export type LapReward = RowFrom<typeof lapReward>;

/** Somebody who stands in the way. */
export const boardFoe = {
  id: int("索引"),
  score: int("战力"),
  copyid: int("副本id"),
  reward: text("奖励"),
};
export type BoardFoe = RowFrom<typeof boardFoe>;

/** How far it is from one cell to another, always forwards. */
export const stepsBetween = (from: number, to: number): number => (to - from + CELLS) % CELLS;
