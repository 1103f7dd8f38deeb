import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The features of the training hub. */
export class TrainingTpl extends rowsOf({
  id: int("索引"),
  /** Their order on the screen. */
  rank: int("面板排序"),
  /** Its function in `mydb_FunctionOpen_tbl`. */
  sysID: int("功能id"),
  /** Written on the picture. */
  sysName: text("功能名称"),
  rwdPrev: text("奖励展示"),
  bgRes: text("底图"),
  desc: text("文字描述"),
}) {}
