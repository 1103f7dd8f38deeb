// The columns of the festival raffle's table, which the client's row class is made of and the server reads it by.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";
import { type BagPrize, readPrizes } from "./luckyBags";

/** A pool of the raffle. Its prizes stand by classes, each with its chance in ten-thousandths. */
export const rafflePool = {
  index: int("序号"),
  type: int("类型"),
  firstPrize: text("一等奖展示"),
  secondPrize: text("二等奖展示"),
  thirdPrize: text("三等奖展示"),
  normalPrize: text("普通奖励展示"),
  /** How many can be drawn at once. */
  cardZSNum: int("一次性最大开奖数量"),
  /** What each draw costs, as "702051_1". */
  item: text("单次开奖消耗"),
};
export type RafflePool = RowFrom<typeof rafflePool>;

/** The prizes of a pool, class by class, the first one first. */
export const prizesOf = ({ firstPrize, secondPrize, thirdPrize, normalPrize }: RafflePool): BagPrize[][] =>
  [firstPrize, secondPrize, thirdPrize, normalPrize].map(rwdPriview => readPrizes({ rwdPriview }));
