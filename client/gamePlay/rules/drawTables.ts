// The columns of the tables of draws, which the client's row classes are made of and the server reads them by.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";

/** A kind of draw: what it costs and what it promises. Random boxes are draws too. */
export const drawRow = {
  id: int("ID"),
  type: int("召唤类型"),
  /** A currency and the amount, "0" for none. */
  srcCost: text("资源消耗"),
  /** An item and how many, "0" for none. */
  itemCost: text("道具消耗"),
  vipLev: int("vip限制"),
  /** Not 0: now and then one is free. */
  freeCnt: int("免费次数"),
  desc: text("出卡界面描述"),
  /** The item that is opened by this draw. */
  boxID: int("对应宝箱id"),
  maxUse: int("最大批量次数"),
  pic: text("背景图片"),
  reCnt: int("重置次数"),
  card: int("保底英雄"),
  rwdRare: text("宝箱稀有奖励预览"),
  rwdGreat: text("宝箱极品奖励预览"),
  reCount: int("活动重置次数"),
  isTreasure: int("是否是藏宝阁"),
};
export type DrawRow = RowFrom<typeof drawRow>;

/** Something that can come of a draw, and how often. */
export const drawOdds = {
  index: int("索引"),
  type: int("抽卡类型"),
  id: int("道具ID"),
  star: int("星级"),
  camp: int("阵营"),
  order: int("顺序"),
  name: text("道具名称"),
  count: int("道具数量"),
  /** In thousandths of a percent. */
  oppo: int("概率"),
  /** Tells the odds of all with this star. */
  desc: text("概率文本"),
};
