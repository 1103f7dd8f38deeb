import { int, ints, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A pack of which there are only so many a day, a week or a month. */
export class LimitShopTpl extends rowsOf({
  index: int("序号"),
  /** 1 a day, 2 a week, 3 a month. */
  type: int("类型"),
  /** The first day of the server on which it is offered, and the first on which it isn't any more; -1 for none. */
  openTime: ints("开启时间段", "|"),
  price: text("价格"),
  /** Its row in the recharge table; below 0 for a free one. */
  nrechargeid: int("充值档位"),
  reward: text("奖励道具"),
  count: int("限购次数"),
  /** Packs that belong together; 0 for none. */
  group: int("分组"),
  /** 1 for those that show once another one of the group was bought. */
  hideGroup: int("分组隐藏"),
}) {}

export type LimitShopRow = RowOf<LimitShopTpl>;

declare global {
  interface TplRows {
    mydb_xiangoushop_tbl: LimitShopRow;
  }
}
