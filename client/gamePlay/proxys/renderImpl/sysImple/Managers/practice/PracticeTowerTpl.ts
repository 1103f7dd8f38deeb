/*
 * Describes the columns of the floor table and ties its row type to the table's name, so that rows
 * looked up by that name are typed.
 */
import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The floors of the trial tower. */
export class PracticeTowerTpl extends rowsOf({
  index: int("索引"),
  insID: int("副本编号"),
  model: text("守关模型"),
  recommandCP: int("推荐战力"),
  first4Com: text("首通奖励"),
  rwd4Com: text("通关奖励"),
  rwd4MopUp: text("扫荡奖励"),
  type: int("关卡类型"),
}) {}

export type FloorRow = RowOf<PracticeTowerTpl>;

declare global {
  interface TplRows {
    mydb_shilianzhitajiangli_tbl: FloorRow;
  }
}
