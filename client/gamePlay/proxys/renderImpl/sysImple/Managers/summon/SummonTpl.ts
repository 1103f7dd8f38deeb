import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A kind of draw: what it costs and what can come of it. Random boxes are draws too. */
export class SummonTpl extends rowsOf({
  id: int("ID"),
  type: int("召唤类型"),
  /** A currency and the amount, "0" for none. */
  srcCost: text("资源消耗"),
  /** An item and how many, "0" for none. */
  itemCost: text("道具消耗"),
  vipLev: int("vip限制"),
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
}) {}

declare global {
  interface TplRows {
    mydb_lotterycontrol_tbl: RowOf<SummonTpl>;
  }
}
