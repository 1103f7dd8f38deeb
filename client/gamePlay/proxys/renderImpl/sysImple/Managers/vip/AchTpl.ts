import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** An achievement. */
export class AchTpl extends rowsOf({
  index: int("索引"),
  /** Its group, and its place there from 1 on. */
  showType: int("显示类型"),
  order: int("顺序"),
  /** What is counted, and how much of it is needed. */
  type: int("目标类型"),
  cnt4Cpl: int("完成次数"),
  name: text("目标名称"),
  rwd: text("奖励"),
  /** The action that leads to where it is done. */
  gameactionID: int("面板行为"),
  /** The screen that lists it: 1 for that of the achievements. */
  panelType: int("任务类型"),
  /** The function that must be open; 0 for none. */
  funID: int("功能编号"),
}) {}

declare global {
  interface TplRows {
    mydb_chengjiu_tbl: RowOf<AchTpl>;
  }
}
