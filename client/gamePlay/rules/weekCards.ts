// The columns of the week cards, which the client's row class is made of and the server reads them by.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";

/** A card that brings rewards on every day of a week. */
export const weekCard = {
  id: int("索引"),
  type: int("类型"),
  /** The card: ten times its group and its grade, 1 or 2. */
  gear: int("档次"),
  /** For the how manieth purchase it is meant; later ones are like the last that has a row. */
  time: int("累计激活次数"),
  pic: text("美术图"),
  name: text("对应名称"),
  rwd: text("购买获得奖励"),
  dayRwd: text("每日奖励"),
  rechargeID: int("充值档位id"),
};
export type WeekCard = RowFrom<typeof weekCard>;

/** The two cards of a group. */
export const cardsOf = (group: number): readonly [number, number] => [10 * group + 1, 10 * group + 2];

/** What a card is when it is bought for the how manieth time. */
export const cardFor = <Card extends WeekCard>(rows: readonly Card[], card: number, time: number): Card | undefined =>
  rows.filter(row => row.gear === card && row.time <= time).sort((a, b) => b.time - a.time)[0];
