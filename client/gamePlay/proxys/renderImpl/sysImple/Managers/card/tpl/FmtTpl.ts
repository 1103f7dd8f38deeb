import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The bonuses of line-ups with several heroes of a camp. */
export class FmtTpl extends rowsOf({
  id: int("索引ID"),
  /** -1 for a line-up of all camps. */
  camp: int("阵营ID"),
  desc: text("阵营描述"),
  reqNum: int("需要英雄数量"),
  attrs: text("增加属性"),
}) {}
