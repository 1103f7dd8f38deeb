// The seven days of gifts for those who come: round follows round, the first one only once.

import { int, type RowFrom, text } from "#client/game/resource/format/columns";
import { inSeconds, onDayOf } from "#client/game/resource/format/times";

export const dayGift = {
  index: int("排序"),
  /** So many days of a round he must have come; also the gift's bit among those that were claimed. */
  day: int("累计登录天数"),
  /** The pack of this day in the recharge table; it also names the gift. */
  rechargeid: int("充值类型id"),
  res1: text("七天登录资源图"),
  text1: text("文字1"),
  rwd1: text("七天登录奖励"),
  res2: text("限时特惠资源图"),
  text2: text("文字2"),
  rwd2: text("限时特惠奖励"),
  /** What stands for the day, "0" for the first thing of the gift, or of the pack. */
  card: text("七天登录英雄头像"),
  card1: text("限时特惠英雄头像"),
  icon: text("主界面图标"),
  round: int("轮数"),
};
export type DayGift = RowFrom<typeof dayGift>;

/** Where a player is with his gifts: the round, a bit for each gift that he has, and the second of the last claim. */
export interface GiftRound {
  round: number;
  claimed: number;
  time: number;
}

/** The midnight that follows a second of the server. */
export const midnightAfter = (second: number): number => onDayOf(second, inSeconds.day);

/** On the day of its last claim the finished round still shows, and its packs are still sold. */
export const isFinished = ({ round, claimed, time }: GiftRound, now: number): boolean =>
  round > 0 && !claimed && now < midnightAfter(time);

/** The rows of a round. After the last one all come again but the first, which is for newcomers. */
export function giftsOfRound<Gift extends Pick<DayGift, "round">>(rows: readonly Gift[], round: number): Gift[] {
  const last = Math.max(...rows.map(row => row.round));
  const written = round <= last ? round : ((round - 1) % last) + 1;
  return rows.filter(row => row.round === written);
}
