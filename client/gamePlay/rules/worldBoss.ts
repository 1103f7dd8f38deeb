// The columns of the bosses whom all players fight, which the client's row class is made of and the server reads them by.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";

export const worldBoss = {
  id: int("活动类型"),
  insID: int("副本ID"),
  /** Fights a day that are free, and how many more can be bought. */
  freeNum: int("免费次数"),
  buyNum: int("购买上限"),
  baseCost: int("购买消耗基础值"),
  bonusCost: int("购买消耗增加值"),
  rwd: text("奖励展示"),
};
export type WorldBoss = RowFrom<typeof worldBoss>;

/** What the next fight costs, after so many have been bought today. */
export const fightPrice = ({ baseCost, bonusCost }: WorldBoss, bought: number): number =>
  baseCost + (bought + 1) * bonusCost;
