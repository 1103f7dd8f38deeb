// Columns of the tables around heroes who help others: the crystal, beasts, deputies, the platform, and elixirs.
import { int, ints, pairs, type RowFrom, text } from "#client/game/resource/format/columns";

/** What leads the crystal to a level, once it has broken through: an item and a currency, each with its amount. */
export const crystalLevel = { id: int("等级"), reqItem: ints("消耗道具"), reqRes: ints("消耗资源") };

/** A level of the crystal's bonus for all heroes, and what leads to it. */
export const crystalBonus = {
  id: int("等级"),
  attr: pairs("属性"),
  reqItem: ints("升级消耗道具"),
  reqRes: ints("升级消耗资源"),
  /** Seconds for a refined pill, and the most of them at once. */
  stuffT: int("炼制时间"),
  stuffNum: int("单次炼制上限"),
};

/** How much more the bonus gives for the stars of the crystal's heroes, in ten-thousandths. */
export const crystalStars = { id: int("星数"), rate: int("加成比例") };

/** A level of a sacred beast. */
export const beastLevel = {
  id: int("主键"),
  camp: int("阵营"),
  lev: int("等级"),
  name: text("圣兽名称"),
  pic: text("资源图"),
  /** The price of a worship: an item, 0 where the player chooses it, and a currency. */
  reqTool: ints("祭拜消耗道具"),
  reqRes: ints("祭拜消耗资源"),
  /** So many worships fill the level. */
  reqTime: int("祭拜次数"),
  /** What a worship adds, and what there is at the beginning of the level. */
  unitAttr: pairs("单次祭拜属性"),
  totalAttr: pairs("总属性"),
};
export type BeastLevel = RowFrom<typeof beastLevel>;

/** A rank of a sacred beast, and what leads to it. */
export const beastRank = {
  id: int("主键"),
  camp: int("阵营"),
  grade: int("阶数"),
  reqLev: int("升阶等级要求"),
  reqTool: ints("升阶消耗道具"),
  /** Camp, star and number of the heroes who are given. */
  reqCard: ints("消耗卡牌"),
  /** By how much it raises the beast's own attributes, in ten-thousandths, and what it adds besides. */
  perAttr: pairs("属性提升"),
  fixAttr: pairs("固定属性"),
};
export type BeastRank = RowFrom<typeof beastRank>;

/** What a deputy gives in each of the four places. */
const deputyPlaces = {
  fujiang1: pairs("副将1"),
  fujiang2: pairs("副将2"),
  fujiang3: pairs("副将3"),
  fujiang4: pairs("副将4"),
};

/** What heroes of a family have by a deputy of so many stars. */
export const deputyStar = { index: int("索引"), id: int("英雄标识"), star: int("副将星级"), ...deputyPlaces };
export type DeputyStar = RowFrom<typeof deputyStar>;

/** The same by his combat power, which is at most `cp`. */
export const deputyPower = { index: int("索引"), id: int("英雄标识"), cp: int("副将战力"), ...deputyPlaces };
export type DeputyPower = RowFrom<typeof deputyPower>;

/** A place on the platform of the deified, the same for every camp. */
export const platformPlace = {
  id: int("封神id"),
  /** The level of the crystal that opens it. */
  crysLev: int("解锁条件"),
  /** The function isn't there yet. */
  locked: int("敬请期待"),
};

/** How many elixirs of each kind a hero of a star can eat. */
export const elixirLimit = { id: int("英雄星级"), attr: pairs("使用丹药上限") };
export type ElixirLimit = RowFrom<typeof elixirLimit>;
