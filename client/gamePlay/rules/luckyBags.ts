// The columns of the lucky bags' table, which the client's row class is made of and the server reads it by.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";

/** A floor with bags. Those of a set follow each other from the first one up. */
export const luckyFloor = {
  index: int("索引"),
  /** The set to which it belongs; the event names it. */
  type: int("类型"),
  floor: int("层数"),
  /** What opening one of its bags costs. */
  costItem: text("翻牌消耗"),
  rewards: text("奖池"),
  wefbagNum: int("福袋数量"),
  /** What the bags may hold, as "701001_100_2500|...": item, count and chance in ten-thousandths. */
  rwdPriview: text("奖励预览"),
  /** The points that an opened bag brings. */
  svrPointItem: text("全服福袋积分"),
};
export type LuckyFloor = RowFrom<typeof luckyFloor>;

/** Something that a bag may hold. */
export interface BagPrize {
  item: number;
  count: number;
  /** In ten-thousandths. */
  chance: number;
}

export const readPrizes = ({ rwdPriview }: Pick<LuckyFloor, "rwdPriview">): BagPrize[] =>
  rwdPriview.split("|").map(text => {
    const [item, count, chance] = text.split("_").map(Number);
    return { item, count, chance };
  });
