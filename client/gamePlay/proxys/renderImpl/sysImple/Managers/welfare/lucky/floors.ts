import type { LuckyFloor } from "#client/gamePlay/rules/luckyBags";

/** A floor as the player has it. */
export interface Floor {
  readonly tpl: LuckyFloor;
  /** From 1. */
  readonly floor: number;
  /** How many floors he has opened. */
  readonly opened: number;
  /** The cards that the player has opened there. */
  readonly data?: netData.stDezhouData;
}

/** One of its bags. */
export interface Bag extends Floor {
  /** Its place on the floor, from 1. */
  readonly nPos: number;
  /** The bag was opened just now. */
  readonly isNew: boolean;
}
