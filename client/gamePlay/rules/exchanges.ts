// The columns of the events in which players exchange what they have, which the client's row classes are made of and the
// server reads them by.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";
import { readPairs } from "#client/game/resource/format/lists";

/** A treasure that can be given or taken. */
export const exchangedTreasure = {
  id: int("序号"),
  type: int("类型"),
  itemID: int("道具id"),
  /** An item and how many of it the event takes. */
  cost: text("消耗道具数量"),
  /** Its large picture. */
  pic: text("美术图"),
};
export type ExchangedTreasure = RowFrom<typeof exchangedTreasure>;

/** Heroes who come for other heroes. */
export const heroTrade = {
  index: int("类型"),
  aimCard: text("目标兑换英雄"),
  spendItem: text("固定所需兑换材料"),
  /** Of each of these lists the player gives one; "0" asks for nobody. */
  spendCard1: text("兑换可选英雄范围1"),
  spendCard2: text("兑换可选英雄范围2"),
  convertNum: int("可兑换次数"),
};
export type HeroTrade = RowFrom<typeof heroTrade>;

/** Whom the player can give, by their templates: a list for each hero whom the trade takes. */
export const givenHeroes = ({ spendCard1, spendCard2 }: HeroTrade): number[][] =>
  [spendCard1, spendCard2]
    .filter(range => range !== "0")
    .map(range => range.split("|").map(entry => Number.parseInt(entry, 10)));

/** A curio that others can become. */
export const exchangedCurio = {
  index: int("序号"),
  chipId: int("置换目标道具id"),
  /** Its large picture. */
  resId: text("美术图"),
};
export type ExchangedCurio = RowFrom<typeof exchangedCurio>;

/** What it costs that a hero of a camp and a star becomes somebody else. */
export const conversionPrice = {
  id: int("索引"),
  camp: int("阵营"),
  star: int("星级"),
  /** An item and how many. */
  cost: text("消耗道具"),
};

/** Goods that open with the draws that a player makes during the event. */
export const drawGoods = {
  id: int("序号"),
  /** So many draws open them. */
  goal: int("解锁目标"),
  items: text("可兑换商品"),
  costs: text("所需道具"),
  limit: int("限购次数"),
};
export type DrawGoods = RowFrom<typeof drawGoods>;

/** Whether goods can be bought once more after so many draws and purchases, with so many vouchers. */
export const canBuy = ({ goal, limit, costs }: DrawGoods, draws: number, bought: number, vouchers: number): boolean =>
  draws >= goal && bought < limit && readPairs(costs).every(({ value }) => vouchers >= value);
