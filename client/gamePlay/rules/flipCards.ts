import { int, ints, type RowFrom } from "#client/game/resource/format/columns";

/** A card that may lie in the flip-card shop. */
export const flipCard = {
  id: int("主键"),
  /** An item, and how many. */
  item: ints("道具id"),
  /** 0: it costs money. */
  isCostYB: int("货币类型"),
  rechargeID: int("充值id"),
  /** The usual price, and the price here. */
  price: ints("价格"),
  /** In tenths. */
  discount: int("折扣"),
  isRare: int("贵重物品"),
};
export type FlipCard = RowFrom<typeof flipCard>;

/** Constants: how many cards lie there, and how often others can be had; what brings a further chance; what stands for one. */
export const flipConstants = { cards: 358, chances: 359, recharge: 362, spending: 363, item: 367 } as const;
