// Shops whose goods are drawn for each player: their columns, when they get others, and which row is for whom.
import { int, ints, text } from "#client/game/resource/format/columns";
import { inSeconds } from "#client/game/resource/format/times";

export const randomShop = {
  id: int("索引"),
  /** From this level of the player on; the highest row that he has reached is his. */
  lev: int("等级"),
  /** The shop, by which the server tells its goods. */
  type: int("商城类型"),
  /** The skin's place in the mall: its shop, and a page. */
  type2: int("商城类型2"),
  shopName: text("商城名称"),
  /** A place each: the pack that it is drawn from, its limit, a discount in ten thousandths, a VIP level, so often at once. */
  items: text("物品"),
  /** Bits of `resets`. */
  resetType: int("重置类型"),
  resetCost: ints("手动重置消耗"),
  dwOpenLev: int("开启等级"),
  dwOpenDay: int("开服天数"),
  /** The item that is shown as the player's purse, else the currency. */
  cost1: int("消耗道具显示"),
  cost2: int("消耗资源显示"),
  ptTab: int("积分子标签"),
  tabName: text("子标签名称"),
  /** So many free refreshes are kept at most, and one more comes in so many seconds. */
  free: int("免费刷新上限"),
  freeTime: int("获得免费刷新次数"),
  /** So many can be paid for. */
  resetTime: int("消耗刷新上限"),
};

/** Goods of which shops draw some. */
export const shopPack = {
  id: int("索引"),
  packID: int("组包ID"),
  /** Each: item, how many at once, how often it is drawn, and its price. */
  items: text("物品"),
  /** The item that they cost, else the currency. */
  cost1: int("消耗道具ID"),
  cost2: int("消耗资源ID"),
};

/** The entries of a place or of a pack. */
export const readParts = (text: string): number[][] => text.split("|").map(part => part.split("_").map(Number));

/** The bits of 重置类型: when goods change by themselves, and what pays for a change. */
export const resets = { DAY: 1, ITEM: 2, COIN: 4, WEEK: 8, MONTH: 16, FREE: 32 } as const;

/** Days begin at midnight in China, weeks on Monday, and a month has thirty days. The calendar's first day was a Thursday. */
const zone = 8 * inSeconds.hour;
const periods = [
  { bit: resets.DAY, length: inSeconds.day, shift: zone },
  { bit: resets.WEEK, length: inSeconds.week, shift: zone + 3 * inSeconds.day },
  { bit: resets.MONTH, length: 30 * inSeconds.day, shift: zone },
];

/** The second at which the goods of now came, and that at which others come; for ever without such a bit. */
export function shopPeriod(resetType: number, now: number): { begin: number; end: number } {
  const period = periods.find(({ bit }) => resetType & bit);
  if (!period) return { begin: 0, end: Number.POSITIVE_INFINITY };
  const begin = now - ((now + period.shift) % period.length);
  return { begin, end: begin + period.length };
}

/** Of the rows of one shop, that of the highest level which a player has reached. */
export const rowForLevel = <Shop extends { readonly lev: number }>(
  rows: readonly Shop[],
  level: number,
): Shop | undefined => rows.filter(({ lev }) => lev <= level).sort((a, b) => b.lev - a.lev)[0];
