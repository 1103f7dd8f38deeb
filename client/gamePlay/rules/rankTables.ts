// The columns of the tables about rankings, which the client's row classes are made of and the server reads them by.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";

export const rankingRow = {
  id: int("Index"),
  name: text("名称"),
  /** A kind of `RankType`. */
  type: int("排行榜类型"),
  resTime: int("刷新时间"),
  /** What one has to reach to be listed, and how many are. */
  limit: int("上榜条件"),
  num: int("入榜人数"),
  /** Its group: 1 for how far players have come, 2 for their heroes. */
  index: int("排行榜总类型"),
  show: int("是否显示在排行榜界面"),
  pic: text("列表展示图"),
};

/** Something that is rewarded for all as soon as somebody has reached it. */
export const milestone = {
  id: int("索引"),
  type: int("成就类型"),
  cond: int("达成条件"),
  reward: text("达成奖励"),
  desc: text("成就描述"),
  /** The kind of the ranking that it belongs to. */
  rankType: int("排行榜类型"),
};
export type Milestone = RowFrom<typeof milestone>;
