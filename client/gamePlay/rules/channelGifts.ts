import { int, type RowFrom, text } from "#client/game/resource/format/columns";

/** A pack that only some platforms sell. */
export const channelGift = {
  index: int("序号"),
  /** The server's day on which it is offered, from 0; those of the last day stay. */
  day: int("天数"),
  name: text("名称"),
  desc: text("描述"),
  prize: text("奖励"),
  rechargeId: int("充值档位"),
  limitCnt: int("限购次数"),
};
export type ChannelGift = RowFrom<typeof channelGift>;

/** What is offered on a day of the server, the first of which is 1. */
export function giftsOf(gifts: readonly ChannelGift[], openDay: number): ChannelGift[] {
  const day = Math.min(openDay - 1, gifts.at(-1)?.day ?? 0);
  return gifts.filter(gift => gift.day === day);
}
