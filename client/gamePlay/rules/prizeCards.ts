// The cards among which a player hides a prize of his own: the columns of their table, which the client's row class is made
// of and the server reads it by.
import { column, int, pairs, type RowFrom, text } from "#client/game/resource/format/columns";
import { type Pair, readInts } from "#client/game/resource/format/lists";

/** So many cards lie on the board: one for each normal prize, and one for the big one. */
export const CARDS = 35;
/** The card that gets the big prize before all are shuffled. */
export const MIDDLE = 17;

/** A prize that players can choose, and how many of it there are for each of them. */
export interface BigPrize extends Pair {
  readonly limit: number;
}

export const cardRound = {
  index: int("序号"),
  /** Its number, from 1. */
  loop: int("轮次"),
  /** No item stands in two rounds: what is left of a prize is found by it. */
  bigRwds: column("可选大奖奖池", (cell): BigPrize[] =>
    cell.split("|").map(entry => {
      const [type, value, limit] = readInts(entry);
      return { type, value, limit };
    }),
  ),
  /** The first of them lie on the cards. */
  normalRwds: pairs("一般奖池"),
  /** The price for turning a card over, "702232_1". */
  costItem: text("单次翻牌消耗道具"),
};
export type CardRound = RowFrom<typeof cardRound>;
