import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** Goals of the trial tower: floors that pay when they are reached. */
export class PracticeTowerRwdTpl extends rowsOf({
  index: int("索引"),
  recommandFloor: int("目标参数"),
  desc: text("文字说明"),
  rwd: text("奖励"),
}) {}

export type GoalRow = RowOf<PracticeTowerRwdTpl>;

declare global {
  interface TplRows {
    mydb_shilianzhitamubiao_tbl: GoalRow;
  }
}
