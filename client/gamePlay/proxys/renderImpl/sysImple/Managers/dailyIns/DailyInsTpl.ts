import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The difficulties of the daily instances. What belongs to a whole kind stands in the row of its first one. */
export class DailyInsTpl extends rowsOf({
  id: int("索引"),
  /** Its battle. */
  insID: int("副本id"),
  insName: text("副本名称_su8"),
  /** 1 to 6: a value of `DailyInsType` and 1. */
  type: int("副本类型"),
  /** Counted from 1 within the kind. */
  diff: int("副本难度"),
  diffName: text("难度名称_su8"),
  diffBg: text("难度底图资源"),
  enterLev: int("进入等级"),
  /** The combat power that a challenge needs. */
  chlgCP: int("挑战需求战力"),
  freeTime: int("每日免费次数"),
  rwd: text("通关奖励"),
  /** Ingots for one that is bought. */
  price: int("单次扫荡价格"),
  res: text("资源图片"),
  tabName: text("页签名称"),
  /** Two pictures: the usual one and that of the selected tab. */
  tabIcon: text("页签icon编号"),
}) {}

export type DailyInsRow = RowOf<DailyInsTpl>;

declare global {
  interface TplRows {
    mydb_richangfuben_tbl_utf8: DailyInsRow;
  }
}
